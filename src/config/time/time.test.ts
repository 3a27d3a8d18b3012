/*
 * Checks the wording of durations, elapsed times and dates, and the counting of days. Dates are
 * built from local parts, so the expected texts hold in whatever time zone the tests run.
 */
import { expect, test } from 'vitest';
import { gameClock } from '#framework/time/gameClock';
import { putTime, TimeFormatType, timeText } from './TimeFormat';
import { TimeHelper } from './TimeHelper';

const DAY = 86_400;
const HOUR = 3600;

// Two days in format 4 read 2天01时, because an hour part of 0 is replaced by 1. Negative input is
// raised to 0, and 65.9 seconds lose their fraction.
test.each<[seconds: number, type: TimeFormatType, text: string, isPadded?: boolean]>([
  [DAY + 2 * HOUR + 65, TimeFormatType.TYPE_TIME_0, '26:01:05'],
  [DAY + 2 * HOUR + 65, TimeFormatType.TYPE_TIME_0, '26:1:5', false],
  [-3, TimeFormatType.TYPE_TIME_0, '00:00:00'],
  [2 * HOUR + 65.9, TimeFormatType.TYPE_TIME_1, '02时01分05秒'],
  [DAY + 5, TimeFormatType.TYPE_TIME_2, '5'],
  [DAY + 5 * 60, TimeFormatType.TYPE_TIME_3, '1天00时05分'],
  [2 * DAY, TimeFormatType.TYPE_TIME_4, '2天01时'],
  [DAY + 2 * HOUR + 60, TimeFormatType.TYPE_TIME_5, '26时01分'],
  [2 * HOUR + 30, TimeFormatType.TYPE_TIME_5, '02时00分'],
  [30, TimeFormatType.TYPE_TIME_5, '00分30秒'],
  [2 * HOUR + 65, TimeFormatType.TYPE_TIME_6, '01:05'],
])('%d s in format %d is %s', (seconds, type, text, isPadded) => {
  // A row without `isPadded` passes undefined, which selects the default of true.
  expect(timeText(seconds, type, isPadded)).toBe(text);
});

test('puts the time into a text, or behind one without a place for it', () => {
  expect(putTime('5', '剩余{0}秒')).toBe('剩余5秒');
  expect(putTime('5', '剩余')).toBe('剩余5');
  expect(putTime('5', undefined)).toBe('5');
});

test.each([
  [2 * DAY + 5 * HOUR, '2天'],
  [30.5, '30秒'],
  [90, '1分钟'],
  [0.5, '0'],
  [-100, '0'],
])('%d s ago is %s', (seconds, text) => {
  expect(TimeHelper.Ago(gameClock.server - seconds)).toBe(text);
});

test('words dates of the device', () => {
  // Months count from 0 in the `Date` constructor, so 1 is February.
  const time = new Date(2024, 1, 3, 4, 5, 6).getTime() / 1000;
  expect(TimeHelper.TimeformatYMDHMS(time)).toBe('2024-02-03 04:05:06');
  expect(TimeHelper.TimeformatDHMS(DAY + HOUR + 1)).toBe('01:00:01');
  expect(TimeHelper.FormatUnixTimeDate(0).year).toBe(0);
});

test('counts days by midnights, both ends included', () => {
  const at = (day: number, hour: number) => new Date(2024, 0, day, hour).getTime() / 1000;
  // Only two hours apart, but one midnight lies between them: 1 + 1 = 2.
  expect(TimeHelper.GetDataDayNum(at(2, 1), at(1, 23))).toBe(2);
  expect(TimeHelper.GetDataDayNum(at(1, 23), at(1, 1))).toBe(1);
  // The end lies four days before the start, giving -4 + 1 = -3, which is raised to 1.
  expect(TimeHelper.GetDataDayNum(at(1, 1), at(5, 1))).toBe(1);
});
