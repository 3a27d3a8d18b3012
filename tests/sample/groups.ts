import { buttons } from './buttons';
import { frames } from './frames';
import type { Group } from './Group';
import { items } from './items';
import { widgets } from './widgets';

/** What the sample page shows, in this order. */
export const groups: Group[] = [frames, buttons, items, widgets];
