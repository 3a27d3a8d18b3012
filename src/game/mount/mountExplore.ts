import { TimeType } from '#framework/enums/TimeType';
import { gameClock } from '#framework/time/gameClock';
import { MountData } from './MountData';
import { gradeRow } from './mountList';

/** A mount brings home what it finds in so many hours at most. */
export const mostHours = 24;
/** From so many hours on it is worth a look. */
const ripeHours = 10;

/** Whole hours since a mount's finds were collected. */
export function exploredHours(since: number, now: number): number {
  return Math.max(0, Math.floor((now - since) / TimeType.TIME_HOUR_SECOND_NUM));
}

/** All mounts together. */
export interface ExploreProfit {
  /** An hour. */
  cur_num: number;
  /** What can be collected now, and what it may grow to. */
  cur_pro: number;
  max_pro: number;
}

export function GetMountExploreProfit(): ExploreProfit {
  const profit = { cur_num: 0, cur_pro: 0, max_pro: 0 };
  for (const [id, { grade, lastExploreTime }] of MountData.Inst().mount_info.entries()) {
    const perHour = gradeRow(id, grade)?.explore_item_num ?? 0;
    const hours = Math.min(mostHours, exploredHours(lastExploreTime, gameClock.server));
    profit.cur_num += perHour;
    profit.cur_pro += perHour * hours;
    profit.max_pro += perHour * mostHours;
  }
  return profit;
}

export function GetMountExploreRed(): boolean {
  return MountData.Inst().mount_info.some(
    ({ lastExploreTime }) =>
      lastExploreTime > 0 && exploredHours(lastExploreTime, gameClock.server) >= ripeHours,
  );
}
