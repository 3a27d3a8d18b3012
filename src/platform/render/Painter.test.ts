import { expect, test, vi } from 'vitest';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { clock } from '../clock';
import { useEnvironment } from '../env/Environment';
import { Node } from '../scene/Node';
import type { PictureVisual } from '../scene/Visual';
import { Painter } from './Painter';

// pixi.js asks while it loads which browser it runs in.
vi.hoisted(() => vi.stubGlobal('navigator', { userAgent: 'node' }));

test('a picture that can not be had is asked for again until it comes', () => {
  const loadPicture = vi.fn<NodeEnvironment['loadPicture']>((_address, done) =>
    done(loadPicture.mock.calls.length < 3 ? undefined : { width: 10, height: 10 }),
  );
  useEnvironment(Object.assign(new NodeEnvironment(), { loadPicture }));
  const frame = { name: 'coin', width: 10, height: 10, source: 'coin.png' };
  new Painter().paint(new Node('coin'), { kind: 'picture', frame, width: 10, height: 10 } as PictureVisual);
  const asked = [0, 600, 1100, 600_000].map((pause) => {
    clock.advance(pause);
    return loadPicture.mock.calls.length;
  });
  expect(asked).toEqual([1, 2, 3, 3]);
});
