/*
 * Drives a small puppet of three bones through simulated frames and checks a part node's height,
 * the current track entry and a log filled by listeners. Each test builds its puppets under the
 * shared stage root, sets animations and then steps the stage, because tracks advance and bones
 * are placed within a frame. Expected heights are sums along the bone chain.
 */
import { beforeEach, expect, test } from 'vitest';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { useEnvironment } from '../env/Environment';
import { Node } from '../scene/Node';
import { stage } from '../scene/Stage';
import { Skeleton } from './Skeleton';
import type { SkeletonData } from './SkeletonData';

const data: SkeletonData = {
  bones: { root: {}, hip: { parent: 'root', at: [0, 60] }, head: { parent: 'hip', at: [0, 50] } },
  slots: { leg: { bone: 'hip', plate: { fill: 0 }, size: [10, 20] } },
  parts: { 'skin/tou': 'head' },
  animations: {
    idle: {
      duration: 1,
      bones: {
        hip: {
          y: [
            [0, 0],
            [0.5, 10],
            [1, 0],
          ],
        },
      },
    },
    attack: { duration: 0.4, events: [[0.2, 'e_attack']] },
  },
  fallback: 'idle',
};

function puppet(): { skeleton: Skeleton; head: Node } {
  const node = new Node('puppet');
  const skin = new Node('skin');
  const head = new Node('tou');
  skin.addChild(head);
  node.addChild(skin);
  const skeleton = node.addComponent(Skeleton);
  // The skeleton reads its data and looks up "skin/tou" once, when it preloads, so both must be in
  // place before the node joins the stage.
  skeleton.data = data;
  stage.root.addChild(node);
  return { skeleton, head };
}

beforeEach(() => {
  useEnvironment(new NodeEnvironment());
  stage.root.detachChildren();
});

test('parts move with their bones, and what follows an animation takes over at its end', () => {
  const { skeleton, head } = puppet();
  skeleton.setAnimation(0, 'idle', true);
  stage.step(0.5);
  // The hip's 60, 10 from its key at 0.5 s and the head's 50; a first animation has no earlier
  // pose to blend from.
  expect(head.y).toBeCloseTo(120);
  const log: string[] = [];
  skeleton.setCompleteListener((name) => log.push(`${name} done`));
  skeleton.setEventListener((name, event) => log.push(`${name}: ${event}`));
  skeleton.setAnimation(0, 'attack', false);
  skeleton.addAnimation(0, 'idle', true);
  stage.step(0.25);
  expect(log).toEqual(['attack: e_attack']);
  // Attack ends after 0.15 s of this step, and idle gets the remaining 0.1 s in the same frame.
  stage.step(0.25);
  expect(skeleton.getCurrent(0)?.name).toBe('idle');
  expect(skeleton.getCurrent(0)?.time).toBeCloseTo(0.1);
  skeleton.timeScale = 4;
  // At fourfold speed this is 2 s: idle goes from 0.1 past its end twice and stands at 0.1 again.
  stage.step(0.5);
  expect(log).toEqual(['attack: e_attack', 'attack done', 'idle done', 'idle done']);
});

test('a listener that sets another animation ends what the old one had to tell', () => {
  const { skeleton } = puppet();
  const log: string[] = [];
  skeleton.setCompleteListener((name) => log.push(name));
  skeleton.setEventListener(() => skeleton.setAnimation(0, 'idle', false));
  skeleton.setAnimation(0, 'attack', false);
  // The event at 0.2 s replaces attack, so its end at 0.4 s is never told although the step
  // reaches beyond it.
  stage.step(0.9);
  expect(log).toEqual([]);
  expect(skeleton.getCurrent(0)?.name).toBe('idle');
});

test('an unknown animation plays the fallback under the name asked for', () => {
  const { skeleton } = puppet();
  const done: string[] = [];
  skeleton.setCompleteListener((name) => done.push(name));
  skeleton.setAnimation(0, 'xunhuan7', false);
  stage.step(1);
  expect(done).toEqual(['xunhuan7']);
});

test('a rider moves with the mount in the same frame, and stands by itself again after it', () => {
  const rider = puppet();
  const mount = puppet();
  expect(rider.skeleton.attachBone('hip', mount.skeleton, 'hip')).toBe(60);
  mount.skeleton.setAnimation(0, 'idle', true);
  stage.step(0.5);
  // The rider poses its carrier before placing its own bones, so the mount's 60 + 10 counts
  // whichever of the two is posed first.
  expect(rider.head.y).toBeCloseTo(60 + 10 + 60 + 50);
  expect(rider.skeleton.attachBone('hip', mount.skeleton, 'none')).toBe(0);
  rider.skeleton.attachBone('hip', rider.skeleton, 'root');
  stage.step(0.1);
  expect(rider.head.y).toBeCloseTo(110);
});

test('added events stay with the puppet that copied its data; ready puppets call back at once', () => {
  const { skeleton } = puppet();
  // The copy gives each animation an object of its own; without it the added event would land in
  // the data that both puppets share.
  skeleton.copyData();
  skeleton.addEvent('idle', 'blink', 0.5);
  expect(skeleton.events).toEqual(['blink', 'e_attack']);
  expect(puppet().skeleton.events).toEqual(['e_attack']);
  let ready = 0;
  skeleton.setOnPreLoad(() => ready++);
  expect(ready).toBe(1);
});
