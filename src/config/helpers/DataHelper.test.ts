import Long from 'long';
import { expect, test } from 'vitest';
import { DataHelper } from './DataHelper';

test.each([
  [9999, undefined, '9999'],
  [10000, undefined, '1万'],
  [12345, undefined, '1.23万'],
  [99999999, undefined, '10000万'],
  [100000000, undefined, '1亿'],
  [123456789, undefined, '1.23亿'],
  [50000, true, '50000'],
  [200000000, true, '2亿'],
  [-50000, undefined, '-50000'],
])('%d is written short as %s', (amount, keepSmall, text) => {
  expect(DataHelper.ConverMoney(amount, keepSmall)).toBe(text);
});

test('message bytes become texts and back, emoji included', () => {
  expect(DataHelper.BytesToString(DataHelper.StringToByte('勇者🗡'))).toBe('勇者🗡');
  expect(['文字', new Uint8Array(), undefined].map(DataHelper.BytesToString)).toEqual(['文字', '', '']);
});

test('role ids tell servers and robots apart', () => {
  expect(DataHelper.Uid2ServerId(65536 * 7 + 12)).toBe(7);
  expect([65535, 65536].map(DataHelper.IsRobot)).toEqual([true, false]);
});

test('bits are listed from the lowest, of 64-bit words too', () => {
  expect([0, 6].map(DataHelper.ToBinary)).toEqual([[0], [0, 1, 1]]);
  expect(DataHelper.ToBinary(Long.fromString('8000000000000000', true, 16)).lastIndexOf(1)).toBe(63);
});
