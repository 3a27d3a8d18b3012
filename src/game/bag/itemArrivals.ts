import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import type { PB_ItemData } from '#proto';
import { titleArrived } from './titleArrived';

/** What happens when an item of a kind changes during play, the list after a login aside. Features add their own. */
export const itemArrivals = new Map<ITEM_BIG_TYPE, (entry: PB_ItemData) => void>([
  [ITEM_BIG_TYPE.TITLE_ITEM, titleArrived],
]);
