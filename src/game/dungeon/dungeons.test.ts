/*
 * Checks the rules of the chief stages, the attribute bosses and the wheel's light path against
 * the loaded tables. The data objects are singletons shared by the tests, so the chiefs are reset
 * before each one. The tell helper feeds them stage records as a server message would.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { hooks } from '#framework/hooks';
import { PB_CSLingZhuData, PB_SCLingZhuInfo, PB_SCShuXingBossInfo } from '#proto';
import { loadTables } from '#server/tables';
import { ShuXingBossData } from './boss/ShuXingBossData';
import { DungeonData } from './chief/DungeonData';
import { drawPath } from './wheel/drawPath';

const chiefs = DungeonData.Inst();
const bosses = ShuXingBossData.Inst();

/** Stages as a message tells them: the stage, its highest passed level, today's sweeps. */
const tell = (...stages: [stage: number, passLevel: number, sweepCount: number][]) =>
  chiefs.SetSCLingZhuInfo(
    PB_SCLingZhuInfo.create({
      lingzhuList: stages.map(([stage, passLevel, sweepCount]) =>
        PB_CSLingZhuData.create({ stage, passLevel, sweepCount }),
      ),
    }),
  );

beforeAll(loadTables);
beforeEach(() => {
  // Level 100 keeps the role level from closing anything, so that a test has to lower it to see
  // that rule.
  vi.spyOn(hooks, 'roleLevel').mockReturnValue(100);
  chiefs.onSwitch();
});
afterEach(() => vi.restoreAllMocks());

test('the one-key sweep takes what is free or, when nothing is, all that is left', () => {
  // This is the row of the shared table itself, so the prices written below stay in place after
  // the test.
  const row = chiefs.GetItem(1, 2)!;
  const prices = { saodang_price_0: 0, saodang_price_1: 1000, saodang_price_2: 1000 };
  Object.assign(row, prices, { saodang_price_3: 2000, saodang_price_4: 2000 });
  // With one sweep done, the four left cost 1000 + 1000 + 2000 + 2000 = 6000. With none done, the
  // first is free and the next is not, so the offer stops at one. Without a passed level there is
  // no row to sweep.
  const cases: [passLevel: number, done: number, count: number, cost: number, left: number][] = [
    [0, 0, 0, 0, 0],
    [2, 0, 1, 0, 5],
    [2, 1, 4, 6000, 4],
    [2, 5, 0, 0, 0],
  ];
  for (const [passLevel, done, count, cost_num, last_time] of cases) {
    // Stage 2 is sent along because a message with a single entry is ignored for a stage that is
    // not known yet.
    tell([1, passLevel, done], [2, 0, 0]);
    const offer = chiefs.GetChiefQuickMop(1);
    expect(offer).toMatchObject({ count, cost_num, last_time, is_free: cost_num === 0 });
    expect(offer.item_list).toEqual(
      count === 0 ? [] : row.saodang.map(({ item_id, num }) => ({ item_id, num: num * count })),
    );
    // Among these cases only the one with count 1 is free, so the dot is expected just there.
    expect(chiefs.GetSweepRemindNum(1)).toBe(Number(count === 1));
  }
  // With each price at 0 there is no paid sweep to stop at, so all 5 - 2 = 3 are offered at once.
  for (const price of Object.keys(prices)) Object.assign(row, { [price]: 0 });
  Object.assign(row, { saodang_price_3: 0, saodang_price_4: 0 });
  tell([1, 2, 2], [2, 0, 0]);
  expect(chiefs.GetChiefQuickMop(1)).toMatchObject({ count: 3, cost_num: 0 });
});

test('only the next level can be fought, only the last one swept', () => {
  // A level that can be fought is named first, then the sweep, so a passed level reads as passed
  // only when it offers none.
  const stand = () =>
    chiefs
      .GetChiefDungeonList(1)
      .slice(0, 4)
      .map(({ is_complete, show_saodang, is_canchallenge }) =>
        is_canchallenge ? 'fight' : show_saodang ? 'sweep' : is_complete ? 'passed' : 'closed',
      );
  // Before any message the passed level is unknown, which is not the same as 0: even level 1 stays
  // closed.
  expect(stand()).toEqual(['closed', 'closed', 'closed', 'closed']);
  tell([1, 2, 0]);
  expect(chiefs.GetSCLingZhuInfo(1)).toBeUndefined();
  tell([1, 2, 0], [2, 0, 0]);
  expect([stand(), chiefs.GetChiefSelectDungeon(1)]).toEqual([['passed', 'sweep', 'fight', 'closed'], 1]);
  // Now that the stage is known, a single entry is accepted. All five sweeps are used, so the
  // selection moves from place 1 to the next fight at place 2.
  tell([1, 2, 5]);
  expect([stand(), chiefs.GetChiefSelectDungeon(1)]).toEqual([['passed', 'passed', 'fight', 'closed'], 2]);
  // Role level 19 is too low for the third level and for the first level of stage 2, which leaves
  // one tab.
  vi.mocked(hooks.roleLevel).mockReturnValue(19);
  expect([stand()[2], chiefs.GetTabList().length]).toEqual(['closed', 1]);
});

test('each boss type stands at its next level, and at its last one in the end', () => {
  // Type 0 has passed level 2 and stands at 3, type 1 stays at its last level 6, and types missing
  // from the message start at 1.
  bosses.SetShuXingBossInfo(PB_SCShuXingBossInfo.create({ bossLevel: [2, 6], finishTimes: 6 }));
  expect(bosses.GetBossList().map(({ boss_type, level }) => [boss_type, level])).toEqual([
    [0, 3],
    [1, 6],
    ...[2, 3, 4, 5].map((type) => [type, 1]),
  ]);
  expect([bosses.GetLeftTimes(), Cfg.CfgShuXingBoss!.other[0]!.times]).toEqual([0, 6]);
});

// A draw without any won cell still has to give a path that ends on a cell.
test.each([
  { won: [5], isSingle: true, length: 256, end: 5 },
  { won: [1, 3, 6], isSingle: false, length: 208, end: 6 },
  { won: [], isSingle: true, length: 160, end: 7 },
])('a draw of the prizes $won ends on cell $end', ({ won, isSingle, length, end }) => {
  const path = drawPath(won, isSingle);
  expect([path.length, path.at(-1)]).toEqual([length, end]);
});
