/*
 * Checks the cave's data alone, fed with handmade messages, and then the whole event with client
 * controllers and server features joined. The long test is one story: each step builds on the
 * tokens, draws and recharges left by the step before, so the order matters. The tests share one
 * CaveLootData instance and the loaded tables. The last one changes a table row in place, which a
 * test added after it would see.
 */
import Long from 'long';
import { beforeAll, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { ArenaData } from '#game/arena/ArenaData';
import { BagCtrl } from '#game/bag/BagCtrl';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { ShopConfirmData } from '#game/dialogs/ShopConfirmData';
import { RoleData } from '#game/role/RoleData';
import { clock } from '#platform/clock';
import { useEnvironment } from '#platform/env/Environment';
import { PB_SCNoticeNum, PB_SCRaCaveLootInfo } from '#proto';
import { activityFeature } from '#server/features/activity';
import { addItems, bagFeature, pay } from '#server/features/bag';
import '#server/features/caveLoot';
import { packsFeature } from '#server/features/packs';
import { complete, isForSale, offers } from '#server/features/recharge';
import { role } from '#server/features/role';
import { tellProgress } from '#server/progress';
import { loadTables } from '#server/tables';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { ViewManager } from '#ui/ViewManager';
import { ActivityCtrl } from '../ActivityCtrl';
import { CaveLootCtrl } from './CaveLootCtrl';
import { CaveLootData } from './CaveLootData';
import { CaveLootReqType } from './CaveLootReqType';

const token = 40691;
const data = CaveLootData.Inst();
/**
 * Fields left out get their defaults. An `openLevel` of 0 makes the data choose the rows for level
 * 1.
 */
const tell = (info: Partial<PB_SCRaCaveLootInfo>) => data.SetInfo(PB_SCRaCaveLootInfo.create(info));

beforeAll(() => {
  useEnvironment(new NodeEnvironment());
  loadTables();
  frames(10);
});

// The period is 200 draws and the result is 200 - count % 200, so it runs from 200 down to 1 and
// never reaches 0: 199 gives 1, and 200 starts over.
test.each([
  [0, 200],
  [199, 1],
  [200, 200],
  [400, 200],
])('after %i draws a rare prize comes in %i', (lotteryCount, left) => {
  tell({ lotteryCount });
  expect(data.GetBaoDiTimes()).toBe(left);
});

test('what can be claimed stands first, what is claimed last', () => {
  // Both arrays are indexed by task type. Type 0 has one claim, which is more than its task_id 0,
  // so it is fetched; type 2 has reached its goal with 5; type 1 is still open.
  tell({ taskParam: [1, 0, 5], rewardReceive: [1, 0, 0] });
  expect(data.GetTaskList().map(({ task_type, isFetched }) => [task_type, isFetched])).toEqual([
    [2, false],
    [1, false],
    [0, true],
  ]);
  // Bits 0 and 2 mark the tiers with seq 0 and 2 as claimed. They go to the end in reverse order,
  // and just one of the other tiers is within 98,000.
  tell({ totalChongzhi: Long.fromNumber(98_000), chongzhiReceiveFlag: 0b101 });
  const tiers = data.GetRechargeList();
  expect(tiers.map(({ seq }) => seq)).toEqual([1, 3, 4, 5, 6, 2, 0]);
  expect([tiers.filter(({ isClaimable }) => isClaimable).length, data.GetAllRed()]).toEqual([1, 1]);
});

test('nothing shows before the first message, nor what another role had', () => {
  tell({ taskParam: [1] });
  data.onSwitch();
  expect([data.GetTaskList(), data.GetRechargeList(), data.GetPackList(), data.GetAllRed()]).toEqual([
    [],
    [],
    [],
    0,
  ]);
});

test('the event brings tokens each day and takes them for its draws', () => {
  const { player, logIn } = joined(
    [ActivityCtrl, BagCtrl, CaveLootCtrl],
    [bagFeature, activityFeature, packsFeature],
  );
  const refused: number[] = [];
  const { send } = player;
  // Notices are collected here and kept from the client; other messages pass through.
  player.send = (message) => {
    if (message instanceof PB_SCNoticeNum) refused.push(message.noticeNum);
    else send(message);
  };
  const tokens = () => Number(Item.GetNum(token));
  const dot = () => {
    // Gives the reminders some frames to settle before the dot is read.
    frames(20);
    return RemindCtrl.Inst().GetRemindNum(Mod.MoreServer.CaveLoot);
  };
  // Server and client each keep a level of their own, so both are set.
  role.of(player).level = 40;
  RoleData.Inst().SetRoleLevel(40);
  logIn();
  // Takes away whatever tokens the login left, so that the counts below start from 0.
  pay(player, [{ item_id: token, num: tokens() }]);
  const ctrl = CaveLootCtrl.Inst();
  expect([tokens(), dot()]).toEqual([0, 1]);
  // The first task is ready and brings one token. The second is not, so its claim only adds a
  // notice, and splice empties the list while reading it.
  ctrl.SendTaskGift(0);
  ctrl.SendTaskGift(1);
  expect([tokens(), dot(), refused.splice(0)]).toEqual([1, 0, [545]]);
  tellProgress(player, TaskCondition.FightArena, 3);
  frames(400);
  ctrl.SendTaskGift(1);
  expect(tokens()).toBe(2);

  // Two tokens do not pay for a tenfold draw: neither the tokens nor the count of draws may
  // change.
  ctrl.SendChouJiang(10);
  expect([tokens(), data.CaveLootInfo!.lotteryCount]).toEqual([2, 0]);
  ctrl.SendChouJiang(1);
  expect([tokens(), data.CaveLootInfo!.lotteryCount]).toEqual([1, 1]);
  // 1 + 8 = 9 tokens, exactly the price of ten draws. With the single draw before, that makes 11,
  // and 200 - 11 = 189 are left.
  addItems(player, [{ item_id: token, num: 8 }]);
  ctrl.SendChouJiang(10);
  expect([tokens(), data.GetBaoDiTimes()]).toEqual([0, 189]);

  // A pack for money counts towards the tiers, and is sold once a day.
  const buy = () => offers.get(data.type)!(player, 0, 0);
  complete(player, buy()!);
  // Delivers nothing and only adds to the recharged sum: 6,000 from the pack and 24,000 here make
  // 30,000.
  complete(player, { price: 24_000, deliver() {} });
  expect([isForSale(buy()), data.GetRechargeNum(), tokens()]).toEqual([false, 30_000, 4]);
  ctrl.SendRechargeReward(0);
  expect([tokens(), data.GetRechargeList().at(-1)!.seq]).toEqual([6, 0]);

  clock.advance(86_400_000);
  expect(isForSale(buy())).toBe(true);
  // Logging in again brings the new day's state to the client, where the first task can be claimed
  // once more.
  logIn();
  expect(data.GetTaskList().map(({ isClaimable }) => isClaimable)).toEqual([true, false, false]);
  // A new week begins the tiers anew, but not the way to the rare prize.
  clock.advance(7 * 86_400_000);
  logIn();
  expect([data.GetRechargeNum(), data.GetBaoDiTimes()]).toEqual([0, 189]);
});

test('arena tickets above their cap are not bought', () => {
  const center = vi.spyOn(PublicPopupCtrl.Inst(), 'Center').mockReturnValue();
  const ask = vi.spyOn(ActivityCtrl.Inst(), 'SendAngelReq').mockReturnValue();
  const full = vi.spyOn(ArenaData.Inst(), 'IsChallengeTimeMax').mockReturnValue(true);
  // Stands in for the player's consent: the purchase goes on as soon as the confirmation would
  // open.
  vi.spyOn(ViewManager.Inst(), 'OpenView').mockImplementation((_view, confirm) => {
    (confirm as ShopConfirmData).buy_fun();
    return undefined;
  });
  const diamondPack = Cfg.CfgCaveLootData!.gift_configuration[3]!;
  // Puts an arena ticket into an existing pack, so that the check for the cap applies to it.
  diamondPack.reward_item = { item_id: ArenaData.Inst().GetChallengeCostId(), num: 1 };
  tell({});
  const pack = data.GetPackList().find(({ id }) => id === diamondPack.seq)!;
  data.Buy(pack);
  expect([center.mock.calls, ask.mock.calls]).toEqual([[['挑战券已达上限']], []]);
  // The same pack below the cap must reach the server, which shows that the cap alone held it
  // back.
  full.mockReturnValue(false);
  data.Buy(pack);
  expect(ask.mock.calls).toEqual([[data.type, CaveLootReqType.BUY, diamondPack.seq]]);
});
