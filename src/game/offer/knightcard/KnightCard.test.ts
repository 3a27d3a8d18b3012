/*
 * Plays the knight card through against the server's features: time online and a recharge make
 * rewards claimable, and the ad equity is gained by purchase or by a card. One joined server and
 * the client's singletons are set up once and shared, so the tests meet what earlier ones left
 * behind and put back what would disturb the next. Steps follow one pattern: let time or a message
 * pass, then read the red dot, the widgets and the data together.
 */
import { beforeAll, expect, test } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { RechargeCtrl } from '#game/orders/RechargeCtrl';
import { RechargeType } from '#game/orders/RechargeType';
import { RoleData } from '#game/role/RoleData';
import { roleSources } from '#game/role/roleSources';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIComponent } from '#platform/ui/UIComponent';
import { activityFeature } from '#server/features/activity';
import { itemNum } from '#server/features/bag';
import { knightCardFeature } from '#server/features/knightCard';
import { onlineTimeFeature } from '#server/features/onlineTime';
import { complete, isForSale, offers, payOrder, rechargeFeature } from '#server/features/recharge';
import { role } from '#server/features/role';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { openPage } from '#tests/fixtures/openPage';
import { loadWidgets } from '#tests/fixtures/widgets';
import { openWindow, part } from '#tests/fixtures/windows';
import { adEquityComponents } from '../adequity/AdEquityView';
import { ForeverCardCtrl } from '../forevercard/ForeverCardCtrl';
import { ForeverCardData } from '../forevercard/ForeverCardData';
import { KnightCardCtrl } from './KnightCardCtrl';
import { KnightCardData } from './KnightCardData';
import { KnightCardView } from './KnightCardView';

const data = KnightCardData.Inst();
const dots = () => RemindCtrl.Inst().GetRemindNum(Mod.KnightCard.Main);
let server: ReturnType<typeof joined>;

/** Lets seconds pass, and the red dots be counted. */
const pass = (seconds: number) => {
  frames(1, seconds);
  frames(20);
};

beforeAll(() => {
  loadWidgets();
  server = joined(
    [ActivityCtrl, KnightCardCtrl, ForeverCardCtrl, RechargeCtrl],
    [activityFeature, onlineTimeFeature, knightCardFeature, rechargeFeature],
  );
  // Server and client each hold a level of their own, so both are raised, and before the login, so
  // that the tasks of level 60 apply from the start.
  role.of(server.player).level = 60;
  RoleData.Inst().SetRoleLevel(60);
  server.logIn();
});

test('time online makes rewards ready by itself, each is taken once', () => {
  openWindow(KnightCardView);
  // Rows run from the longest time to the shortest, without the recharge task, which stands apart.
  // Row 3 holds the task that is reached first, the one with `seq` 1.
  const row = (index: number) =>
    part<UIComponent>(KnightCardView, 'ShowList').getChildAt(index) as UIComponent;
  const button = () => row(3).getChild<CommonButtonBuy>('BtnGet')!;
  // 290 seconds are too few and 10 more make 300, the five minutes of the first task. No message
  // is sent by the test in between, so the dot must come from the client's own timer.
  pass(290);
  expect([dots(), button().greyed]).toEqual([0, true]);
  pass(10);
  expect([dots(), button().greyed]).toEqual([1, false]);
  button().fireClick();
  pass(1);
  expect([dots(), button().isVisible, data.IsRewardFetched(1)]).toEqual([0, false, true]);
  // Together that is 601 seconds, past the ten minutes at which the next reward is due.
  pass(300);
  expect(dots()).toBe(1);
  // At level 1 the waiting reward no longer counts. Level 60 is set again at the end because the
  // later tests read the tasks too.
  RoleData.Inst().SetRoleLevel(1);
  pass(1);
  expect(dots()).toBe(0);
  RoleData.Inst().SetRoleLevel(60);
});

test('a recharge with money is a task too; vouchers do not do for it', () => {
  const { player } = server;
  // The list begins with the recharge task.
  const [task] = data.GetKnightCardShowList();
  const tier = RechargeType.BUY_TIME_TYPE_CHONGZHI;
  const held = itemNum(player, CommonId.WanNengKa);
  RechargeCtrl.Inst().SendBuyByItem(6, 6, 6000, tier, 0, 0, CommonId.WanNengKa);
  // Six of the item are spent, yet the task stays undone; the paid order below is what completes
  // it.
  expect([itemNum(player, CommonId.WanNengKa), data.IsRewardCanFetch(task!)]).toEqual([held - 6, false]);
  payOrder(player, `order_${tier}-0-0`);
  expect(data.IsRewardCanFetch(task!)).toBe(true);
});

test('the ad equity is owned by its purchase or by a card that includes it', () => {
  const page = openPage(adEquityComponents);
  const button = () => {
    // Sets the same info again before the page is read. This also restarts `catchTime`, which does
    // no harm here, as no task's time is checked afterwards.
    data.SetRaAdvertisementEquityInfo(data.ResultData.Info);
    return [page.text('BtnBuy'), page.find('BtnBuy').touchable];
  };
  expect([button(), roleSources.hasAdEquity()]).toEqual([['68', true], false]);
  ForeverCardData.Inst().SetForeverCardInfo({ cardList: [{ isAct: true, todayFetch: false }] });
  expect(roleSources.hasAdEquity()).toBe(true);
  // Drops the card again, so that what follows rests on the purchase alone.
  ForeverCardData.Inst().onSwitch();
  complete(server.player, offers.get(ACTIVITY_TYPE.AdEquity)!(server.player, 0, 0)!);
  frames(2);
  expect(button()).toEqual(['已购买', false]);
  expect(isForSale(offers.get(ACTIVITY_TYPE.AdEquity)!(server.player, 0, 0))).toBe(false);
});
