import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TaskCondition } from '#config/tables/TaskCondition';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { ACTIVITY_ENTER_TYPE } from '#game/activity/ACTIVITY_ENTER_TYPE';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { Item } from '#game/bag/Item';
import { TianXuanZhiLiCtrl } from '#game/offer/chosengift/TianXuanZhiLiCtrl';
import { TianXuanZhiLiData } from '#game/offer/chosengift/TianXuanZhiLiData';
import { ContinuePresentData } from '#game/offer/continuepresent/ContinuePresentData';
import { ShouChongDingZhiData } from '#game/offer/customizedgift/ShouChongDingZhiData';
import { FirstChargeData } from '#game/offer/firstcharge/FirstChargeData';
import { LeiChongQiTianData, LeiChongYiTianData } from '#game/offer/leichong/LeiChongPeriodData';
import { LeiChongYouLiData } from '#game/offer/leichong/LeiChongYouLiData';
import { WarOrderData } from '#game/offer/warorder/WarOrderData';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { PB_SCRaTianXuanGift } from '#proto';
import { addItems } from '#server/features/bag';
import { complete, offers, payOrder } from '#server/features/recharge';
import type { Player } from '#server/Player';
import { tellProgress } from '#server/progress';
import { switchOn } from './fixtures/switchOn';
import { clearScreen, playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
let player: Player;

beforeEach(async () => {
  ({ client, player } = await playVeteran(40));
});
afterAll(() => client.world.close());
afterEach(() => {
  expect(client.errors.splice(0)).toEqual([]);
});

const dots = (key: number) => RemindCtrl.Inst().GetRemindNum(key);
const isListed = (key: number) =>
  ActivityRandData.Inst()
    .GetActBtnList(ACTIVITY_ENTER_TYPE.RAND)
    .some(({ mod_key }) => mod_key === key);

async function recharge(price: number): Promise<void> {
  complete(player, { price, deliver() {} });
  await client.wait(1);
}

/** Four recharges of 6, each with its gear of the first charge, open the offers for more. */
async function finishFirstCharge(): Promise<void> {
  for (let gear = 0; gear < 4; gear++) {
    await recharge(6000);
    await client.open('FirstChargeView');
    await client.tap('FirstChargeView', 'BtnRecharge');
    await client.wait(1);
    await clearScreen(client);
  }
}

test('each recharge unlocks a gear of the first charge, which is claimed once and closes the window', async () => {
  const view = 'FirstChargeView';
  const button = () => client.find<UIButton>(view, 'BtnRecharge');
  const gears = [0, 1, 2, 3];
  await client.open(view);
  await client.tap(view, 'BtnRecharge');
  await client.shows('ShopView');
  client.close('ShopView');
  await client.open(view);
  for (const seq of gears) {
    const [reward] = FirstChargeData.Inst().GetCurGear()!.reward_item.slice(1);
    expect([isListed(Mod.FirstCharge.View), dots(Mod.FirstCharge.View), button().title]).toEqual([
      true,
      0,
      '充值',
    ]);
    await recharge(6000);
    expect([dots(Mod.FirstCharge.View), button().title]).toEqual([1, '领取']);
    const before = Item.GetNum(reward!.item_id);
    await client.tap(view, 'BtnRecharge');
    await client.until('the window is closed', () => !client.isOpen(view));
    expect([FirstChargeData.Inst().IsChargeFetched(seq), Item.GetNum(reward!.item_id) - before]).toEqual([
      true,
      reward!.num,
    ]);
    client.close('CommonRewardView');
    await client.open(view);
    await client.wait(1);
  }
  expect([isListed(Mod.FirstCharge.View), button().title, button().greyed]).toEqual([false, '已领取', true]);
  client.texts.length = 0;
  await client.tap(view, 'BtnRecharge');
  expect(client.texts).toEqual(['奖励已领取']);
  client.close(view);
});

test('the rewards for the whole recharge show after the first charge; each tier that is reached is claimed once', async () => {
  const { LeiChong } = Mod;
  const view = 'LeiChongView';
  const page = 'dot/0';
  const progress = () => {
    const data = LeiChongYouLiData.Inst();
    const list = data.GetItemList();
    return [
      data.RechargeNum,
      data.GetNextValue(),
      list[0]!.seq,
      list.at(-1)!.seq,
      dots(LeiChong.LeiChongYouLi),
    ];
  };
  await finishFirstCharge();
  expect([isListed(LeiChong.View), ...progress()]).toEqual([true, 24_000, 30_000, 0, 14, 1]);
  client.program.ViewManager.Inst().OpenViewByKey(LeiChong.View);
  await client.shows(view);
  await client.tap(view, `${page}/List/1/BtnFetch`);
  expect(client.texts.splice(0)).toContain('您还未达到领取目标哦！');
  await client.tap(view, `${page}/List/0/BtnFetch`);
  await client.wait(1);
  expect(progress()).toEqual([24_000, 30_000, 1, 0, 0]);
  client.close('CommonRewardView');
  await recharge(6000);
  expect(progress()).toEqual([30_000, 68_000, 1, 0, 1]);
  client.close(view);
});

test('a task day is claimed once, and its page waits for the next one', async () => {
  const { LianChongZengLi } = Mod.LeiChong;
  const view = 'LeiChongView';
  const state = () => [ContinuePresentData.Inst().GetGiftList()[0]!.row.day, dots(LianChongZengLi)];
  await finishFirstCharge();
  switchOn(LianChongZengLi);
  await client.wait(1);
  expect(state()).toEqual([1, 1]);
  await client.open(view, { modkey: LianChongZengLi });
  await client.tap(view, 'dot/0/list/0/BtnGet');
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  await client.wait(1);
  expect(state()).toEqual([2, 0]);
  await client.tap(view, 'dot/0/list/0/BtnGo');
  expect(client.texts.splice(0)).toContain('任务未完成，不可领取');
  client.close(view);
});

test('what is recharged in a day and in a week is rewarded once in each of them', async () => {
  const hub = 'MoreServerActivityView';
  const offers = [LeiChongYiTianData.Inst(), LeiChongQiTianData.Inst()];
  const state = () => offers.map((offer) => [offer.RechargeNum, offer.GetNextValue(), offer.IsFetched(0)]);
  await recharge(50_000);
  expect(state()).toEqual([
    [50_000, 68_000, false],
    [50_000, 100_000, false],
  ]);
  for (const modkey of [Mod.MoreServer.LeiChongYiJian, Mod.MoreServer.LeiChongQiJian]) {
    await client.open(hub, { modkey });
    await client.wait(1);
    await client.tap(hub, 'dot/0/List/0/BtnFetch');
    await client.shows('CommonRewardView');
    client.close('CommonRewardView');
    client.close(hub);
  }
  expect(offers.map((offer) => [offer.IsFetched(0), offer.GetItemList().at(-1)!.seq])).toEqual([
    [true, 0],
    [true, 0],
  ]);
  const tomorrow = player.now() + 86_400;
  const now = vi.spyOn(player, 'now').mockReturnValue(tomorrow);
  await recharge(1000);
  now.mockRestore();
  expect(state()).toEqual([
    [1000, 10_000, false],
    [51_000, 100_000, true],
  ]);
});

test('the package of day gifts is bought once and brings one gift a day', async () => {
  const { ShouChongDingZhi } = Mod.LeiChong;
  const view = 'LeiChongView';
  const data = ShouChongDingZhiData.Inst();
  const state = () => [data.ResultData.info!.fetchFlags, dots(ShouChongDingZhi)];
  const pay = vi.spyOn(OrderCtrl, 'generateOrder').mockImplementation(({ orderId }) => {
    payOrder(player, orderId);
  });
  await finishFirstCharge();
  // Nobody has looked at the page yet.
  expect(state()).toEqual([[0, 0, 0, 0, 0], 1]);
  await client.open(view, { modkey: ShouChongDingZhi });
  await client.wait(1);
  expect(state()[1]).toBe(0);
  await client.tap(view, 'dot/0/ListItem/0/ImgZheZhao');
  await client.tap(view, 'dot/0/BtnBuy');
  await client.wait(1);
  expect([...state(), client.find(view, 'dot/0/BtnBuy').visible]).toEqual([[1, 0, 0, 0, 0], 1, false]);
  await client.tap(view, 'dot/0/ListItem/0/BtnRec');
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  await client.wait(1);
  expect([...state(), pay.mock.calls.length]).toEqual([[2, 0, 0, 0, 0], 0, 1]);
  pay.mockRestore();
  client.close(view);
});

test('the chosen packs are there for a few hours, and a gift with them', async () => {
  const { TianXuanZhiLi } = Mod.LeiChong;
  const view = 'LeiChongView';
  const state = () => {
    const { hasFetchFreeGift, gifts } = TianXuanZhiLiData.Inst().ResultData.info!;
    return [hasFetchFreeGift, gifts[0]!.buyNum, dots(TianXuanZhiLi)];
  };
  await finishFirstCharge();
  switchOn(TianXuanZhiLi);
  await client.wait(1);
  expect(state()).toEqual([false, 0, 1]);
  await client.open(view, { modkey: TianXuanZhiLi });
  for (const part of ['FreeCell', 'List/0/BtnBuy']) {
    await client.tap(view, `dot/0/${part}`);
    await client.shows('CommonRewardView');
    client.close('CommonRewardView');
  }
  await client.wait(1);
  expect(state()).toEqual([true, 1, 0]);
  player.send(PB_SCRaTianXuanGift.create({ gifts: [{ seq: 0, buyNum: 1 }] }));
  await client.wait(1);
  expect(client.find(view, 'dot/0').visible).toBe(false);
  client.close(view);
});

test('when the hours of the chosen packs are over, their gift beckons no more before the next login, and is there once a day', async () => {
  const { TianXuanZhiLi } = Mod.LeiChong;
  await finishFirstCharge();
  switchOn(TianXuanZhiLi);
  await client.wait(1);
  expect(dots(TianXuanZhiLi)).toBe(1);
  const { clock } = client.program;
  const stateIn = async (hours: number) => {
    clock.setWall(clock.now + hours * 3_600_000);
    await client.wait(15);
    return [dots(TianXuanZhiLi), ActivityRandData.Inst().IsShown(TianXuanZhiLi)];
  };
  const logIn = () => {
    client.cut();
    return stateIn(0);
  };
  expect(await stateIn(3)).toEqual([0, false]);
  expect(await stateIn(12)).toEqual([0, false]);
  expect(await logIn()).toEqual([1, true]);
  // Now it is night, and nobody looks.
  expect(await stateIn(5)).toEqual([0, false]);
  expect(await logIn()).toEqual([1, true]);
  TianXuanZhiLiCtrl.Inst().SendFetchFree();
  await client.shows('CommonRewardView');
  expect(await stateIn(5)).toEqual([0, false]);
  expect(await logIn()).toEqual([0, false]);
});

test('boxes that go on opening leave the levels alone that the player looks at or is about to buy', async () => {
  const hub = 'MoreServerActivityView';
  client.program.ViewManager.Inst().OpenViewByKey(Mod.ServerActivity.WarOrder);
  await client.shows(hub);
  await client.wait(1);
  const { scrollPane } = client.find<UIList>(hub, 'dot/0/levelList');
  scrollPane.posY = 2000;
  await client.tap(hub, 'dot/0/btn_gmdj');
  await client.shows('buyLevelView');
  await client.tap('buyLevelView', 'add');
  const state = () => [scrollPane.posY, client.find<UIText>('buyLevelView', 'lb_buyLevel').text];
  tellProgress(player, TaskCondition.OpenBoxes, 1);
  await client.wait(1);
  expect(state()).toEqual([2000, '2']);
  // With the first level there is something to claim, at the top, and another one to buy.
  tellProgress(player, TaskCondition.OpenBoxes, 1000);
  await recharge(50_000);
  expect([WarOrderData.Inst().GetCurLevel(), ...state()]).toEqual([1, 0, '1']);
});

test('the battle pass: tasks and diamonds raise its level, whose rewards are claimed once on each track', async () => {
  const hub = 'MoreServerActivityView';
  const { WarOrder } = Mod.ServerActivity;
  const pass = () => {
    const { level, exp, isBuy } = WarOrderData.Inst().WarOrderInfo!;
    return [level, exp, isBuy, dots(WarOrder)];
  };
  const tap = async (path: string) => {
    await client.tap(hub, `dot/0/${path}`);
    await client.wait(1);
    client.close('CommonRewardView');
    await client.wait(1);
  };
  // A task of the week.
  await recharge(50_000);
  expect(pass()).toEqual([0, 300, false, 0]);
  tellProgress(player, TaskCondition.OpenBoxes, 500);
  await client.wait(1);
  expect(pass()).toEqual([1, 60, false, 1]);

  client.program.ViewManager.Inst().OpenViewByKey(WarOrder);
  await client.shows(hub);
  await client.until('the page is there', () => client.find<UIComponent>(hub, 'dot').children.length > 0);
  await client.tap(hub, 'dot/0/btn_gmdj');
  await client.shows('buyLevelView');
  await client.tap('buyLevelView', 'add');
  addItems(player, [{ item_id: CommonId.Diamond, num: 240 }]);
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  const diamonds = Item.GetNum(CommonId.Diamond);
  await client.tap('buyLevelView', 'btn_buy');
  await client.wait(1);
  expect([...pass(), diamonds - Item.GetNum(CommonId.Diamond)]).toEqual([3, 60, false, 1, 240]);
  client.close('buyLevelView');

  await tap('BtnGet');
  expect(pass()).toEqual([3, 60, false, 0]);
  complete(player, offers.get(ACTIVITY_TYPE.WarOrder)!(player, 0, 0)!);
  await client.wait(1);
  expect(pass()).toEqual([3, 60, true, 1]);
  for (const row of [0, 1, 2]) await tap(`levelList/${row}/itemList/0/Cell`);
  expect(pass()).toEqual([3, 60, true, 0]);
  client.close('CommonRewardView');
  for (const page of ['typeRadio2', 'typeRadio3', 'typeRadio1']) await client.tap(hub, `dot/0/${page}`);
  client.close(hub);
});
