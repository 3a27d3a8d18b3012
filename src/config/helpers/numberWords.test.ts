import { expect, test } from 'vitest';
import { GetDaXie, NumToWrord } from './numberWords';

test.each([
  [0, '零'],
  [10, '十'],
  [12.7, '十二'],
  [20, '二十'],
  [101, '一百零一'],
  [110, '一百一十'],
  [1000, '一千'],
  [1010, '一千零一十'],
  [10100, '一万零一百'],
  [99999, '九万九千九百九十九'],
  [100000, ''],
  [-3, '负三'],
  [-100000, ''],
])('%d is said %s', (value, words) => {
  expect(NumToWrord(value)).toBe(words);
});

test.each([
  [undefined, '一'],
  [0, '零'],
  [10, '十'],
  [11, '十一'],
  [20, '二十'],
  [21, '二十一'],
  [100, '一百'],
  [105, '一百零五'],
  [110, '一百一十'],
  [999, '九百九十九'],
])('%s is counted %s', (value, words) => {
  expect(GetDaXie(value)).toBe(words);
});
