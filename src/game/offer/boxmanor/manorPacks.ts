import { Cfg } from '#config/tables/index';
import type { BoxManorRow } from '#config/tables/offers';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';

/** From then on the packs stay the same. */
const lastDay = 3;

/** The packs of a level on a day of the activity. */
export function manorPacks(level: number, day: number): BoxManorRow[] {
  const today = Math.min(day, lastDay);
  const rows = Cfg.CfgBoxManorData?.reward ?? [];
  return ActivityFuncsData.GetLevelCfg(rows, level || 1).filter((row) => row.refresh_every_day === today);
}
