import { Language } from '#config/Language';
import { TimeHelper } from '#config/time/TimeHelper';
import { Format } from '#framework/helpers/Format';

/** How long ago something happened, in the calendar's terms; from last month on its day. */
export function sinceText(time: number, now: number): string {
  const { DateDesc, DayDesc, HourDesc, MinuDesc } = Language.Territory;
  const then = TimeHelper.FormatUnixTimeDate(time);
  const today = TimeHelper.FormatUnixTimeDate(now);
  if (then.year !== today.year || then.month !== today.month) return Format(DateDesc, then.month, then.day);
  if (then.day !== today.day) return Format(DayDesc, today.day - then.day);
  if (then.hour !== today.hour) return Format(HourDesc, today.hour - then.hour);
  return Format(MinuDesc, Math.max(0, today.minute - then.minute));
}
