/*
 * Feeds a recharge total and a mask of fetched tiers into the data object and checks the next
 * threshold, the first and last tier of the list, and which tiers can be claimed.
 */
import Long from 'long';
import { beforeAll, expect, test } from 'vitest';
import { PB_SCRaLeiChong2Info } from '#proto';
import { loadTables } from '#server/tables';
import { LeiChongYiTianData } from './LeiChongPeriodData';

beforeAll(loadTables);

// Seven tiers, from 10 to 648.
test.each([
  ['nothing', 0, 0, 10_000, 0, 6, []],
  ['exactly a tier', 10_000, 0, 30_000, 0, 6, [0]],
  ['a claimed tier', 40_000, 0b1, 68_000, 1, 0, [1]],
  ['claimed tiers in the middle', 128_000, 0b110, 198_000, 0, 2, [0, 3]],
  ['more than all, and marks of tiers that there are not', 900_000, 2 ** 40 + 0b1111111, 648_000, 0, 6, []],
])('%s recharged', (_what, total, mask, next, first, last, claimable) => {
  const data = LeiChongYiTianData.Inst();
  // Bit n of the mask marks the tier with seq n as fetched: 0b110 with 128000 recharged leaves
  // tiers 0 and 3 to claim and moves 1 and 2 to the end.
  data.SetActInfo(
    PB_SCRaLeiChong2Info.create({
      chongZhiNum: Long.fromNumber(total),
      fetchFlag: Long.fromNumber(mask, true),
    }),
  );
  const tiers = data.GetItemList();
  const ready = tiers.filter((tier) => data.IsClaimable(tier)).map(({ seq }) => seq);
  expect([data.GetNextValue(), tiers[0]!.seq, tiers.at(-1)!.seq, ready]).toEqual([
    next,
    first,
    last,
    claimable,
  ]);
});
