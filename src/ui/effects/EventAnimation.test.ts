import { expect, test } from 'vitest';
import { EventCtrl } from '#framework/EventCtrl';
import { Node } from '#platform/scene/Node';
import { stage } from '#platform/scene/Stage';
import { EventAnimation } from './EventAnimation';

test('plays when an event says so and somebody sees it; broken off, it begins anew', () => {
  const node = new Node();
  const animation = node.addComponent(EventAnimation);
  animation.event = ['nothing found'];
  animation.clips = {
    puff: {
      duration: 1,
      nodes: {
        '': {
          x: [
            [0, 0, 'linear'],
            [1, 10],
          ],
        },
      },
    },
  };
  stage.root.addChild(node);
  const xAfter = (seconds: number) => {
    stage.step(seconds);
    return Math.round(node.x);
  };
  const tell = (command: string) => EventCtrl.Inst().emit('nothing found', command);
  tell('STOP');
  expect(xAfter(0.5)).toBe(0);
  tell('PLAY');
  expect(xAfter(0.4)).toBe(4);
  node.active = false;
  tell('PLAY');
  node.active = true;
  expect(xAfter(0.4)).toBe(0);
  tell('PLAY');
  expect(xAfter(0.2)).toBe(2);
});
