import { Format } from '#framework/helpers/Format';
import { UiTimeMeter } from '../texts/shared';
import { TimeHelper } from './TimeHelper';

/** How a count-down shows its time. */
export enum TimeFormatType {
  /** Hours, days included, to seconds, with colons. */
  TYPE_TIME_0 = 0,
  /** The same with units. */
  TYPE_TIME_1 = 1,
  /** Seconds as a plain number, whole days left out. */
  TYPE_TIME_2 = 2,
  /** Days to minutes. */
  TYPE_TIME_3 = 3,
  /** Days and hours. */
  TYPE_TIME_4 = 4,
  /** Hours and minutes, or minutes and seconds in the last minute. */
  TYPE_TIME_5 = 5,
  /** Minutes and seconds, with a colon. */
  TYPE_TIME_6 = 6,
}

/** The words for a number of seconds; `isPadded` writes single digits with a 0 in front. */
export function timeText(seconds: number, type: TimeFormatType, isPadded = true): string {
  const parts = TimeHelper.FormatDHMS(Math.max(0, seconds));
  const padded = (value: number) => (isPadded ? String(value).padStart(2, '0') : String(value));
  const hours = padded(parts.day * 24 + parts.hour);
  const minutes = padded(parts.minute);
  const secs = padded(parts.second);
  switch (type) {
    case TimeFormatType.TYPE_TIME_0:
      return Format(UiTimeMeter.TimeStr2, hours, minutes, secs);
    case TimeFormatType.TYPE_TIME_1:
      return Format(UiTimeMeter.TimeStr3, hours, minutes, secs);
    case TimeFormatType.TYPE_TIME_2:
      return String(parts.hour * 3600 + parts.minute * 60 + parts.second);
    case TimeFormatType.TYPE_TIME_3:
      return Format(UiTimeMeter.TimeStr4, parts.day, padded(parts.hour), minutes);
    case TimeFormatType.TYPE_TIME_4:
      return Format(UiTimeMeter.TimeStr5, parts.day, padded(parts.hour || 1));
    case TimeFormatType.TYPE_TIME_5:
      return seconds >= 60
        ? Format(UiTimeMeter.TimeStr7, hours, minutes)
        : Format(UiTimeMeter.TimeStr8, minutes, secs);
    case TimeFormatType.TYPE_TIME_6:
      return Format(UiTimeMeter.TimeStr9, minutes, secs);
    default:
      return '';
  }
}

/** Puts a time into a label's text: at its "{0}", or behind a text without one. */
export function putTime(time: string, text: string | undefined): string {
  if (!text) return time;
  const filled = Format(text, time);
  return filled === text ? text + time : filled;
}
