/*
 * Follows the list of gifts and their red dots through three states: no counts yet, counts
 * present, and counts cleared again.
 */
import { expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { ShouQActData } from './ShouQActData';

const data = ShouQActData.Inst();
const gift = (type: number, limit_type = 1) => ({
  type,
  title: '',
  show: '',
  is_open: 1,
  reward: [],
  limit_convert_count: 3,
  limit_type,
});

test('what is on offer, and what can be taken', () => {
  Cfg.CfgLingFuliData = { gift_configure: [gift(0), gift(1), gift(2), gift(3, 3)], other: [] };
  expect(data.GetShouQActList()).toEqual([]);
  // Type 1 was taken 3 of 3 times and drops out; type 2 was done twice and taken once, so its dot
  // shows.
  data.SetRaQQActGift({ fetchCount: [3, 3, 1, 9], operCount: [5, 5, 2, 10] });
  // The gift for sharing stays, and so does one without a limit.
  expect(data.GetShouQActList().map(({ type }) => [type, data.GetRemind(type)])).toEqual([
    [0, 0],
    [2, 1],
    [3, 0],
  ]);
  data.onSwitch();
  expect(data.GetAllRemind()).toBe(0);
});
