import type { UIComponent } from './UIComponent';
import type { UIObject } from './UIObject';

/** How each kind of child that a package can name is made. Filled once, so that kinds may refer to packages. */
export const kinds = new Map<string, () => UIObject>();

/** What a package's components can be built on; "label" and "button" are text styles for a child. */
export const componentKinds = new Map<string, () => UIComponent>();
