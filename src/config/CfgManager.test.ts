/*
 * Tests how CfgManager counts, repeats and completes its loads, with resources.load replaced by a
 * queue. Init fills the queue, `answer` empties it with successes or failures, and advancing the
 * clock brings failed loads back into it. Each test starts with an empty queue, a reset clock and
 * a destroyed manager.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type AssetCallback, resources } from '#platform/assets/Resources';
import { clock } from '#platform/clock';
import { CfgManager, cfgHooks } from './CfgManager';
import { Cfg, catalogue } from './tables/index';

/**
 * An object that is no array, which is what the manager accepts as a loaded table.
 */
const TABLE = { other: [] };

/** Holds every load back until the test answers it. */
const asked: { path: string; done: AssetCallback<object> }[] = [];

function answer(isMissing: (path: string) => boolean = () => false): void {
  // splice empties the queue before the first callback runs, so a load asked for during the
  // answers waits for the next call.
  for (const { path, done } of asked.splice(0)) {
    if (isMissing(path)) done(new Error('no such file'), null);
    else done(null, TABLE);
  }
}

beforeEach(() => {
  asked.length = 0;
  clock.reset();
  CfgManager.Destroy();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(resources, 'load').mockImplementation((path, _, done) => {
    asked.push({ path, done: done as AssetCallback<object> });
  });
});

test('completes once, with the last of all loads, and runs the callback saved last', () => {
  const manager = CfgManager.Inst();
  const [first, second, complete] = [vi.fn(), vi.fn(), vi.fn()];
  cfgHooks.complete = complete;
  manager.Init();
  expect(asked.map(({ path }) => path)).toEqual(catalogue.map(({ path }) => path));
  expect(manager.IsLoadComplete(first)).toBe(false);
  expect(manager.IsLoadComplete(second)).toBe(false);
  const late = asked.pop()!;
  answer();
  expect(manager.checkLoadComplete()).toBe(false);
  late.done(null, TABLE);
  // The second callback took the place of the first, which therefore never runs.
  expect([first, second, complete].map((callback) => callback.mock.calls.length)).toEqual([0, 1, 1]);
  expect(manager.IsLoadComplete(first)).toBe(true);
  expect(catalogue.every(({ table }) => table === null || Cfg[table] !== null)).toBe(true);
});

test('asks again only for what failed, then asks the player', () => {
  const manager = CfgManager.Inst();
  const questions: (() => void)[] = [];
  cfgHooks.askRetry = (retry) => questions.push(retry);
  manager.Init();
  const isMissing = (path: string) => /\/(pet|arena)_auto/.test(path);
  answer(isMissing);
  // The pauses of 500, 1500 and 4000 ms are over within these ten seconds, so all repeats have
  // failed by the end. At most two loads may wait, as tables that arrived are not asked for again.
  for (let second = 0; second < 10; second++) {
    clock.advance(1000);
    expect(asked.length).toBeLessThanOrEqual(2);
    answer(isMissing);
  }
  // Two tables are missing, but the second only joins the list of the open question.
  expect(questions).toHaveLength(1);
  expect(manager.checkLoadComplete()).toBe(false);
  // Asks for both at once, without a pause.
  questions[0]!();
  expect(asked.map(({ path }) => path).sort()).toEqual(['config/arena_auto', 'config/pet_auto']);
  answer();
  expect(manager.checkLoadComplete()).toBe(true);
});

test('a table whose hook throws still counts', () => {
  const manager = CfgManager.Inst();
  cfgHooks.arrived.CfgEscortData = () => {
    throw new Error('no help sheet');
  };
  manager.Init();
  answer();
  expect(manager.checkLoadComplete()).toBe(true);
});
