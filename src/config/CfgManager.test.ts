import { beforeEach, expect, test, vi } from 'vitest';
import { clock } from '#platform/clock';
import { type Environment, useEnvironment } from '#platform/env/Environment';
import { CfgManager, cfgHooks } from './CfgManager';
import { Cfg, catalogue } from './tables/index';

/** Holds every request back until the test answers it. */
const asked: { path: string; answer: (text: string | undefined) => void }[] = [];

function answer(textOf: (path: string) => string | undefined): void {
  for (const { path, answer } of asked.splice(0)) answer(textOf(path));
}

const missing = (name: string) => (path: string) => (path.includes(name) ? undefined : '{"other": []}');

beforeEach(() => {
  asked.length = 0;
  clock.reset();
  CfgManager.Destroy();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  useEnvironment({
    readText: (path: string, done: (text: string | undefined) => void) => asked.push({ path, answer: done }),
  } as unknown as Environment);
});

test('completes once, with the last of all loads, and runs the callback saved last', () => {
  const manager = CfgManager.Inst();
  const [first, second, complete] = [vi.fn(), vi.fn(), vi.fn()];
  cfgHooks.complete = complete;
  manager.Init();
  expect(asked).toHaveLength(121);
  expect(manager.IsLoadComplete(first)).toBe(false);
  expect(manager.IsLoadComplete(second)).toBe(false);
  const late = asked.pop()!;
  answer(missing('-'));
  expect(manager.checkLoadComplete()).toBe(false);
  late.answer('{"other": []}');
  expect([first, second, complete].map((callback) => callback.mock.calls.length)).toEqual([0, 1, 1]);
  expect(manager.IsLoadComplete(first)).toBe(true);
  expect(catalogue.every(({ table }) => table === null || Cfg[table] !== null)).toBe(true);
});

test('asks again only for what failed, then asks the player', () => {
  const manager = CfgManager.Inst();
  let retry = () => {};
  const askRetry = vi.fn((again: () => void) => {
    retry = again;
  });
  cfgHooks.askRetry = askRetry;
  manager.Init();
  const broken = (path: string) => (path.includes('pet_auto') ? '{"pet": [' : missing('arena_auto')(path));
  answer(broken);
  for (let second = 0; second < 10; second++) {
    clock.advance(1000);
    expect(asked.length).toBeLessThanOrEqual(3);
    answer(broken);
  }
  expect(askRetry).toHaveBeenCalledTimes(1);
  expect(manager.checkLoadComplete()).toBe(false);
  retry();
  expect(asked.map(({ path }) => path).sort()).toEqual([
    'config/arena_auto.json',
    'config/df_arena_auto.json',
    'config/pet_auto.json',
  ]);
  answer(missing('-'));
  expect(manager.checkLoadComplete()).toBe(true);
});

test('a table whose hook throws still counts', () => {
  const manager = CfgManager.Inst();
  cfgHooks.arrived.CfgEscortData = () => {
    throw new Error('no help sheet');
  };
  manager.Init();
  answer(missing('-'));
  expect(manager.checkLoadComplete()).toBe(true);
});
