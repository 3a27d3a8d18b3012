/*
 * Checks mounts and their harness against the loaded game tables: MountData and BagData are filled
 * as the server's messages would fill them, and the results are read through the functions for
 * lists, costs and red dots. Both stores are shared by all tests and reset before each one. The
 * tables are loaded only once and keep what a test changes in them, and the expected numbers
 * follow from their rows.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { gameClock } from '#framework/time/gameClock';
import { BagData } from '#game/bag/BagData';
import { PB_HarnessData, PB_ItemData, PB_SCMountHarnessInfo } from '#proto';
import { loadTables } from '#server/tables';
import { GetEquipExColor, GetEquipExColorRange } from './harness/harnessLines';
import { GetDetailHarnessInfo, GetEquipRed, GetHarnessList } from './harness/harnessPieces';
import { takeLocks, WashWarning, washCost } from './harness/harnessWash';
import { MountData } from './MountData';
import { GetMountExploreProfit, GetMountExploreRed } from './mountExplore';
import {
  GetMainMountList,
  GetMountDetail,
  GetMountGradeChange,
  GetMountLevelChange,
  GetTotalGrade,
  gains,
} from './mountList';

const data = MountData.Inst();
const hour = 3600;
const helmet = 41105;

const own = (itemId: number, num: number) =>
  BagData.Inst().setItemNum(PB_ItemData.create({ itemId, num: num as never }));

/** Mounts by their level, grade and the hours since their finds were collected. */
function ride(mounts: [level: number, grade: number, hours?: number][], appearanceId = -1): void {
  // A mount's place in the list becomes its id. The collecting time is rounded down so that no
  // less than the given hours have passed; rounded up, 10 hours could count as 9.
  const mountList = mounts.map(([level, grade, hours = 0]) => ({
    level,
    grade,
    lastExploreTime: (Math.floor(gameClock.server) - hours * hour) as never,
  }));
  data.SetSCMountInfo({ mountList, appearanceId, pifuList: [] });
}

beforeAll(loadTables);
beforeEach(() => {
  // Only Date stands still; timers go on as usual.
  vi.useFakeTimers({ toFake: ['Date'] });
  data.onSwitch();
  BagData.Inst().onSwitch();
});

test('the list leaves out what is not on offer and begins with the ridden mount, then the highest grades', () => {
  // Mounts 1, 3 and 4 are not on offer.
  ride([[3, 2], [0, 9], [0, 5], [0, 9], [0, 9], [1, 5]], 0); // biome-ignore format: one line
  expect(GetMainMountList().map(({ id }) => id)).toEqual([0, 2, 5]);
  // 2 + 5 + 5, without the hidden grades of 9. Mounts 2 and 5 share a grade, so the lower level
  // put 2 first.
  expect(GetTotalGrade()).toBe(12);
});

// Level 0 has no row of its own and borrows the cost of level 1. Level 40 has no next row: the
// gain is then all that the level gives, and the step stays closed although the bag holds the
// 1500.
test.each([
  [0, { gain: 300, step: true, cost: 160 }],
  [1, { gain: 300, step: true, cost: 160 }],
  [5, { gain: 300, step: true, cost: 160 }],
  [6, { gain: 300, step: true, cost: 340 }],
  [40, { gain: 12000, step: false, cost: 1500 }],
])('from level %i a mount rises by its row', (level, { gain, step, cost }) => {
  ride([[level, 1]]);
  own(40080, cost);
  const detail = GetMountDetail(0)!;
  expect(gains(GetMountLevelChange(detail))[0]).toEqual({ type: 1, add: gain });
  expect([detail.level_red, detail.levelCost.num]).toEqual([step, cost]);
  own(40080, cost - 1);
  expect(GetMountDetail(0)!.level_red).toBe(false);
});

test('no prize is a fragment of a mount that is not on offer', () => {
  const { hecheng } = Cfg.CfgMountData!;
  ride(hecheng.map(() => [0, 0]));
  const listed = GetMainMountList().map(({ id }) => id);
  const hidden = hecheng.filter(({ mount_id }) => !listed.includes(mount_id));
  const prizes = JSON.stringify([Cfg.CfgDuoBaoData, Cfg.CfgShenMiData, Cfg.CfgGiftData]);
  // The opening quote keeps out longer keys that end in item_id, and the comma keeps out longer
  // ids that begin with the same digits.
  const isPrize = (id: number) => prizes.includes(`"item_id":${id},`);
  expect(hidden).toHaveLength(3);
  expect(hidden.filter(({ hecheng_id }) => isPrize(hecheng_id))).toEqual([]);
  // Shows that the search does find fragments; otherwise the empty result above would prove
  // nothing.
  expect(hecheng.filter(({ hecheng_id }) => isPrize(hecheng_id))).toHaveLength(3);
});

test('a locked mount shows what unlocking gives', () => {
  ride([[0, 0]]);
  expect(GetMountGradeChange(GetMountDetail(0)!)[0]).toEqual({ type: 1, cur_num: 0, next_num: 300 });
  own(55000, 99);
  // At grade 0 the level cannot raise this dot, only the fragments can, and it takes all 100.
  expect(GetMainMountList()[0]!.main_red).toBe(false);
  own(55000, 100);
  expect(GetMainMountList()[0]!.main_red).toBe(true);
});

// Only whole hours count: 9.99 gives 9 × 40 = 360. After 30 hours the cap of 24 holds, 24 × 40 =
// 960.
test.each([
  [0.9, 0, false],
  [9.99, 360, false],
  [10, 400, true],
  [30, 960, true],
])('after %f hours a mount has found %i', (hours, found, isRipe) => {
  ride([[0, 1, hours]]);
  expect(GetMountExploreProfit()).toEqual({ cur_num: 40, cur_pro: found, max_pro: 960 });
  expect(GetMountExploreRed()).toBe(isRipe);
});

// Both ends belong to the range: 20 and 300 have a colour, 19 and 301 have none.
test.each([
  [19, undefined],
  [20, 0],
  [59, 0],
  [60, 1],
  [299, 6],
  [300, 6],
  [301, undefined],
])('a line of %i has its colour', (value, color) => {
  expect(GetEquipExColor(helmet, 6, value)).toBe(color);
});

test('a range spans what can be rolled', () => {
  // This zero stays in the tables for later tests, which use another piece, 41105.
  Cfg.CfgMountData!.harness_add.find(({ harness_id }) => harness_id === 41101)!.rate_1 = 0;
  const [first, second] = GetEquipExColorRange(41101);
  expect([first, second]).toEqual([
    { type: 6, min: 60, min_color: 2, max: 140, max_color: 3 },
    { type: 7, min: 20, min_color: 0, max: 140, max_color: 3 },
  ]);
});

test('harness calls for attention while a slot is empty or its piece was never rolled', () => {
  const piece = (index: number, wearingMark: number, attrVaule: number[], lockFlag = 0) =>
    PB_HarnessData.create({
      index,
      itemId: helmet,
      wearingMark,
      attrNum: attrVaule.length,
      attrType: attrVaule.map(() => 6),
      attrVaule,
      lockFlag,
    });
  const wear = (wearIdx: number[]) => data.SetSCMountHarnessInfo(PB_SCMountHarnessInfo.create({ wearIdx }));
  // Piece 1 would fit the empty slot, but GetHarnessList gives nothing until the worn slots are
  // known. Piece 2 has no row and is left out.
  data.SetSCMountHarnessList({ harnessList: [piece(1, 0, [0]), PB_HarnessData.create({ index: 2 })] });
  expect(GetEquipRed()).toBe(0);
  wear([0, 0, 0, 0]);
  expect([GetEquipRed(), GetHarnessList(0).length]).toEqual([1, 1]);
  data.SetSCMountHarnessOneInfo({ harnessData: piece(1, 1, [0]) });
  wear([1, 0, 0, 0]);
  // The other slots are empty too, but no piece fits them, and the first roll cannot be paid yet.
  expect([GetEquipRed(), GetHarnessList(0).length]).toEqual([0, 0]);
  own(41100, 10);
  expect(GetEquipRed()).toBe(1);

  // The second line is precious; under a lock it is kept, and the rest is dearer.
  data.SetSCMountHarnessOneInfo({ harnessData: piece(1, 1, [30, 250, 0]) });
  const free = GetDetailHarnessInfo(1)!;
  // WashWarning and washCost read the shared marks, not the piece's lockFlag, so the locks must be
  // taken over first.
  takeLocks(free);
  expect([GetEquipRed(), WashWarning(free), washCost(free)?.seq]).toEqual([0, true, 0]);
  // Flag 2 is bit 1, the second line. With 250 locked, the free 30 is only of colour 0, and one
  // lock leads to the price row with seq 1.
  data.SetSCMountHarnessOneInfo({ harnessData: piece(1, 1, [30, 250, 0], 2) });
  const locked = GetDetailHarnessInfo(1)!;
  takeLocks(locked);
  expect([WashWarning(locked), washCost(locked)?.seq]).toEqual([false, 1]);
});
