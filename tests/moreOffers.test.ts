import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { Item } from '#game/bag/Item';
import { AffordPresentData } from '#game/offer/affordpresent/AffordPresentData';
import { ShenQiDrawData } from '#game/offer/artifactevent/ShenQiDrawData';
import { BoxManorData } from '#game/offer/boxmanor/BoxManorData';
import { CommodityGuildData } from '#game/offer/commodityguild/CommodityGuildData';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import { RoleCtrl } from '#game/role/RoleCtrl';
import type { UIText } from '#platform/ui/UIText';
import { PB_SCRaCommodityGuildInfo } from '#proto';
import { addItems, change } from '#server/features/bag';
import { payOrder } from '#server/features/recharge';
import type { Player } from '#server/Player';
import { switchOn } from './fixtures/switchOn';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const arenaTicket = 40090;
const hub = 'MoreServerActivityView';
const { BoxManor, AffordPresent } = Mod.MoreServer;
let client: TestClient;
let player: Player;

beforeAll(async () => {
  ({ client, player } = await playVeteran(80));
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

// All tests begin on a Wednesday, the third day of the local server's activities.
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

test('the present is offered all week; then each day brings its gift once', async () => {
  const data = AffordPresentData.Inst();
  const state = () => [data.GetCanBuy(), data.ResultData.info!.buyMark, dots(AffordPresent)];
  const today = vi.spyOn(data, 'GetToday').mockReturnValue(8);
  expect(state()).toEqual([false, 0, 0]);
  today.mockRestore();
  const tap = await openPage(AffordPresent);
  client.texts.length = 0;
  await tap('cell_1/BtnWait');
  expect([...state(), ...client.texts.splice(0)]).toEqual([true, 0, 0, '领取时间未到']);
  await tap('BtnBuy');
  expect(state()).toEqual([false, 1, 1]);
  for (const cell of ['cell_1', 'cell_2', 'cell_3']) await tap(`${cell}/BtnGet`);
  const shown = data.GetPresentDetail().map(({ got_flag, can_get }) => [got_flag, can_get]);
  expect([...state(), ...shown.slice(2, 4)]).toEqual([false, 1, 0, [true, true], [false, false]]);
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

test('goods are for sale at the discount that the player draws', async () => {
  const { CommodityGuild } = Mod.MoreServer;
  const data = CommodityGuildData.Inst();
  Cfg.CfgCommodityGuildData!.gift_configure[1]!.reward_item = { item_id: arenaTicket, num: 1 };
  switchOn(CommodityGuild);
  await client.wait(1);
  expect([data.GetPackList(), dots(CommodityGuild)]).toEqual([[], 1]);
  const tap = await openPage(CommodityGuild);
  await tap('chou');
  const discount = data.GetNowZhekou();
  expect([discount > 0, dots(CommodityGuild)]).toEqual([true, 0]);
  await tap('open');
  await tap('List/0/BtnBuy');
  const diamonds = Item.GetNum(CommonId.Diamond);
  await client.tap('BuyConfirmView', 'BtnBuy');
  await client.wait(1);
  client.close('CommonRewardView');
  client.close('BuyConfirmView');
  const [bought] = data.GetPackList();
  expect([bought!.bought, diamonds - Item.GetNum(CommonId.Diamond)]).toEqual([1, 300 * discount]);
  const isForSale = () => client.find(hub, 'dot/0/List').isVisible;
  expect(isForSale()).toBe(true);

  // Who can't hold another ticket for the arena would lose it.
  change(player, arenaTicket, 50);
  client.texts.length = 0;
  await tap('List/1/BtnBuy');
  await client.tap('BuyConfirmView', 'BtnBuy');
  await client.wait(1);
  expect([data.GetPackList()[1]!.bought, client.texts]).toEqual([0, [Language.Box.tip5]]);
  client.close('BuyConfirmView');
  player.send(PB_SCRaCommodityGuildInfo.create());
  await client.wait(1);
  expect(isForSale()).toBe(false);
});

test('the event around the artifacts rewards draws once and sells its packs', async () => {
  const { ShenQiDuoBao } = Mod.MoreServer;
  const data = ShenQiDrawData.Inst();
  const tap = await openPage(ShenQiDuoBao);
  expect(dots(ShenQiDuoBao)).toBe(0);
  await client.open('ShenQiView');
  await client.tap('ShenQiView', 'ListTab/1');
  for (let draw = 0; draw < 5; draw++) {
    await client.tap('ShenQiView', 'RollPanel/BtnDraw');
    await client.wait(6);
    client.close('CommonRewardView');
    await client.wait(0.2);
  }
  client.close('ShenQiView');
  await client.wait(0.2);
  expect([dots(ShenQiDuoBao), data.GetTaskList()[0]!.seq]).toEqual([1, 0]);
  await tap('TaskList/0/BtnTaskGet');
  expect([dots(ShenQiDuoBao), data.GetTaskList().at(-1)!.seq]).toEqual([0, 0]);

  await tap('BtnTab2');
  await tap('List/0/BtnBuy');
  await tap('List/2/BtnBuy');
  expect(data.GetPackList().map(({ id, bought }) => [id, bought])).toEqual([
    [1, 0],
    [2, 0],
    [3, 1],
    [4, 0],
    [0, 1],
  ]);
});

test('the card that spares adverts is offered once the player has seen what the advert has brought', async () => {
  switchOn(Mod.ServerActivity.AdEquity);
  RoleCtrl.Inst().ReqAdverReward(AdType.box_speed_up);
  await client.shows('CommonRewardView');
  await client.wait(2);
  expect([client.isOpen('CommonRewardView'), client.isOpen('ServerActivityView')]).toEqual([true, false]);
  client.close('CommonRewardView');
  await client.shows('ServerActivityView');
  client.close('ServerActivityView');
});
