import { boxes } from './boxes';
import { buttons } from './buttons';
import { cards } from './cards';
import { controls } from './controls';
import { dialogs } from './dialogs';
import { effectShows } from './effects';
import { equipment } from './equipment';
import { frames } from './frames';
import type { Group } from './Group';
import { items } from './items';
import { modelShows } from './models';
import { progress } from './progress';
import { widgets } from './widgets';

/** What the sample page shows, in this order. */
export const groups: Group[] = [
  frames,
  buttons,
  controls,
  items,
  widgets,
  progress,
  boxes,
  equipment,
  cards,
  modelShows,
  effectShows,
  dialogs,
];
