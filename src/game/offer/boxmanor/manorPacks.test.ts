/*
 * Checks against the real tables which four packs a level and day give, including level 0 read as
 * 1 and day 10 as 3.
 */
import { beforeAll, expect, test } from 'vitest';
import { loadTables } from '#server/tables';
import { manorPacks } from './manorPacks';

beforeAll(loadTables);

test.each([
  ['an unknown level counts as the first', 0, 1, 0],
  ['another day', 30, 2, 4],
  ['the third day', 30, 3, 8],
  ['all days after it', 30, 10, 8],
  ['another band', 100, 3, 20],
])('packs of the manor: %s', (_what, level, day, first) => {
  expect(manorPacks(level, day).map(({ seq }) => seq)).toEqual([first, first + 1, first + 2, first + 3]);
});
