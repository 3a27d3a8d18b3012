/*
 * Checks that one stage step carries a target's position into the space of the follower's parent,
 * and that clearing the target leaves the follower where it was.
 */
import { expect, test } from 'vitest';
import { UIObject } from '../ui/UIObject';
import { uiRoot } from '../ui/UIRoot';
import { Node } from './Node';
import { NodeFollower } from './NodeFollower';
import { stage } from './Stage';

test('a UI object follows a scene node that stands in another space', () => {
  uiRoot.setScreenSize(400, 750);
  const actor = new Node('actor');
  actor.setPosition(100, -200);
  const top = new Node('top');
  top.setPosition(0, 50);
  actor.addChild(top);
  stage.root.addChild(actor);
  const bar = uiRoot.addChild(new UIObject());
  const follower = bar.node.addComponent(NodeFollower);
  follower.target = top;
  follower.setOffset(0, -20);
  stage.step(0.02);
  // The target stands at (100, -150) in the stage, which is (200, -300) for the bar's parent; the
  // offset takes off another 20.
  expect([bar.node.x, bar.node.y]).toEqual([200, -320]);
  follower.target = null;
  actor.x = 0;
  stage.step(0.02);
  expect(bar.node.x).toBe(200);
});
