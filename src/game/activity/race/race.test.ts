/*
 * Checks the races from both sides. The first tests feed end times and lists straight into
 * NewServerCompetitionData and read back states, order, places and bands. The last one runs the
 * server's race feature over simulated days and looks at the mails and the ranking list that it
 * sends. The client's data is one shared instance, which is emptied before each test.
 */
import Long from 'long';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { utf8Bytes, utf8Text } from '#framework/helpers/utf8';
import { gameClock } from '#framework/time/gameClock';
import {
  PB_CSRandActivityOperaReq,
  PB_RoleInfo,
  PB_SCMailListAck,
  PB_SCRANewServerRankList,
  PB_SCRANewServerRankNode,
  PB_SCRaNewServerGlobalInfo,
} from '#proto';
import { dayOf } from '#server/calendar';
import { activityOperations } from '#server/features/activity';
import { newServerRaceFeature } from '#server/features/newServerRace';
import { role } from '#server/features/role';
import { Player } from '#server/Player';
import { loadTables } from '#server/tables';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { NewServerCompetitionData, RaceState } from './NewServerCompetitionData';
import { RaceReqType } from './raceRankings';

const hour = 3600;
const data = NewServerCompetitionData.Inst();
/**
 * Race types, which are indexes into raceRankings: 8 is BiPinZuoJi, the ranking under which the
 * tests file the lists for `mount`.
 */
const [arena, roleLevel, mount, stages] = [0, 2, 8, 4];

/** The hours until the races end, by race; the server tells 0 for those without an end. */
function setEnds(hours: Readonly<Record<number, number>>): void {
  // GetEndTime reads the array by race type, so each of the twelve types needs an entry. An end in
  // 44 hours is the server's clock plus 158,400 seconds.
  const endTime = Array.from({ length: 12 }, (_, race) =>
    hours[race] === undefined ? 0 : gameClock.server + hours[race] * hour,
  );
  data.ResultData.GlobalInfo = PB_SCRaNewServerGlobalInfo.create({ endTime });
}

function setRanks(
  type: RANK_TYPE,
  values: readonly number[],
  own: Partial<PB_SCRANewServerRankList> = {},
): void {
  // Places follow the order of the values given, not their size, so a test can put 29 before 31.
  const ranklist = values.map((value, index) =>
    PB_SCRANewServerRankNode.create({
      rank: index + 1,
      value: Long.fromNumber(value),
      roleinfo: PB_RoleInfo.create({ name: utf8Bytes(`第${index + 1}`) }),
    }),
  );
  data.SetRANewServerRankList(PB_SCRANewServerRankList.create({ type, ranklist, ...own }));
}

beforeAll(loadTables);
beforeEach(() => data.onSwitch());

// A race of one day begins 24 hours before its end. With 44 hours left it begins in 20, which
// rounds up to 1 day; with 20 hours left it has been running for 4.
test.each([
  ['without an end', undefined, RaceState.Future, undefined],
  ['that ends in 44 hours', 44, RaceState.Future, 1],
  ['that ends in 20 hours', 20, RaceState.Running, undefined],
  ['that ended an hour ago', -1, RaceState.Ended, undefined],
])('a race of a day %s', (_, hours, state, days) => {
  setEnds(hours === undefined ? {} : { [mount]: hours });
  const race = data.GetRaces().find(({ rank_type }) => rank_type === mount)!;
  expect([data.GetState(race), data.IsStarted(race)]).toEqual([state, state !== RaceState.Future]);
  if (state === RaceState.Future) expect(data.GetDaysToBegin(race)).toBe(days);
});

test('what runs stands first, what is over last', () => {
  // Races without an end count as Future, just like `roleLevel`, which begins in 20 hours; they
  // all stand between the running race and the ended one.
  setEnds({ [mount]: -1, [stages]: 20, [roleLevel]: 44 });
  const order = data.GetRaces().map(({ rank_type }) => rank_type);
  expect([order[0], order.at(-1), order.length]).toEqual([stages, mount, 7]);
});

test('a place stays free below the value that it asks for', () => {
  setRanks(RANK_TYPE.BiPinZuoJi, [30, 29, 31, 1]);
  const rows = [1, 2, 3, 4, 5].map((rank) => data.GetRank(mount, rank));
  // Place 2 holds 29 where its band asks for 30, so it shows nobody and the value 0. Place 4 is
  // taken with only 1, because its band asks for nothing, and place 5 has no entry in the list.
  expect(rows.map(({ player, value, band }) => [player?.name, value, band?.parameter_3])).toEqual([
    ['第1', 30, 30],
    [undefined, 0, 30],
    ['第3', 31, 30],
    ['第4', 1, 0],
    [undefined, 0, 0],
  ]);
  expect(data.GetLastRank(mount)).toBe(99_999);
  // Places in the arena are no values.
  setRanks(RANK_TYPE.BiPinJingJiChang, [0, 0]);
  expect(data.GetRank(arena, 2).player?.name).toBe('第2');
});

test("the player's own place brings what its band does", () => {
  const own = (myRank: number) => {
    setRanks(RANK_TYPE.BiPinZuoJi, [], { myRank, myRankValue: Long.fromNumber(7) });
    const { value, band } = data.GetOwnRank(mount);
    return [value, band?.seq];
  };
  // Place 0 lies in no band, yet the value of 7 is still told. Place 99,999 is the last of the
  // final band, whose upper bound is included.
  expect([own(0), own(5), own(99_999)]).toEqual([
    [7, undefined],
    [7, 3],
    [7, 7],
  ]);
  data.onSwitch();
  expect(data.GetOwnRank(mount)).toMatchObject({ rank: 0, value: 0 });
});

test('a race that is over keeps its places, and rewards who took part', () => {
  // Months count from 0, so this is noon on 4 March. The player reads `now` through the function,
  // so raising it moves the server's clock.
  let now = new Date(2026, 2, 4, 12).getTime() / 1000;
  const player = new Player('player', 1, 0x10001, () => now);
  const mails: string[] = [];
  let list = PB_SCRANewServerRankList.create();
  player.send = (message) => {
    // Mails add up over the days, while of the ranking lists only the latest is kept.
    if (message instanceof PB_SCMailListAck)
      mails.push(...message.mailBriefData.map(({ subject }) => utf8Text(subject)));
    if (message instanceof PB_SCRANewServerRankList) list = message;
  };
  const pass = (days: number) => {
    for (let day = 0; day < days; day++) {
      // Taken before the clock moves, because onMidnight is told the day that has just ended.
      const lastDay = dayOf(player);
      now += 86_400;
      newServerRaceFeature.onMidnight!(player, lastDay);
    }
  };
  const rankings = activityOperations.get(ACTIVITY_TYPE.NewServerCompetition)!;
  const request = { operaType: RaceReqType.RANK_LIST, param1: RANK_TYPE.BiPinDengJi };
  /** The week's mails, and the place in the race in levels, which was over before the last level. */
  const raceAt = (level: number) => {
    role.of(player).level = level;
    pass(4);
    // This level comes after the race is over, so an answer of 30 and not 31 shows that the result
    // was fixed at the end.
    role.of(player).level++;
    rankings(player, PB_CSRandActivityOperaReq.create(request));
    pass(3);
    // The splice empties the collected mails, so the second call returns only those of its own
    // week.
    return [mails.splice(0), list.myRank, Number(list.myRankValue)];
  };
  // Below level 28 nobody knows of the races.
  expect(raceAt(27)).toEqual([[], 0, 0]);
  expect(raceAt(30)).toEqual([['巅峰对决·角色等级奖励'], 4, 30]);
});
