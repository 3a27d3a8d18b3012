import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { Item } from '#game/bag/Item';
import type { BundleData } from '#game/offer/bundle/BundleData';
import { ChaoZhiHaoLiData } from '#game/offer/bundle/ChaoZhiHaoLiData';
import { MeiRiMiaoShaData } from '#game/offer/bundle/MeiRiMiaoShaData';
import { DailyGiftData } from '#game/offer/dailygift/DailyGiftData';
import { isSoldOut, type Pack, type PackOffer } from '#game/offer/pack/Pack';
import { WeekHaoLiData } from '#game/offer/weekend/WeekHaoLiData';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import { addItems } from '#server/features/bag';
import { payOrder, recharge } from '#server/features/recharge';
import type { Player } from '#server/Player';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
let player: Player;

beforeAll(async () => {
  ({ client, player } = await playVeteran(40));
  vi.spyOn(OrderCtrl, 'generateOrder').mockImplementation(({ orderId }) => void payOrder(player, orderId));
  // As on all days but a role's first: the free pack comes with an advert.
  vi.spyOn(DailyGiftData.Inst(), 'IsAdFree').mockReturnValue(true);
  for (const item_id of [CommonId.Gold, CommonId.Diamond]) addItems(player, [{ item_id, num: 1_000_000 }]);
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
});
afterAll(() => client.world.close());
afterEach(() => {
  expect(client.errors.splice(0)).toEqual([]);
});

test.each<[name: string, hub: string, modKey: number, data: () => PackOffer]>([
  ['daily', 'ServerActivityView', Mod.ServerActivity.DailyGift, () => DailyGiftData.Inst()],
  ['weekend', 'MoreServerActivityView', Mod.MoreServer.WeekHaoLi, () => WeekHaoLiData.Inst()],
])('each kind of %s packs is sold at its price, as often as its limit says', async (_, hub, modKey, data) => {
  const offer = data();
  const packs = () => offer.GetPackList();
  const hasFree = () => packs().some((pack) => pack.price === 0 && !isSoldOut(pack));
  const held = ({ currency }: Pack) => (currency === 0 ? -recharge.of(player).total : Item.GetNum(currency));
  client.program.ViewManager.Inst().OpenViewByKey(modKey);
  await client.shows(hub);
  await client.wait(1);
  expect(RemindCtrl.Inst().GetRemindNum(modKey)).toBe(Number(hasFree()));

  for (const currency of new Set(packs().map((pack) => pack.currency))) {
    const sold = packs().find((pack) => pack.currency === currency)!;
    const gained = sold.rewards.find(({ item_id }) => item_id === currency)?.num ?? 0;
    for (let count = 1; count <= sold.limit; count++) {
      const place = packs().findIndex(({ id }) => id === sold.id);
      const before = held(sold);
      await client.tap(hub, `dot/0/List/${place}/BtnBuy`);
      await client.until(
        'the pack is bought',
        () => packs().find(({ id }) => id === sold.id)?.bought === count,
      );
      await client.shows('CommonRewardView');
      client.close('CommonRewardView');
      await client.wait(1);
      expect(before + gained - held(sold)).toBe(sold.price);
    }
    expect(packs().findIndex(isSoldOut)).toBeGreaterThan(packs().findLastIndex((pack) => !isSoldOut(pack)));
  }
  expect(RemindCtrl.Inst().GetRemindNum(modKey)).toBe(Number(hasFree()));
  client.close(hub);
});

test('packs of a page are cheaper together, until one of them is bought', async () => {
  const hub = 'MoreServerActivityView';
  const flash = MeiRiMiaoShaData.Inst();
  const value = ChaoZhiHaoLiData.Inst();
  const buy = async (modkey: number, path: string, isBought: () => boolean) => {
    const { total } = recharge.of(player);
    await client.open(hub, { modkey });
    await client.wait(1);
    await client.tap(hub, `dot/0/${path}`);
    await client.until('it is bought', isBought);
    await client.shows('CommonRewardView');
    client.close('CommonRewardView');
    const shown = client.find(hub, 'dot/0/OnceNode').visible;
    client.close(hub);
    return [recharge.of(player).total - total, shown];
  };
  const sold = (offer: BundleData<object>, page: number) => offer.GetPage(page).map(isSoldOut);
  const { MeiRiMiaoSha, ChaoZhiHaoLi0, ChaoZhiHaoLi1 } = Mod.MoreServer;

  expect(await buy(MeiRiMiaoSha, 'List/0/BtnBuy', () => !flash.HasFree())).toEqual([0, true]);
  expect(await buy(MeiRiMiaoSha, 'BtnBuy', () => sold(flash, 0).every(Boolean))).toEqual([8000, false]);
  const first = () => sold(value, 0)[0]!;
  expect(await buy(ChaoZhiHaoLi0, 'List/0/BtnBuy', first)).toEqual([6000, false]);
  expect(await buy(ChaoZhiHaoLi1, 'BtnBuy', () => sold(value, 1).every(Boolean))).toEqual([98_000, false]);
  expect([sold(value, 0), sold(value, 2), value.GetBundle(2)?.price]).toEqual([
    [true, false, false],
    [false, false, false],
    298_000,
  ]);
});
