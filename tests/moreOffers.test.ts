import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActStatusType } from '#game/activity/ActStatusType';
import { Item } from '#game/bag/Item';
import { AffordPresentData } from '#game/offer/affordpresent/AffordPresentData';
import { BoxManorData } from '#game/offer/boxmanor/BoxManorData';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import type { UIText } from '#platform/ui/UIText';
import { PB_SCActivityStatus } from '#proto';
import { addItems } from '#server/features/bag';
import { payOrder } from '#server/features/recharge';
import type { Player } from '#server/Player';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const day = 86_400;
const hub = 'MoreServerActivityView';
const { BoxManor, AffordPresent } = Mod.MoreServer;
let client: TestClient;
let player: Player;

beforeAll(async () => {
  ({ client, player } = await playVeteran(40));
  vi.spyOn(OrderCtrl, 'generateOrder').mockImplementation(({ orderId }) => void payOrder(player, orderId));
});
afterAll(() => client.world.close());
afterEach(() => {
  client.close(hub);
  expect(client.errors.splice(0)).toEqual([]);
});

const dots = (key: number) => RemindCtrl.Inst().GetRemindNum(key);

/** Opens the page; answers how to tap its parts. Rewards that come of it are put away. */
async function openPage(modkey: number, view = hub): Promise<(path: string) => Promise<void>> {
  await client.open(view, { modkey });
  await client.wait(1);
  return async (path) => {
    await client.tap(view, `dot/0/${path}`);
    await client.wait(1);
    client.close('CommonRewardView');
    await client.wait(1);
  };
}

// All tests begin on a Wednesday, when the activities of the local server are on their last day.
test('the manor sells its packs for diamonds and for money, as often as it says', async () => {
  const data = BoxManorData.Inst();
  const left = () => data.GetPackList().map(({ id, bought, limit }) => [id, limit - bought]);
  const tap = await openPage(BoxManor);
  expect(left()).toEqual([
    [8, 3],
    [9, 3],
    [10, 2],
    [11, 2],
  ]);
  const diamonds = Item.GetNum(CommonId.Diamond);
  await tap('List/0/BtnBuy');
  expect(diamonds - Item.GetNum(CommonId.Diamond)).toBe(3000);
  for (let time = 0; time < 3; time++) await tap('List/1/BtnBuy');
  expect(left()).toEqual([
    [8, 2],
    [10, 2],
    [11, 2],
    [9, 0],
  ]);
});

test('the present is offered on the first days only; then each day brings its gift once', async () => {
  const data = AffordPresentData.Inst();
  const state = () => [data.GetCanBuy(), data.ResultData.info!.buyMark, dots(AffordPresent)];
  expect(state()).toEqual([false, 0, 0]);
  // Five days before, when the second day had begun.
  const today = player.now();
  const now = vi.spyOn(player, 'now').mockReturnValue(today - 5 * day);
  player.send(
    PB_SCActivityStatus.create({
      activityType: ACTIVITY_TYPE.ChaoZhiXianLi,
      status: ActStatusType.Open,
      param_1: today - 1.5 * day,
      param_2: today + 5.5 * day,
    }),
  );
  const tap = await openPage(AffordPresent);
  client.texts.length = 0;
  await tap('cell_1/BtnWait');
  expect([...state(), ...client.texts.splice(0)]).toEqual([true, 0, 0, '领取时间未到']);
  await tap('BtnBuy');
  expect(state()).toEqual([false, 1, 1]);
  for (const cell of ['cell_1', 'cell_2']) await tap(`${cell}/BtnGet`);
  const shown = data.GetPresentDetail().map(({ got_flag, can_get }) => [got_flag, can_get]);
  expect([...state(), ...shown.slice(1, 3)]).toEqual([false, 1, 0, [true, true], [false, false]]);
  now.mockRestore();
});

test('fragments are exchanged for cards, as often as the shop allows', async () => {
  const { ExchangeGold } = Mod.ServerActivity;
  const fragment = 40040;
  const tap = await openPage(ExchangeGold, 'ServerActivityView');
  const row = (index: number, name: string) =>
    client.find<UIText>('ServerActivityView', `dot/0/ItemList/${index}/${name}`).text;
  addItems(player, [{ item_id: fragment, num: 150 }]);
  await client.wait(1);
  client.close('CommonRewardView');
  const before = Item.GetNum(fragment);
  await tap('ItemList/0/BtnSure');
  expect([before - Item.GetNum(fragment), row(0, 'Desc'), row(1, 'Desc')]).toEqual([
    100,
    '可兑换9次',
    '可兑换10次',
  ]);
  client.close('ServerActivityView');
});
