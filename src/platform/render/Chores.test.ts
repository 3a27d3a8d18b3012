import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Chores } from './Chores';

beforeEach(() => vi.useFakeTimers({ toFake: ['performance'] }));
afterEach(() => vi.useRealTimers());

const pass = (milliseconds: number) => vi.advanceTimersByTime(milliseconds);

test('a full frame leaves little to chores and nothing long, and none waits for ever', () => {
  const chores = new Chores();
  let done = '';
  const add = (name: string, time: number, isLong = false) =>
    chores.add(() => {
      done += name;
      pass(time);
    }, isLong);
  /** What is done in a frame that has taken so long before. */
  const frame = (spent: number) => {
    const begin = performance.now();
    done = '';
    pass(spent);
    chores.work(begin);
    pass(Math.max(0, begin + 18 - performance.now()));
    return done;
  };
  frame(0);
  for (const name of 'abcdefghijk') add(name, 4);
  add('L', 30, true);
  add('M', 30, true);
  add('n', 4);
  expect([0, 40, 0, 15, 15, 0, 0].map(frame)).toEqual(['abcde', 'fg', 'hijk', '', 'L', 'M', 'n']);
});
