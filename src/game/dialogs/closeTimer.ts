import { Common } from '#config/texts/shared';
import { TimeFormatType } from '#config/time/TimeFormat';
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';
import type { TimeMeter } from '#game/widgets/TimeMeter';

const secondsOnShow = 6;

/** Windows that celebrate a gain go away by themselves: counts down and then closes. */
export function startCloseTimer(meter: TimeMeter, close: () => void): void {
  meter.SetCallBack(close);
  meter.TotalTime(secondsOnShow, TimeFormatType.TYPE_TIME_2, ColorStr(Common.CloseTip, COLORSTR.Yellow1));
}
