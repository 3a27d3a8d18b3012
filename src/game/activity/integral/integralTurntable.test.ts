/*
 * Plays the points wheel against a server in the same process, from the taps on the page to the
 * items in the bag. The data, server and page are shared by all tests and the light stays where
 * the last run left it, so each test ends with no prizes waiting. Time moves only through pass and
 * clock. Reward windows and popups are replaced by spies, whose calls show what the player would
 * have seen.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { BagCtrl } from '#game/bag/BagCtrl';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { clock } from '#platform/clock';
import type { UIButton } from '#platform/ui/UIButton';
import { PB_CSRandActivityOperaReq, PB_SCRaJifenZhuanpan } from '#proto';
import { activityFeature } from '#server/features/activity';
import { addItems, bagFeature, itemNum, items, pay } from '#server/features/bag';
import { integralTurntableFeature } from '#server/features/integralTurntable';
import { role } from '#server/features/role';
import { joined } from '#tests/fixtures/joined';
import { openPage } from '#tests/fixtures/openPage';
import { loadWidgets } from '#tests/fixtures/widgets';
import { pass } from '#tests/fixtures/windows';
import { ViewManager } from '#ui/ViewManager';
import { ActivityCtrl } from '../ActivityCtrl';
import { IntegralTurntableCtrl } from './IntegralTurntableCtrl';
import { IntegralTurntableData } from './IntegralTurntableData';
import { IntegralTurntableReqType } from './IntegralTurntableReqType';
import { integralTurntableComponents } from './IntegralTurntableView';

const boxes = 40004;
/** Seconds on each slot, and on the last one before the prizes show. */
const [stepTime, rest] = [0.2, 0.4];
const data = IntegralTurntableData.Inst();
let server: ReturnType<typeof joined>;
let page: ReturnType<typeof openPage>;

const shown = vi.spyOn(ViewManager.prototype, 'OpenView').mockReturnValue(undefined);
const told = vi.spyOn(PublicPopupCtrl.prototype, 'Center').mockReturnValue();
/**
 * One list of items for each reward window opened since the spy was last cleared.
 */
const prizes = () =>
  shown.mock.calls.map(([, param]) => (param as { reward_data: { item_id: number }[] }).reward_data);
const sent = (operation: IntegralTurntableReqType) =>
  server.requests.filter(
    (request) => request instanceof PB_CSRandActivityOperaReq && request.operaType === operation,
  ).length;
/**
 * Writes a state into the client directly, past the server. Without rewardSeqs nothing is pending,
 * so tell({}) also serves to end a win.
 */
const tell = (info: Partial<PB_SCRaJifenZhuanpan>) =>
  data.OnTurntableInfo(PB_SCRaJifenZhuanpan.create({ jifen: 1000, rewardGroup: 1, ...info }));

beforeAll(() => {
  loadWidgets();
  server = joined(
    [PublicPopupCtrl, ActivityCtrl, BagCtrl, IntegralTurntableCtrl],
    [activityFeature, bagFeature, integralTurntableFeature],
  );
  role.of(server.player).level = 60;
  server.logIn();
  page = openPage(integralTurntableComponents);
});
beforeEach(() => {
  shown.mockClear();
  told.mockClear();
  // Emptied in place, as sent reads this same array.
  server.requests.length = 0;
});

test('used items bring points; two taps draw once, and the prizes come when they were shown', () => {
  page.tap('BtnOne');
  expect([told.mock.lastCall, sent(IntegralTurntableReqType.DRAW)]).toEqual([['积分不足'], 0]);
  pay(server.player, [{ item_id: boxes, num: 300 }]);
  addItems(server.player, [{ item_id: boxes, num: 700 }], 1);
  pay(server.player, [{ item_id: boxes, num: 700 }]);
  expect(page.text('Integral')).toContain('1000');

  const won = () =>
    Cfg.CfgIntegralTurntableData!.luck_draw_reward.reduce(
      (sum, { reward }) => sum + itemNum(server.player, reward.item_id),
      0,
    );
  const before = won();
  page.tap('BtnTen');
  page.tap('BtnTen');
  expect([told.mock.lastCall, sent(IntegralTurntableReqType.DRAW)]).toEqual([['抽奖中'], 1]);
  // Ten draws cost 900 of the 1000 points. They are paid at once, while the prizes stay out of the
  // bag until they are collected.
  expect([data.GetScoreNum(), won() - before]).toEqual([100, 0]);
  // Covers the longest run: 14 steps of 0.2 seconds and 0.4 of rest make 3.2.
  pass(4);
  expect(prizes().map((list) => list.length)).toEqual([10]);
  expect([sent(IntegralTurntableReqType.COLLECT), data.Pending.length, data.IsDrawing]).toEqual([
    1,
    0,
    false,
  ]);
  expect(won()).toBeGreaterThan(before);

  page.tap('BtnOne');
  // The remaining 100 points pay for exactly one draw.
  expect([data.GetScoreNum(), data.Pending.length]).toEqual([0, 1]);
  pass(4);
});

// The first case goes beyond the wheel: 17 is slot 3, which lies 12 steps after slot 5. The second
// passes the end of the wheel, and the third lands where it started and so takes a whole turn.
test.each([
  { rewardSeqs: [17, 20], from: 5, steps: 12 },
  { rewardSeqs: [0], from: 13, steps: 1 },
  { rewardSeqs: [5], from: 5, steps: 14 },
])(
  'from slot $from to $rewardSeqs it takes $steps steps; all prizes show then',
  ({ rewardSeqs, from, steps }) => {
    const jump = page.find<UIButton>('BtnJump');
    // At once to where the light starts.
    jump.selected = true;
    tell({ rewardSeqs: [from] });
    pass(0.1);
    jump.selected = false;
    tell({});
    pass(0.1);
    // The jump to the starting slot has opened a reward window too, which must not count.
    shown.mockClear();

    tell({ rewardSeqs });
    // Stops 0.1 seconds short of the end. For 12 steps that is 2.4 + 0.4 - 0.1 = 2.7 seconds, and
    // the prizes are due at 2.8.
    pass(steps * stepTime + rest - 0.1);
    expect(prizes()).toEqual([]);
    // A state that comes meanwhile begins nothing anew.
    tell({ rewardSeqs, jifen: 1100 });
    // Crosses the due time by 0.1 seconds. Had the second state restarted the run, nothing would
    // be shown yet.
    pass(0.2);
    expect(prizes()).toEqual([data.GetSeqReward(rewardSeqs)]);
    tell({});
    pass(0.1);
  },
);

test('a new week and a new level take nothing from the points and the prizes that wait, and add nothing', () => {
  const { player } = server;
  role.of(player).level = 99;
  addItems(player, [{ item_id: boxes, num: 2000 }], 1);
  pay(player, [{ item_id: boxes, num: 2000 }]);
  page.tap('BtnTen');
  // Hides the popup spy of the same name within this test; here it returns the points and the
  // draws left to the big prize.
  const told = () => [data.GetScoreNum(), data.GetMustNum()];
  const left = told();
  clock.advance(7 * 86_400_000);
  role.of(player).level = 100;
  // Taken after the draw but before collecting, so the bag must grow by exactly the prizes shown.
  const before = new Map(items(player));
  server.logIn();
  expect(told()).toEqual(left);
  pass(4);
  const [won] = prizes() as { item_id: number; num: number }[][];
  // Added up one by one, since the same item can be won more than once in ten draws.
  for (const { item_id, num } of won!) before.set(item_id, (before.get(item_id) ?? 0) + num);
  expect([won!.length, new Map(items(player))]).toEqual([10, before]);
});

test('what was shown while there was no line is collected after the next login, without being shown again', () => {
  const { player } = server;
  addItems(player, [{ item_id: boxes, num: 2000 }], 1);
  pay(player, [{ item_id: boxes, num: 2000 }]);
  page.tap('BtnOne');
  // Swallows the collect request, so the prizes are shown but the server goes on keeping them.
  const line = vi.spyOn(ActivityCtrl.prototype, 'SendAngelReq').mockReturnValue();
  pass(4);
  line.mockRestore();
  expect([prizes().length, data.Pending.length]).toEqual([1, 1]);
  EventCtrl.Inst().emit(CommonEvent.LOGIN_SUCC);
  server.logIn();
  pass(4);
  // Still one window: the page remembers that it has shown this win and just repeats the request.
  expect([prizes().length, data.Pending.length]).toEqual([1, 0]);
  page.tap('BtnOne');
  // The second draw got through, so nothing of the first still blocks the button.
  expect(sent(IntegralTurntableReqType.DRAW)).toBe(2);
  pass(4);
});

test('a draw that nobody answers frees the button', () => {
  tell({});
  // Mutes the server's answers, not the request, so the client is left waiting.
  const answer = vi.spyOn(server.player, 'send').mockReturnValue();
  page.tap('BtnOne');
  expect(data.IsDrawing).toBe(true);
  // Long enough for askOnce to give up and report the failure, which clears the flag.
  pass(6);
  answer.mockRestore();
  expect(data.IsDrawing).toBe(false);
});
