/*
 * Checks flags and JSON values on top of a storage in memory, including one that refuses to write.
 * Every test gets a new storage, but the maps inside the helpers live as long as their modules. A
 * key used in one test may therefore still be remembered in the next, so the tests use different
 * keys.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type Environment, useEnvironment } from '#platform/env/Environment';
import { MemoryStorage } from '#tests/fixtures/MemoryStorage';
import { LocalStorageHelper } from './LocalStorageHelper';
import { UtilHelper } from './UtilHelper';

let storage = new MemoryStorage();

beforeEach(() => {
  storage = new MemoryStorage();
  useEnvironment({ storage } as unknown as Environment);
});

test('flags are read with nothing or 0 and written with anything else', () => {
  const { PrefsInt } = LocalStorageHelper;
  expect(PrefsInt('flag')).toBe(0);
  PrefsInt('flag', -1);
  expect(storage.get('flag')).toBe('-1');
  // 0, null and nothing all read, so the stored -1 survives the first two calls.
  expect([PrefsInt('flag', 0), PrefsInt('flag', null), PrefsInt('flag')]).toEqual([-1, -1, -1]);
  storage.set('flag', 'no number');
  expect(PrefsInt('flag')).toBe(0);
});

test('values are JSON, kept for the run, and never emptied', () => {
  storage.set('other', 'not JSON');
  expect([UtilHelper.getLocalValue('other'), storage.get('other')]).toEqual(['', 'not JSON']);
  UtilHelper.setLocalGameValue('sound', 1);
  // There was no record to change, so nothing was written.
  expect(storage.get('GameValue')).toBeNull();
  UtilHelper.setLocalValue('GameValue', { sound: 1 });
  // Ignored as an empty value; the record must still be there for the next line to extend.
  UtilHelper.setLocalValue('GameValue', '');
  UtilHelper.setLocalGameValue('music', 2);
  expect(JSON.parse(storage.get('GameValue')!)).toEqual({ sound: 1, music: 2 });
  expect(UtilHelper.getLocalGameValue('sound')).toBe(1);
});

test('a full storage keeps values for the run', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  storage.set('full', '1');
  const refuse = vi.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('quota');
  });
  LocalStorageHelper.PrefsInt('full', 2);
  // The storage still holds 1; the refused 2 is kept in memory and wins.
  expect(LocalStorageHelper.PrefsInt('full')).toBe(2);
  refuse.mockRestore();
  LocalStorageHelper.PrefsInt('full', 3);
  // A write that succeeds drops the kept 2, so both sides agree again.
  expect([storage.get('full'), LocalStorageHelper.PrefsInt('full')]).toEqual(['3', 3]);
});
