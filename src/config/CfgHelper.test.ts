/*
 * Checks both ways of indexing on three rows, two of which share a key.
 */
import { expect, test } from 'vitest';
import { CfgHelper } from './CfgHelper';

test('an index keeps the last row of a key, or all of them in table order', () => {
  const rows = [
    { part: 3, level: 1, name: 'a' },
    { part: 3, level: 2, name: 'b' },
    { part: 3, level: 1, name: 'c' },
  ];
  // Rows 0 and 2 both give "3-1", so the later one stays.
  expect(CfgHelper.reSetdatas(rows, ['part', 'level'])).toEqual({ '3-1': rows[2], '3-2': rows[1] });
  expect(CfgHelper.reSetdatas(rows, ['part'], true)[3]).toEqual(rows);
});
