import { Language } from '#config/Language';
import { TimeFormatType } from '#config/time/TimeFormat';
import { gameClock } from '#framework/time/gameClock';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import { BaseItem } from '#ui/BaseItem';

/** The base of the carnival's panels. */
export abstract class CarnivalPanel extends BaseItem {
  /** Shows the data as they are now. */
  abstract flushinfo(): void;

  /** Counts down to the end; once it is over the last value stays. */
  protected showTimeLeft(meter: TimeMeter, endTime: number): void {
    meter.CloseCountDownTime();
    if (endTime <= gameClock.server) return;
    meter.NoneZero = true;
    meter.StampTime(endTime, TimeFormatType.TYPE_TIME_4, Language.OpenServer.TimeLimit);
  }
}
