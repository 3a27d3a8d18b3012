import type { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import type { PB_ItemData } from '#proto';

/** What a feature does when an item of its kind changes during play; the list after a login doesn't count. */
export const itemArrivals = new Map<ITEM_BIG_TYPE, (entry: PB_ItemData) => void>();
