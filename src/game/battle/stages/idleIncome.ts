import { Cfg } from '#config/tables/index';
import type { MaoXianClearanceRow } from '#config/tables/stages';
import { TimeType } from '#framework/enums/TimeType';

const noPrice = -1;

/** The stage of a level; beyond the last one it is the last. */
export function stageRow(level: number): MaoXianClearanceRow | undefined {
  const rows = Cfg.CfgMaoXianData?.clearance ?? [];
  return rows[Math.min(level, rows.length) - 1];
}

/** Seconds after which no more idle boxes come. */
export function idleCap(): number {
  return (Cfg.CfgMaoXianData?.other[0]?.max_time ?? 0) * TimeType.TIME_HOUR_SECOND_NUM;
}

/** Boxes a day, with a bonus in percent. */
export function dailyBoxes({ now_box }: MaoXianClearanceRow, bonus: number): number {
  return Math.ceil((now_box * (100 + bonus)) / 100);
}

/** The seconds that count since the last collection. */
export function idleSeconds(lastFetchTime: number, now: number): number {
  return Math.max(0, Math.min(idleCap(), Math.floor(now) - lastFetchTime));
}

/** The boxes that have come together in so many seconds. */
export function idleBoxes(row: MaoXianClearanceRow, bonus: number, seconds: number): number {
  return Math.floor((seconds * dailyBoxes(row, bonus)) / TimeType.TIME_DAY_SECOND_NUM);
}

/** Diamonds for the day's next quick collection; -1 when there is none left. */
export function quickPrice({ quick_expend }: MaoXianClearanceRow, used: number): number {
  return Number(quick_expend.split('|')[used] ?? noPrice);
}
