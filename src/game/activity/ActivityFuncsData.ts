import type { LevelBand } from '#config/tables/cells';

/** A row that counts for a band of role levels, in either of the two ways in which tables name it. */
interface BandRow extends Partial<LevelBand> {
  level_min?: number;
  level_max?: number;
}

export const ActivityFuncsData = {
  /** The rows whose band holds the level, in their order. A band that ends at 0 has no upper end. */
  GetLevelCfg: <Row extends BandRow>(rows: readonly Row[], level: number): Row[] =>
    rows.filter(({ start_level, level_min = 0, end_level, level_max = 0 }) => {
      const last = end_level || level_max;
      return level >= (start_level || level_min) && (last === 0 || level <= last);
    }),
};
