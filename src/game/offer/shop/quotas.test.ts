/*
 * Checks when a used-up purchase quota of the shop is free again, by running client and server
 * features together under a clock that the test sets. Each case buys the whole quota on one day,
 * then logs in day after day until the count is back to 0.
 */
import { beforeEach, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { clock } from '#platform/clock';
import { change } from '#server/features/bag';
import { shopFeature } from '#server/features/shop';
import { joined } from '#tests/fixtures/joined';
import { loadTables } from '../../../../server/tables';
import { ShopCtrl } from './ShopCtrl';
import { ShopData } from './ShopData';

beforeEach(loadTables);

/** March 2026 begins with a Sunday. */
test.each([
  ['daily', 1, [4, 5]],
  ['weekly', 2, [4, 9]],
  ['lasting', 3, [4, undefined]],
])('a %s quota that is used up on Wednesday begins anew with its next period', (_, quota, [bought, anew]) => {
  const { player, logIn } = joined([ShopCtrl], [shopFeature]);
  // Takes any goods with a limit of this kind; buying param pieces at once uses the limit up.
  const { index, param } = Cfg.CfgShopData!.shop.find((row) => row.quota_type === quota && row.param > 0)!;
  const countOn = (date: number) => {
    clock.setWall(new Date(2026, 2, date, 12).getTime());
    logIn();
    return ShopData.Inst().GetBuyCount(index);
  };
  countOn(bought!);
  change(player, CommonId.Diamond, 1_000_000);
  change(player, CommonId.ShiLianCoin, 1_000_000);
  ShopCtrl.Inst().SendBuyReq(index, param);
  const days = [4, 5, 6, 7, 8, 9, 10];
  // The search starts on the day of purchase, so a purchase that was not counted would give 4 and
  // fail. The lasting quota expects no day at all, hence undefined.
  expect(days.find((date) => countOn(date) === 0)).toBe(anew);
});
