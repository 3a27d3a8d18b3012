import { Language } from '#config/Language';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import { BaseItem } from '#ui/BaseItem';
import { showTimeLeft } from '../showTimeLeft';

/** The base of the carnival's panels. */
export abstract class CarnivalPanel extends BaseItem {
  /** Shows the data as they are now. */
  abstract flushinfo(): void;

  /** Counts down to the end, or says that it has come; 0 while the server has not told it. */
  protected showEnd(meter: TimeMeter, endTime: number): void {
    if (!showTimeLeft(meter, endTime) && endTime > 0) meter.SetTime(Language.OpenServer.Over);
  }
}
