import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { Item } from '#game/bag/Item';
import { DailyGiftData } from '#game/offer/dailygift/DailyGiftData';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import { payOrder } from '#server/features/recharge';
import type { Player } from '#server/Player';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
let player: Player;

beforeAll(async () => {
  ({ client, player } = await playVeteran(40));
  vi.spyOn(OrderCtrl, 'generateOrder').mockImplementation(({ orderId }) => void payOrder(player, orderId));
});
afterAll(() => client.world.close());
afterEach(() => {
  expect(client.errors.splice(0)).toEqual([]);
});

async function openPage(modKey: number, hub: string): Promise<(path: string) => Promise<void>> {
  client.program.ViewManager.Inst().OpenViewByKey(modKey);
  await client.shows(hub);
  await client.frames(3);
  return (path) => client.tap(hub, `dot/0/${path}`);
}

test('the daily packs are free, for gold or for money, as often as the day allows', async () => {
  const hub = 'ServerActivityView';
  const key = Mod.ServerActivity.DailyGift;
  const data = DailyGiftData.Inst();
  const bought = () => data.ResultData.info!.buyCount;
  const taken = async (what: string, id: number, count: number) => {
    await client.until(what, () => bought()[id] === count);
    await client.shows('CommonRewardView');
    client.close('CommonRewardView');
    await client.wait(1);
  };
  const tap = await openPage(key, hub);
  expect(RemindCtrl.Inst().GetRemindNum(key)).toBe(1);

  await tap('List/0/BtnBuy');
  await taken('the free pack is taken', 0, 1);
  expect([RemindCtrl.Inst().GetRemindNum(key), data.GetPackList().at(-1)!.id]).toEqual([0, 0]);

  const gold = Item.GetNum(CommonId.Gold);
  await tap('List/0/BtnBuy');
  await taken('a pack is bought for gold', 1, 1);
  expect(gold - Item.GetNum(CommonId.Gold)).toBe(20_000);

  for (const count of [1, 2]) {
    await tap('List/2/BtnBuy');
    await taken('a pack is bought for money', 3, count);
  }
  await tap('List/2/BtnBuy');
  expect([bought()[3], data.GetPackList()[2]!.id]).toEqual([2, 4]);
  client.close(hub);
});
