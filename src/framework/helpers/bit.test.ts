/*
 * Checks reading single flags from 32-bit and 64-bit words, and turning words into slots and back.
 */
import Long from 'long';
import { expect, test } from 'vitest';
import { bit } from './bit';

test.each([
  [5, [0, 2]],
  [2147483648, [31]],
  [-1, Array.from({ length: 32 }, (_, position) => position)],
  [Long.fromString('9000000000000001', true, 16), [0, 60, 63]],
])('the bits of %s', (word, set) => {
  // Runs past both word sizes on purpose: a plain shift by 32 wraps to 0 and would report bit 0
  // again.
  const positions = Array.from({ length: 70 }, (_, position) => position);
  expect(positions.filter((position) => bit.hasflag(word, position))).toEqual(set);
});

test('slots run from the highest bit to the lowest', () => {
  // 2 ** 31 + 4 + 1, so bits 31, 2 and 0 land in slots 1, 30 and 32.
  const slots = bit.d2b(2147483653);
  expect(slots.flatMap((value, slot) => (value === 1 ? [slot] : []))).toEqual([1, 30, 32]);
  expect(bit.b2d(slots)).toBe(2147483653);
  expect(bit.flag([0, 31])).toBe(2147483649);
});
