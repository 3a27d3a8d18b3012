import { TimeType } from '#framework/enums/TimeType';
import { Format } from '#framework/helpers/Format';
import { gameClock } from '#framework/time/gameClock';
import { UiTimeMeter } from '../texts/shared';

/** A duration in whole units. */
export interface TimeParts {
  day: number;
  hour: number;
  minute: number;
  second: number;
}

export interface DateParts extends TimeParts {
  year: number;
  /** 1 to 12. */
  month: number;
}

const { TIME_MINUTE_SECOND_NUM, TIME_HOUR_SECOND_NUM, TIME_DAY_SECOND_NUM } = TimeType;

/** Splits and words durations and times. Times are seconds since 1970, dates are the device's. */
export const TimeHelper = {
  FormatDHMS(seconds: number): TimeParts {
    return {
      day: Math.floor(seconds / TIME_DAY_SECOND_NUM),
      hour: Math.floor(seconds / TIME_HOUR_SECOND_NUM) % 24,
      minute: Math.floor(seconds / TIME_MINUTE_SECOND_NUM) % 60,
      second: Math.floor(seconds) % 60,
    };
  },

  /** All parts are 0 without a time. */
  FormatUnixTimeDate(time?: number): DateParts {
    if (time === undefined || !(time > 0)) {
      return { year: 0, month: 0, day: 0, hour: 0, minute: 0, second: 0 };
    }
    const date = new Date(time * 1000);
    return {
      year: date.getFullYear(),
      month: date.getMonth() + 1,
      day: date.getDate(),
      hour: date.getHours(),
      minute: date.getMinutes(),
      second: date.getSeconds(),
    };
  },

  TimeformatYMDHMS(time: number): string {
    const { year, month, day, hour, minute, second } = TimeHelper.FormatUnixTimeDate(time);
    return Format('{0}-{1:D2}-{2:D2} {3:D2}:{4:D2}:{5:D2}', year, month, day, hour, minute, second);
  },

  /** How long ago the time was on the server's clock, in its largest unit; "0" under a second and in the future. */
  Ago(time: number): string {
    const parts = TimeHelper.FormatDHMS(Math.max(0, gameClock.server - time));
    const values = [parts.day, parts.hour, parts.minute, parts.second];
    const unit = values.findIndex((value) => value > 0);
    return unit < 0 ? '0' : `${values[unit]}${UiTimeMeter.TimeAgo[unit]}`;
  },

  /** Hours, minutes and seconds; whole days are not shown. */
  TimeformatDHMS(seconds: number): string {
    const { hour, minute, second } = TimeHelper.FormatDHMS(seconds);
    return Format(UiTimeMeter.TimeStr1, hour, minute, second);
  },

  /** The number of days from `from` to `to`, counting both; at least 1. */
  GetDataDayNum(to: number, from: number): number {
    // Rounded, since a day with a clock change is an hour off.
    return Math.max(1, Math.round((midnight(to) - midnight(from)) / TIME_DAY_SECOND_NUM) + 1);
  },
};

function midnight(time: number): number {
  return new Date(time * 1000).setHours(0, 0, 0, 0) / 1000;
}
