import { afterEach, beforeEach, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityData } from '#game/activity/ActivityData';
import { ActStatusType } from '#game/activity/ActStatusType';
import { FuLiBiData } from '#game/activity/coins/FuLiBiData';
import { FuLiBiHeadView } from '#game/activity/coins/FuLiBiHeadView';
import { FuLiBiHongBaoView } from '#game/activity/coins/FuLiBiHongBaoView';
import { FuLiBiOrderView } from '#game/activity/coins/FuLiBiOrderView';
import { FuLiBiZhuanPanView } from '#game/activity/coins/FuLiBiZhuanPanView';
import { REQ_TYPE } from '#game/activity/coins/REQ_TYPE';
import { Item } from '#game/bag/Item';
import { buyOffer } from '#game/orders/buyOffer';
import { RechargeData } from '#game/orders/RechargeData';
import { RechargeType } from '#game/orders/RechargeType';
import type { UIComponent } from '#platform/ui/UIComponent';
import { PB_CSBuyCmdReq, PB_CSRandActivityOperaReq, PB_SCActivityStatus } from '#proto';
import { change, itemNum } from '#server/features/bag';
import { recharge } from '#server/features/recharge';
import type { Player } from '#server/Player';
import { holdAnswers } from './fixtures/holdAnswers';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const data = FuLiBiData.Inst();
let client: TestClient;
let player: Player;

const coins = () => Item.GetNum(data.CoinItemId);
const orders = () => client.sent(PB_CSBuyCmdReq);
/** How often something was paid for, in whatever way. */
const paid = () => recharge.of(player).count;

async function hold(item: number, num: number): Promise<void> {
  change(player, item, num - itemNum(player, item));
  await client.wait(0.2);
}
async function tell(status: ActStatusType): Promise<void> {
  ActivityData.Inst().SetActivityStatus(
    PB_SCActivityStatus.create({ activityType: ACTIVITY_TYPE.FuLiBi, status }),
  );
  await client.frames(3);
}

beforeEach(async () => {
  ({ client, player } = await playVeteran(100));
  await hold(CommonId.WanNengKa, 0);
  client.texts.length = 0;
});
afterEach(() => {
  expect(client.errors).toEqual([]);
});

const monthlyCard = () => Cfg.CfgMonthlyCard!.month_card_configuration[0]!.buy_money;
const fundPhase = () => Cfg.CfgLevelFundData!.phase_configure[0]!.buy_money;

test.each([
  { name: 'a tier of diamonds', type: RechargeType.BUY_TIME_TYPE_CHONGZHI, price: () => 30_000, param: 1 },
  { name: 'a card', type: ACTIVITY_TYPE.MonthlyCard, price: monthlyCard, param: 0, isOnce: true },
  { name: 'a fund', type: ACTIVITY_TYPE.LevelFund, price: fundPhase, param: 1, isOnce: true },
])('$name is paid with coins at the player’s word, and once', async ({ type, price, param, isOnce }) => {
  const cost = RechargeData.GoldToMoney(price());
  const buy = () => buyOffer(type, price(), '', param);
  await hold(data.CoinItemId, cost - 1);
  const before = paid();

  // Two taps ask one question; who closes it buys nothing.
  buy();
  buy();
  await client.shows(FuLiBiOrderView);
  await client.tap(FuLiBiOrderView, 'Board/BtnClose');
  expect(client.isOpen(FuLiBiOrderView)).toBe(false);

  buy();
  await client.shows(FuLiBiOrderView);
  await client.tap(FuLiBiOrderView, 'BtnConfirm');
  expect([client.texts, client.isOpen(FuLiBiOrderView), orders().length, paid()]).toEqual([
    ['福利币不足'],
    true,
    0,
    before,
  ]);

  await hold(data.CoinItemId, 2 * cost);
  const confirm = client.find<UIComponent>(FuLiBiOrderView, 'BtnConfirm');
  confirm.fireClick();
  confirm.fireClick();
  await client.wait(1);
  expect([orders().length, coins(), paid()]).toEqual([1, cost, before + 1]);

  if (!isOnce) return;
  // What can't be bought again is refused; the coins stay.
  client.program.ViewManager.Inst().ShowMain();
  buy();
  await client.shows(FuLiBiOrderView);
  await client.tap(FuLiBiOrderView, 'BtnConfirm');
  await client.wait(1);
  expect([orders().length, coins(), paid(), client.texts.length]).toEqual([2, cost, before + 1, 2]);
});

test('without the event, before its first word and for other offers money pays', async () => {
  await hold(data.CoinItemId, 100);
  const pays = () =>
    [RechargeType.BUY_TIME_TYPE_CHONGZHI, ACTIVITY_TYPE.FuLiBi].map((type) => data.ValidUse(type));
  expect(pays()).toEqual([true, false]);
  await tell(ActStatusType.Close);
  expect(pays()).toEqual([false, false]);
  const before = paid();
  buyOffer(RechargeType.BUY_TIME_TYPE_CHONGZHI, 6000, '', 0);
  await client.wait(1);
  expect([client.isOpen(FuLiBiOrderView), paid(), coins()]).toEqual([false, before + 1, 100]);

  data.onSwitch();
  client.world.requests.length = 0;
  ActivityData.Inst().GetActivityStatusInfo(ACTIVITY_TYPE.FuLiBi)!.status = ActStatusType.Open;
  expect(pays()).toEqual([false, false]);
  await tell(ActStatusType.Close);
  await tell(ActStatusType.Open);
  await client.wait(1);
  expect(pays()).toEqual([true, false]);
});

const sentDraws = () =>
  client
    .sent(PB_CSRandActivityOperaReq)
    .filter(
      (request) => request.randActivityType === ACTIVITY_TYPE.FuLiBi && request.operaType === REQ_TYPE.DRAW,
    ).length;

test('the wheel stops at what it has won, a tap goes to its end, and the prize shows then', async () => {
  const { draw_reward } = Cfg.CfgFuLiBi!;
  await hold(data.TurnItemId, 4);
  await client.open(FuLiBiZhuanPanView);
  const lit = () =>
    draw_reward.findIndex((_, cell) => client.find(FuLiBiZhuanPanView, `Item${cell}/Selected`).visible);
  for (let turn = 1; turn <= 4; turn++) {
    const turns = data.RemainTurnTimes;
    const before = coins();
    const button = client.find<UIComponent>(FuLiBiZhuanPanView, 'BtnSure');
    button.fireClick();
    button.fireClick();
    await client.wait(0.5);
    expect([sentDraws(), data.RemainTurnTimes, client.isOpen('CommonRewardView')]).toEqual([
      turn,
      turns - 1,
      false,
    ]);
    if (turn % 2 === 0) await client.tap(FuLiBiZhuanPanView, 'Block');
    else await client.wait(2);
    const prize = draw_reward[lit()]!.reward[0]?.num ?? 0;
    expect([lit(), coins() - before]).toEqual([data.DrawInfo.seq, prize]);
    await client.wait(0.5);
    expect(client.isOpen('CommonRewardView')).toBe(prize > 0);
    client.close('CommonRewardView');
  }
});

test('a prize of a closed wheel shows at once; a refused turn frees the wheel', async () => {
  await hold(data.TurnItemId, 40);
  await client.open(FuLiBiZhuanPanView);
  for (let before = coins(); coins() === before; ) {
    await client.tap(FuLiBiZhuanPanView, 'BtnSure');
    await client.wait(0.5);
    if (coins() === before) await client.wait(2);
  }
  expect(client.isOpen('CommonRewardView')).toBe(false);
  client.close(FuLiBiZhuanPanView);
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');

  // The day's free turn is spent too.
  await hold(data.TurnItemId, 0);
  await client.open(FuLiBiZhuanPanView);
  const before = sentDraws();
  await client.tap(FuLiBiZhuanPanView, 'BtnSure');
  await client.wait(0.5);
  expect([sentDraws() - before, client.find(FuLiBiZhuanPanView, 'Block').visible]).toEqual([1, false]);
});

test('an answer that comes too late still turns the wheel, and its prize waits for the end', async () => {
  await hold(data.TurnItemId, 40);
  await client.open(FuLiBiZhuanPanView);
  for (let before = coins(); coins() === before; ) {
    const answer = holdAnswers(player);
    await client.tap(FuLiBiZhuanPanView, 'BtnSure');
    await client.wait(6);
    expect(client.find(FuLiBiZhuanPanView, 'Block').visible).toBe(false);
    answer();
    await client.wait(0.3);
    expect([client.find(FuLiBiZhuanPanView, 'Block').visible, client.isOpen('CommonRewardView')]).toEqual([
      true,
      false,
    ]);
    await client.wait(2.5);
  }
  expect(client.isOpen('CommonRewardView')).toBe(true);
});

test('tasks are claimed once, points buy coins, and a red packet is opened each day', async () => {
  await client.open(FuLiBiHeadView);
  await client.wait(0.5);
  const [first] = data.GetTaskList(-1, true);
  await client.tap(FuLiBiHeadView, 'FuLiBiView/TaskList/0/BtnGet');
  await client.wait(0.5);
  expect([data.IsTaskFetched(first!.type), data.GetTaskList(-1, true).at(-1)]).toEqual([true, first]);
  client.close('CommonRewardView');

  await client.tap(FuLiBiHeadView, 'FuLiBiView/BtnShop');
  await client.shows('FuLiBiExchangeView');
  const before = coins();
  const [points] = data.GetShopList();
  await client.tap('FuLiBiExchangeView', 'ExchangeList/0/Block');
  await client.wait(0.5);
  expect(coins() - before).toBe(points!.item_num);
  client.close('CommonRewardView');
  client.close('FuLiBiExchangeView');

  await client.tap(FuLiBiHeadView, 'FuLiBiView/BtnHongBao');
  await client.shows(FuLiBiHongBaoView);
  await client.tap(FuLiBiHongBaoView, 'Item1/BtnSure');
  await client.shows('FuLiBiHongBaoEffectView');
  expect(client.isOpen('CommonRewardView')).toBe(false);
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  await client.tap(FuLiBiHeadView, 'FuLiBiView/BtnHongBao');
  expect([client.texts, client.isOpen(FuLiBiHongBaoView)]).toEqual([['今日已购买红包，请明日再来'], false]);
});
