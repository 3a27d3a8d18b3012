import { beforeEach, expect, test, vi } from 'vitest';
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { LocalStorageHelper } from '#framework/helpers/LocalStorageHelper';
import { gameClock } from '#framework/time/gameClock';
import { ARENA_OP_TYPE } from '#game/arena/ARENA_OP_TYPE';
import { ArenaData } from '#game/arena/ArenaData';
import { RecordKind, recordAge, recordKind } from '#game/arena/ArenaRecordView';
import { CROSS_AREN_OP_TYPE } from '#game/arena/CROSS_AREN_OP_TYPE';
import { PeakArenaData } from '#game/arena/PeakArenaData';
import { Item } from '#game/bag/Item';
import { boxSources } from '#game/box/boxSources';
import { purchaseSources } from '#game/dialogs/ShopConfirmData';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIText } from '#platform/ui/UIText';
import {
  type PB_ArenaReport,
  PB_CrossArenaReport,
  PB_CSArenaReq,
  PB_CSCrossArenaReq,
  PB_RoleInfo,
  PB_SCArenaInfo,
  PB_SCCrossArenaFightRet,
  PB_SCCrossArenaReportList,
} from '#proto';
import { chance } from '#server/chance';
import { change, itemNum, pay } from '#server/features/bag';
import { peakArenaFeature } from '#server/features/peakArena';
import type { Player } from '#server/Player';
import { holdAnswers } from './fixtures/holdAnswers';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
let player: Player;
const arena = ArenaData.Inst();
const peak = PeakArenaData.Inst();
const ticket = 40090;
const peakTicket = 40060;

const textOf = (view: string, path: string) => client.find<UIText>(view, path).text;

/** A fight runs to its end without being watched. */
async function finishFight(): Promise<void> {
  await client.shows('FightPvPWinView');
  client.close('FightPvPWinView');
  await client.frames(5);
}

beforeEach(async () => {
  ({ client, player } = await playVeteran(110, true));
  change(player, ticket, 57);
});

beforeEach(() => {
  client.texts.length = 0;
});

test('a challenge from the ranking costs a ticket and brings score, reward and new opponents', async () => {
  await client.open('ArenaRankView');
  await client.until('the ranking is there', () => client.find('ArenaRankView', 'MyRankItem').visible);
  await client.tap('ArenaRankView', 'BtnChallenge');
  await client.shows('ArenaNewView');
  expect([arena.GetEquilList().length, textOf('ArenaNewView', 'Ticket')]).toEqual([3, '60']);
  const gold = Item.GetNum(CommonId.Gold);
  await client.tap('ArenaNewView', 'List/1/BtnChange');
  await finishFight();
  expect([arena.GetMyScore(), arena.GetFightTimes(), Item.GetNum(CommonId.Gold) - gold]).toEqual([
    1010, 59, 2000,
  ]);
  expect(textOf('ArenaNewView', 'Ticket')).toBe('59');
  expect(client.sent(PB_CSArenaReq).map(({ type, p1 }) => [type, p1])).toContainEqual([
    ARENA_OP_TYPE.FIGHT,
    1,
  ]);
});

test('new opponents are paid for once; the pause outlasts the window', async () => {
  await client.open('ArenaNewView');
  const gold = Item.GetNum(CommonId.Gold);
  const answer = holdAnswers(player);
  await client.tap('ArenaNewView', 'BtnFlush');
  // Nobody knows yet who stands there now.
  const asked = client.sent(PB_CSArenaReq).length;
  await client.tap('ArenaNewView', 'List/0/BtnChange');
  expect(client.sent(PB_CSArenaReq)).toHaveLength(asked);
  answer();
  await client.frames(5);
  const { enabled } = client.find('ArenaNewView', 'BtnFlush');
  expect([gold - Item.GetNum(CommonId.Gold), enabled]).toEqual([300, false]);
  client.close('ArenaNewView');
  LocalStorageHelper.PrefsInt(LocalStorageHelper.ArenaCd(), Math.floor(gameClock.server) + 200);
  await client.open('ArenaNewView');
  const button = () => client.find<UIButton>('ArenaNewView', 'BtnFlush');
  expect([button().title, button().enabled]).toEqual([expect.stringMatching(/^3分(20|19)秒$/), false]);
  LocalStorageHelper.PrefsInt(LocalStorageHelper.ArenaCd(), Math.floor(gameClock.server) - 1);
  await client.wait(2);
  expect([button().title.replace(/\s/g, ''), button().enabled]).toEqual([Language.PeakArena.BtnFlush, true]);
});

/** Wins a fight against one of the opponents. */
async function win(): Promise<void> {
  await client.open('ArenaNewView');
  await client.tap('ArenaNewView', 'List/1/BtnChange');
  await finishFight();
}

test('a lost defence is avenged once', async () => {
  await win();
  await client.tap('ArenaNewView', 'BtnRecord');
  await client.until('the records are there', () => arena.GetRecordList()?.length === 2);
  await client.frames(3);
  expect(client.find('ArenaRecordView', 'List/0/BtnRevenge').visible).toBe(false);
  await client.tap('ArenaRecordView', 'List/1/BtnRevenge');
  await finishFight();
  expect(arena.GetRecordList()!.map(({ info }) => recordKind(info as PB_ArenaReport))).toEqual([
    RecordKind.AttackWon,
    RecordKind.Avenged,
  ]);
  expect(client.find('ArenaRecordView', 'List/1/BtnRevenge').visible).toBe(false);
  client.close('ArenaRecordView');
});

test('a weekly box waits behind a red dot and is claimed once', async () => {
  const [box] = Cfg.CfgArenaData!.weekly_join_award;
  const { num } = box!;
  // One fight is enough.
  box!.num = 1;
  await win();
  client.close('ArenaNewView');
  const [reward] = box!.item_list;
  const before = Item.GetNum(reward!.item_id);
  await client.open('ArenaView');
  await client.tap('ArenaView', 'BoxList/0/BtnFetch');
  await client.until('the box is claimed', () => arena.IsFetched(box!.seq));
  await client.frames(3);
  expect(Item.GetNum(reward!.item_id) - before).toBe(reward!.num);
  expect(client.find('ArenaView', 'BoxList/0/BtnFetch').visible).toBe(false);
  box!.num = num;
  client.close('CommonRewardView');
  client.close('ArenaView');
});

test('without a ticket nothing is asked for; the room for tickets follows the bag', async () => {
  expect([
    arena.IsChallengeTimeMax(),
    boxSources.areArenaTicketsFull(),
    purchaseSources.ticketRoom(ticket),
  ]).toEqual([true, true, 0]);
  pay(player, [{ item_id: ticket, num: itemNum(player, ticket) }]);
  await client.until('the tickets are gone', () => arena.GetFightTimes() === 0);
  const asked = client.sent(PB_CSArenaReq).length;
  const before = arena.sel_data;
  arena.sendChallenge(arena.GetEquilList()[0]!, ARENA_OP_TYPE.FIGHT);
  expect([client.sent(PB_CSArenaReq).length, arena.sel_data]).toEqual([asked, before]);
  await client.shows('ItemInfoView');
  client.close('ItemInfoView');
  expect([boxSources.areArenaTicketsFull(), purchaseSources.ticketRoom(ticket)]).toEqual([
    false,
    arena.GetChallengeTimeLimit(),
  ]);
  expect(purchaseSources.ticketRoom(CommonId.Gold)).toBeUndefined();
});

test('across servers an opponent is fought once, and both scores are told', async () => {
  await client.open('PeakArenaView');
  await client.until('there are opponents', () => peak.GetMainDetail().playerList.length > 0);
  const tickets = Item.GetNum(peakTicket);
  await client.frames(3);
  await client.tap('PeakArenaView', 'List/0/BtnChange');
  await finishFight();
  expect([peak.GetCrossArenaCount()?.attackerChange, tickets - Item.GetNum(peakTicket)]).toEqual([20, 1]);
  await client.wait(3);
  const button = client.find<UIButton>('PeakArenaView', 'List/0/BtnChange');
  // The pause has begun with the fight, which lasts as long as it does.
  expect([button.greyed, button.title]).toEqual([true, expect.stringMatching(/^4:[45]\d$/)]);
  await client.tap('PeakArenaView', 'List/0/BtnChange');
  expect(client.texts).toContain(Language.PeakArena.ColdTips);
  const fights = client.sent(PB_CSCrossArenaReq).filter(({ type }) => type === CROSS_AREN_OP_TYPE.FIGHT);
  expect(fights).toHaveLength(1);
});

test('across servers nobody loses what they do not have, and old records know of the last fight, too', () => {
  const beginner = client.world.games[0]!.playerOf('beginner');
  const told: object[] = [];
  beginner.send = (message) => told.push(message);
  const [[, serve]] = peakArenaFeature.handlers as unknown as [[unknown, (...request: object[]) => void]];
  const ask = (type: CROSS_AREN_OP_TYPE, p1 = 0) => serve(beginner, PB_CSCrossArenaReq.create({ type, p1 }));
  const last = <T extends object>(type: abstract new (...values: never) => T) =>
    told.findLast((message) => message instanceof type) as T;
  // The nearest are drawn, among them the one who stands in a new role's first record.
  const luck = vi.spyOn(chance, 'next').mockReturnValue(0);
  ask(CROSS_AREN_OP_TYPE.MAIN_INFO);
  luck.mockRestore();
  ask(CROSS_AREN_OP_TYPE.REPORT);
  const { targetInfo, score } = last(PB_SCCrossArenaReportList).reportList[0]!;
  ask(CROSS_AREN_OP_TYPE.FIGHT);
  const { attackerScore, attackerChange, defenderScore } = last(PB_SCCrossArenaFightRet);
  expect({ score, attackerScore, attackerChange, defenderScore }).toEqual({
    score: 0,
    attackerScore: 0,
    attackerChange: 0,
    defenderScore: 80,
  });
  ask(CROSS_AREN_OP_TYPE.REPORT);
  const { reportList } = last(PB_SCCrossArenaReportList);
  const known = reportList.map((report) => [report.targetInfo?.roleId, report.targetFightTime]);
  expect(known).toEqual(reportList.map(() => [targetInfo?.roleId, beginner.now()]));
  expect(known).toHaveLength(2);
});

test('robots show what the tables say of them', () => {
  const roleinfo = [3, 99, 0x10005].map((roleId) => PB_RoleInfo.create({ roleId, level: 7 }));
  const info = arena.GetArenaMainData()!;
  arena.setArenaInfo(
    PB_SCArenaInfo.create({
      roleinfo,
      targetScore: [1, 2, 3],
      targetRank: [4, 5],
      weekBoxProgress: 15,
      weekBoxFetchFlag: 2,
    }),
  );
  const robot = Cfg.CfgArenaData!.arena_monster[2]!;
  expect(arena.GetEquilList()).toMatchObject([
    { role_id: 3, score: robot.monster_score, name: robot.name_name, rank: 4, index: 0 },
    { index: 1 },
    { role_id: 0x10005, score: 3, rank: 0, level: 7, index: 2 },
  ]);
  expect(
    arena
      .GetWeeklyJoinListData()
      .map(({ flag, is_can_fetch }) => [flag, is_can_fetch])
      .slice(0, 3),
  ).toEqual([
    [1, false],
    [0, true],
    [0, false],
  ]);
  expect(arena.GetRed()).toBe(1);
  expect(arena.GetRewardList(0).map(({ rank }) => rank)).toEqual([
    1,
    2,
    3,
    '4-10',
    '11-20',
    '21-50',
    '51-100',
    '101-99999',
  ]);
  arena.setArenaInfo(info);
});

test.each([
  [59 * 60 + 1, '60分钟前'],
  [3600, '60分钟前'],
  [7200, '2小时0分钟前'],
  [7500, '2小时5分钟前'],
])('a record of %i seconds ago reads %s', (age, text) => {
  const now = vi.spyOn(gameClock, 'server', 'get').mockReturnValue(1_000_000);
  expect(recordAge(1_000_000 - age)).toBe(text);
  now.mockRestore();
});

test.each([
  { score: -8, age: 100, shown: [false, true, 200] },
  { score: -8, age: 300, shown: [true, false, 0] },
  { score: 0, age: 300, shown: [false, false, 0] },
  { score: -8, age: 300, isWin: 1, shown: [false, false, 0] },
])(
  'a defence across servers with $score, $age seconds ago, can be avenged: $shown',
  ({ score, age, isWin, shown }) => {
    const now = vi.spyOn(gameClock, 'server', 'get').mockReturnValue(1_000_000);
    const targetFightTime = 1_000_000 - age;
    const report = PB_CrossArenaReport.create({
      targetInfo: PB_RoleInfo.create(),
      score,
      isWin,
      targetFightTime,
    });
    peak.SetCrossArenaReportInfo(
      PB_SCCrossArenaReportList.create({ reportList: [PB_CrossArenaReport.create(), report] }),
    );
    const { list } = peak.GetRecordDetail();
    expect(
      list.map(({ index, show_btn, show_time, temp_time }) => [index, show_btn, show_time, temp_time]),
    ).toEqual([[1, ...shown]]);
    now.mockRestore();
  },
);
