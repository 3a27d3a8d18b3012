/*
 * Runs the monthly cards against the local server and a real page: the button's look and taps, the
 * life of a card from purchase to expiry, and the red dot of a new period. The tests share one
 * data object, one joined server, one page and one clock that only moves forward, so their order
 * matters. The first test works on made-up messages with requests replaced by records; it restores
 * the request functions and clears the data before the second test talks to the server.
 */
import '#server/features/monthlyCard';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import { RoleData } from '#game/role/RoleData';
import { clock } from '#platform/clock';
import { type PB_CSRandActivityOperaReq, PB_RaMonthCardData, PB_SCRaMonthCardInfo } from '#proto';
import { activityFeature } from '#server/features/activity';
import { itemNum } from '#server/features/bag';
import { isForSale, offers } from '#server/features/recharge';
import { role } from '#server/features/role';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { openPage } from '#tests/fixtures/openPage';
import { loadWidgets } from '#tests/fixtures/widgets';
import { MonthlyCard_OP_TYPE } from './MonthlyCard_OP_TYPE';
import { MonthlyCardCtrl } from './MonthlyCardCtrl';
import { MonthlyCardData } from './MonthlyCardData';
import { monthlyCardComponents } from './MonthlyCardView';

/**
 * In seconds, while the clock is advanced in milliseconds, hence the factor 1000 below.
 */
const day = 86_400;
const data = MonthlyCardData.Inst();
const dots = () => RemindCtrl.Inst().GetRemindNum(Mod.ServerActivity.MonthlyCard);
let server: ReturnType<typeof joined>;
let page: ReturnType<typeof openPage>;

/** Long enough for the red dots to be counted. */
const settle = () => frames(20);

beforeAll(() => {
  loadWidgets();
  server = joined([ActivityCtrl, MonthlyCardCtrl], [activityFeature]);
  page = openPage(monthlyCardComponents);
  settle();
});
// Level 80 lies above 75, where the second card unlocks. It is set anew before each test because
// the tests change it.
beforeEach(() => RoleData.Inst().SetRoleLevel(80));

test('what the button says, and what a tap on it does', () => {
  const taps: string[] = [];
  const order = vi.spyOn(OrderCtrl, 'generateOrder').mockImplementation(({ point }) => {
    taps.push(`buy ${point}`);
  });
  vi.spyOn(PublicPopupCtrl.Inst(), 'Center').mockImplementation((text) => taps.push(text));
  const send = vi.spyOn(MonthlyCardCtrl.Inst(), 'SendReq').mockImplementation((code, type) => {
    taps.push(`send ${code} ${type}`);
  });
  // The row with one day left and the mark set shows the turning point: the card is for sale
  // again, although with two days left the same mark gives a greyed button. At level 40 the lock
  // outweighs the sale.
  const cases: [
    cell: 'Value' | 'Fish',
    level: number,
    haveDays: number,
    fetchMark: number,
    string,
    boolean,
    string,
  ][] = [
    ['Value', 80, 0, 0, '30元', false, 'buy 2055-0-0'],
    ['Value', 80, 2, 0, '领取', false, 'send 1 0'],
    ['Value', 80, 2, 1, '已领取', true, '今日已领取'],
    ['Value', 80, 1, 0, '领取', false, 'send 1 0'],
    ['Value', 80, 1, 1, '30元', false, 'buy 2055-0-0'],
    ['Fish', 80, 0, 0, '30元', false, 'buy 2055-1-0'],
    ['Fish', 40, 0, 0, '未解锁', true, '角色提升至75级解锁考古月卡'],
  ];
  for (const [cell, level, haveDays, fetchMark, title, greyed, tap] of cases) {
    RoleData.Inst().SetRoleLevel(level);
    // Both cards get the same state. Their order matters, because the data object looks a card up
    // by using its type as the index in this list.
    const cardList = [0, 1].map((cardType) => PB_RaMonthCardData.create({ cardType, haveDays, fetchMark }));
    data.SetMonthlyCardInfo(PB_SCRaMonthCardInfo.create({ cardList }));
    const button = `${cell}/BtnBuy`;
    // Read before the tap, so that the look belongs to the state under test.
    const look = [page.text(button), page.find(button).greyed];
    page.tap(button);
    expect([...look, taps.pop()]).toEqual([title, greyed, tap]);
  }
  // The next test needs the real SendReq, and must not start with the made-up cards.
  order.mockRestore();
  send.mockRestore();
  data.onSwitch();
});

test('a card brings its gift once a day, by the level at which it was bought', () => {
  const { player, requests, logIn } = server;
  const isAsked = ({ randActivityType }: Partial<PB_CSRandActivityOperaReq>) =>
    randActivityType === ACTIVITY_TYPE.MonthlyCard;
  const diamonds = () => itemNum(player, CommonId.Diamond);
  // Taken from the table, so the expectations follow the configuration. Rows 0, 1 and 2 are the
  // ones that the levels 30, 80 and 120 lead to here.
  const gift = (row: number) => Cfg.CfgMonthlyCard!.month_card_configuration[row]!.day_reward_item[0]!.num;
  role.of(player).level = 30;
  logIn();
  settle();
  // An unseen period makes GetRed return 1 whatever the gifts are, which would hide the count that
  // is checked below.
  data.ClearFirstRemind();
  expect([
    requests.filter(isAsked).length,
    data.ResultData.info?.cardList.length,
    data.IsActiveMonthlyCard(),
  ]).toEqual([1, 2, false]);

  // Delivers the server's offer directly, without a payment.
  offers.get(ACTIVITY_TYPE.MonthlyCard)!(player, 0, 0)!.deliver();
  settle();
  expect([data.IsActiveMonthlyCard(), dots()]).toEqual([true, 1]);
  expect(isForSale(offers.get(ACTIVITY_TYPE.MonthlyCard)!(player, 0, 0))).toBe(false);

  // The card was bought at level 30, so its gift has to stay that of row 0 after this rise.
  role.of(player).level = 80;
  // The first round stays on the day of purchase, the second moves one day on. Two requests in a
  // round must bring one gift, so the second is refused until the day changes.
  for (const days of [0, 1]) {
    clock.advance(days * day * 1000);
    const before = diamonds();
    MonthlyCardCtrl.Inst().SendReq(MonthlyCard_OP_TYPE.FETCH, 0);
    MonthlyCardCtrl.Inst().SendReq(MonthlyCard_OP_TYPE.FETCH, 0);
    expect(diamonds() - before).toBe(gift(0));
  }
  settle();
  expect([data.GetMonthlyCardInfo2(0)!.haveDays, dots()]).toEqual([29, 0]);
  // On its last day, and afterwards, it is offered as it would be bought now.
  const offered = () => data.GetMonthlyCardInfo(0)!.day_reward_item[0]!.num;
  // 29 days less 28 leaves the last one. The data object learns of it through the INFO request
  // that follows.
  clock.advance(28 * day * 1000);
  MonthlyCardCtrl.Inst().SendReq(MonthlyCard_OP_TYPE.INFO, 0);
  const before = offered();
  // Taking the last gift puts the card up for sale, so the row is chosen by the present level 80
  // instead of the level of purchase.
  MonthlyCardCtrl.Inst().SendReq(MonthlyCard_OP_TYPE.FETCH, 0);
  expect([before, offered()]).toEqual([gift(0), gift(1)]);
  offers.get(ACTIVITY_TYPE.MonthlyCard)!(player, 0, 0)!.deliver();
  // The new purchase adds its 30 days to the one still left, and records the new level.
  expect(data.GetMonthlyCardInfo2(0)).toMatchObject({ buyLevel: 80, haveDays: 31 });
  clock.advance(31 * day * 1000);
  role.of(player).level = 120;
  // The client picks the offered row by its own copy of the level, so setting the server's role is
  // not enough.
  RoleData.Inst().SetRoleLevel(120);
  MonthlyCardCtrl.Inst().SendReq(MonthlyCard_OP_TYPE.INFO, 0);
  expect(offered()).toBe(gift(2));

  data.onSwitch();
  expect(data.IsActiveMonthlyCard()).toBe(false);
});

test('a new period shows a red dot until the player has looked at it', () => {
  // A visible page would mark the period as seen as soon as it redraws, and the dot would be gone
  // before it is counted.
  page.panel.visible = false;
  clock.advance(7 * day * 1000);
  server.logIn();
  MonthlyCardCtrl.Inst().SendReq(MonthlyCard_OP_TYPE.FETCH, 0);
  settle();
  expect(dots()).toBe(1);
  page.panel.OnShow();
  settle();
  expect(dots()).toBe(0);
});
