import type { FundGiftConfigureRow } from '#config/tables/activities';
import type { ScoreFundRow } from '#config/tables/offers';
import type { FundRow } from './Fund';

/** The rows of a fund's table as funds read them; they open with a level or with the power. */
export function fundRows(rows: readonly (FundGiftConfigureRow | ScoreFundRow)[] = []): FundRow[] {
  return rows.map((row) => ({
    phase: row.phase,
    seq: row.seq,
    need: 'level' in row ? row.level : row.score,
    reward: row.ordinary_item,
    higher_reward: row.senior_item,
  }));
}
