/*
 * Drives tween chains by stepping the shared stage by hand, 0.1 seconds a frame, so that values
 * and calls can be worked out for each frame.
 */
import { expect, test } from 'vitest';
import { stage } from '../scene/Stage';
import { easings } from './easings';
import { delayCall, Tween, tweenNumber } from './Tween';

const steps = (count: number, seconds = 0.1) => {
  for (let index = 0; index < count; index++) stage.step(seconds);
};

test('a chain moves, pauses and ends in its order; two chains of an object run side by side', () => {
  const label = { x: 0, y: 100 };
  const log: string[] = [];
  new Tween(label)
    .to({ y: 40 }, 0.3, easings.sineOut)
    .wait(0.2)
    .call(() => log.push(`end ${label.y}`))
    .start();
  new Tween(label).to({ x: 10 }, 0.5).start();
  // A fifth of the time puts x at 2; y is a third through its sine course, so 100 - 60 * sin(30°)
  // = 70.
  steps(1);
  expect(label.x).toBeCloseTo(2);
  expect(label.y).toBeCloseTo(70);
  steps(3);
  expect(label.y).toBe(40);
  expect(log).toEqual([]);
  steps(1);
  expect(label.x).toBe(10);
  expect(log).toEqual(['end 40']);
});

test('a number is told in every frame and its end once; time left over goes to the next step', () => {
  const values: number[] = [];
  let ends = 0;
  tweenNumber(
    0,
    1440,
    0.25,
    (value) => values.push(value),
    () => ends++,
  );
  steps(5);
  // The first frame gives 1440 * 0.1 / 0.25 = 576. The third overshoots and tells exactly 1440,
  // and the last two find the chain stopped.
  expect(values.map(Math.round)).toEqual([576, 1152, 1440]);
  expect(ends).toBe(1);
});

test('a stopped tween never calls back, also when it is stopped by another one in the same frame', () => {
  const icon = { x: 0 };
  const log: string[] = [];
  const pause = delayCall(0.1, () => log.push('never'));
  pause.stop();
  // The second chain is already in this frame's copied list when it is stopped, so it must be
  // checked again before it advances.
  new Tween(icon)
    .call(() => Tween.stopAll(icon))
    .call(() => log.push('never'))
    .start();
  new Tween(icon)
    .to({ x: 5 }, 0.1)
    .call(() => log.push('never'))
    .start();
  steps(3);
  expect(log).toEqual([]);
  expect(icon.x).toBe(0);
});
