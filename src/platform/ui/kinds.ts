import type { UIObject } from './UIObject';

/** How each kind of object that a package can name is made. Filled once, so that kinds may refer to packages. */
export const kinds = new Map<string, () => UIObject>();
