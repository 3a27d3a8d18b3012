/*
 * Steps the stage by hand while a clip moves a child from 0 to 10 within one second, so that `x`
 * shows how much time the clip has counted.
 */
import { expect, test } from 'vitest';
import { Node } from '../scene/Node';
import { stage } from '../scene/Stage';
import { ClipAnimation } from './ClipAnimation';

test('a clip pauses, goes on, ends once and starts anew; a loop goes round', () => {
  const node = new Node();
  const star = new Node('star');
  node.addChild(star);
  stage.root.addChild(node);
  const animation = node.addComponent(ClipAnimation);
  const keys = { x: [[0, 0, 'linear'] as const, [1, 10] as const] };
  animation.clips = {
    once: { duration: 1, nodes: { star: keys } },
    round: { duration: 1, loop: true, nodes: { star: keys } },
  };
  let ends = 0;
  animation.setFinishListener(() => ends++);
  animation.play();
  stage.step(0.4);
  animation.pause();
  stage.step(0.4);
  expect(star.x).toBeCloseTo(4);
  animation.play();
  // The clip had stopped at 0.4, so it passes its end at 1.1; the further step must not report the
  // end again.
  stage.step(0.7);
  stage.step(0.5);
  expect([star.x, ends, animation.isPlaying]).toEqual([10, 1, false]);
  animation.play();
  expect(star.x).toBe(0);
  animation.play('round');
  // 1.2 seconds wrap round to 0.2, hence 2.
  stage.step(1.2);
  expect(star.x).toBeCloseTo(2);
  expect(ends).toBe(1);
});
