/*
 * Checks the rules of `Fund` on a small made-up fund, then checks the real tables against each
 * other. The made-up fund reads `flags` and `progress` from this module, so a case sets its state
 * by changing them before it asks the fund anything. Both are shared between cases, which is why
 * each case writes all of them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { ItemAmount } from '#config/tables/cells';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { inscriptionFund } from '#game/inscription/tower/inscriptionFund';
import { guMoFund } from '#game/tower/gumo/guMoFund';
import { summed } from '#server/features/bag';
import { loadTables } from '#server/tables';
import { BoxFundData } from './BoxFundData';
import { Fund } from './Fund';
import { LevelFundData } from './LevelFundData';
import { ScoreFundData } from './ScoreFundData';

const flags = { commonFetchFlag: 0, seniorFetchFlag: 0, phaseBuyFlag: 0 };
let progress = 0;
const item = { item_id: 40001, num: 1 };

const fund = new Fund({
  activity: ACTIVITY_TYPE.GuMoChengJiu,
  // Three rows of phase 1 that need 10, 20 and 30; `seq` is also the bit of the row in both fetch
  // flags.
  rows: () =>
    [0, 1, 2].map((seq) => ({ phase: 1, seq, need: 10 * seq + 10, reward: item, higher_reward: [item] })),
  prices: () => [],
  previews: () => [],
  record: {},
  flags: () => flags,
  progress: () => progress,
  claim() {},
});

beforeEach(() => {
  vi.spyOn(ActivityRandData.Inst(), 'IsACtOpen').mockReturnValue(true);
});

test('rows that are done move to the end; a fund that is claimed whole is over', () => {
  // Bit 1 stands for phase 1, the default phase of a `Fund`.
  const bought = 0b10;
  // In the fifth case only row 1 is claimed on both tracks, so it moves behind 0 and 2, and row 0
  // still lights the dot because it needs just 10. In the sixth, rows 0 and 1 are done and stand
  // newest first after row 2, which needs 30 and is not reached at 20, so the dot is off.
  const cases: [progress: number, common: number, higher: number, phases: number, string, boolean, number][] =
    [
      [5, 0, 0, 0, '012', true, 0],
      [10, 0, 0, 0, '012', true, 1],
      [10, 0b001, 0, 0, '012', true, 0],
      [10, 0b001, 0, bought, '012', true, 1],
      [20, 0b010, 0b010, bought, '021', true, 1],
      [20, 0b011, 0b011, bought, '210', true, 0],
      [30, 0b111, 0b111, bought, '210', false, 0],
    ];
  for (const [reached, common, higher, phases, order, isOpen, red] of cases) {
    progress = reached;
    Object.assign(flags, { commonFetchFlag: common, seniorFetchFlag: higher, phaseBuyFlag: phases });
    const rows = fund.GetRewardData().map(({ seq }) => seq);
    expect([rows.join(''), fund.IsOpen(), fund.AllRed()]).toEqual([order, isOpen, red]);
  }
  vi.spyOn(ActivityRandData.Inst(), 'IsACtOpen').mockReturnValue(false);
  // Unclaimed rows would keep the fund open, so the closed activity alone must bring the expected
  // false and 0.
  Object.assign(flags, { commonFetchFlag: 0 });
  expect([fund.IsOpen(), fund.AllRed()]).toEqual([false, 0]);
});

test('the overview names all that a fund brings', () => {
  loadTables();
  const growth = [LevelFundData.Inst(), BoxFundData.Inst(), ScoreFundData.Inst()];
  const funds = growth.flatMap((data) => data.prices().map(({ phase }) => data.GetFund(phase)));
  // Totals are kept by item id, so the overview need not list items row by row as the fund does.
  const total = (list: readonly ItemAmount[]) =>
    new Map(summed(list).map(({ item_id, num }) => [item_id, num]));
  for (const one of [...funds, guMoFund, inscriptionFund]) {
    const free = one.rows.map(({ reward }) => reward);
    const paid = one.rows.flatMap(({ higher_reward }) => higher_reward);
    const shown = [1, 2].map((kind) => total(one.GetRewardPreviewShowData(kind)));
    expect(shown).toEqual([total(free), total(paid)]);
  }
});
