/*
 * Checks that CellRun keeps time at different frame lengths and calls back once for a run that
 * ends, but not for one that is replaced.
 */
import { expect, test } from 'vitest';
import { frames } from '#tests/fixtures/frames';
import { CellRun } from './CellRun';

test.each([
  { device: 'a quick device', frame: 1 / 60, mostLights: 9 },
  { device: 'a slow device', frame: 0.35, mostLights: 4 },
])('on $device the light reaches its cell in the same time', ({ frame, mostLights }) => {
  const lit: number[] = [];
  let ended = 0;
  const run = new CellRun(6, 0.1, (cell) => lit.push(cell));
  run.cell = 4;
  // Nine steps from cell 4 of 6 end on (4 + 9) % 6 = 1.
  run.run(9, () => ended++);
  frames(Math.ceil(1.1 / frame), frame);
  expect([lit.at(-1), run.cell]).toEqual([1, 1]);
  expect(lit.length).toBeLessThanOrEqual(mostLights);
  frames(Math.ceil(0.5 / frame), frame);
  expect([ended, run.isRunning]).toEqual([1, false]);
});

test('a second run takes the place of the first, a skipped one ends at once', () => {
  const ended: string[] = [];
  const run = new CellRun(6, 0.1, () => {});
  run.run(20, () => ended.push('first'));
  frames(1, 0.25);
  // After 0.25 s the first run stands on cell 2; seven more steps give (2 + 7) % 6 = 3.
  run.run(7, () => ended.push('second'));
  run.skip();
  run.skip();
  frames(10, 0.5);
  expect([ended, run.cell]).toEqual([['second'], 3]);
});
