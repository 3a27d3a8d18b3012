import type { RankAwardRow } from '#config/tables/contests';
import { Item } from '#game/bag/Item';

/** What the places of one band bring, as the reward window shows it. */
export interface RankRewardBand {
  /** The band is a single place. */
  is_top: boolean;
  list: Item[];
  rank: number | string;
}

export function rankRewards(bands: readonly RankAwardRow[] = []): RankRewardBand[] {
  return bands.map(({ paihang_1: first, paihang_2: last, item_list }) => ({
    is_top: first === last,
    list: Item.DefaultCreateListItem(item_list),
    rank: first === last ? first : `${first}-${last}`,
  }));
}
