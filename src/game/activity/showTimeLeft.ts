import { Language } from '#config/Language';
import { TimeFormatType } from '#config/time/TimeFormat';
import { gameClock } from '#framework/time/gameClock';
import type { TimeMeter } from '#game/widgets/TimeMeter';

/** Counts down the days and hours to an activity's end. False, and nothing counts any more, when it is over. */
export function showTimeLeft(
  meter: TimeMeter,
  endTime: number,
  text = Language.OpenServer.TimeLimit,
): boolean {
  meter.CloseCountDownTime();
  if (endTime <= gameClock.server) return false;
  meter.NoneZero = true;
  meter.StampTime(endTime, TimeFormatType.TYPE_TIME_4, text);
  return true;
}
