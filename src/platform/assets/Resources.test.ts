import { beforeEach, expect, test, vi } from 'vitest';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { ClipAnimation } from '../clip/ClipAnimation';
import { useEnvironment } from '../env/Environment';
import { stage } from '../scene/Stage';
import { UILoader } from '../ui/UILoader';
import { findAsset } from './AssetIndex';
import type { Frame } from './Frame';
import { resources } from './Resources';
import { Template } from './Template';

beforeEach(() => useEnvironment(new NodeEnvironment()));

test('waiting loads share one asset, which is kept until its last reference is dropped', () => {
  const frames: (Frame | null)[] = [];
  for (let count = 0; count < 2; count++)
    resources.load('loader/none/a', 'picture', (_error, frame) => frames.push(frame));
  expect(frames).toEqual([]);
  stage.step(0.02);
  expect(frames).toHaveLength(2);
  expect(frames[0]).toBe(frames[1]);
  expect(resources.refCount(frames[0]!)).toBe(2);
  resources.decRef(frames[0]!);
  resources.decRef(frames[0]!);
  resources.load('loader/none/a', 'picture', (_error, frame) => frames.push(frame));
  stage.step(0.02);
  expect(frames[2]).not.toBe(frames[0]);
});

test('a missing picture is a tile with its name; missing files and foreign addresses are errors', () => {
  const shown: unknown[] = [];
  resources.load('loader/icon/item/7', 'picture', (_error, frame) =>
    shown.push(frame?.tile?.label, frame?.width),
  );
  const errors: (Error | null)[] = [];
  resources.load('config/none', 'json', (error) => errors.push(error));
  resources.load('effect/none', 'template', (error) => errors.push(error));
  resources.loadRemotePicture('javascript:alert(1)', (error) => errors.push(error));
  stage.step(0.02);
  expect(shown).toEqual(['7', 132]);
  expect(errors.filter((error) => error !== null)).toHaveLength(3);
});

test('a stand-in serves a missing file by its path or its folder, always the same for one name', () => {
  const paths = ['npc/wolf', 'npc/bat', 'fx/glow', 'armor/2001/2001_1', 'armor/2001/2001_3'];
  const index = {
    files: Object.fromEntries(paths.map((path): [string, [string]] => [path, ['.json']])),
    standIns: { 'npc/': ['wolf', 'npc/bat'], 'fx/ui/7': 'fx/glow', 'armor/': ['2001'], 'fx/old/': 'fx/ui/' },
  };
  expect(findAsset(index, 'npc/bat')).toBe('npc/bat');
  expect(findAsset(index, 'fx/ui/7')).toBe('fx/glow');
  expect(findAsset(index, 'fx/ui/8')).toBeUndefined();
  expect(findAsset(index, 'fx/old/7')).toBe('fx/glow');
  expect(findAsset(index, 'armor/2044/2044_3')).toBe('armor/2001/2001_3');
  expect(findAsset(index, 'armor/2044/2044_9')).toBeUndefined();
  const found = [1, 2, 3, 4].map((id) => findAsset(index, `npc/${id}`));
  expect(new Set(found)).toEqual(new Set(['npc/wolf', 'npc/bat']));
  expect(findAsset(index, 'npc/1')).toBe(found[0]);
});

test('a loader ignores the arrival for an older source and holds one reference on what it shows', () => {
  const loader = new UILoader();
  const loaded = vi.fn();
  loader.setLoadedCallback(loaded);
  loader.icon = 'loader/none/first';
  loader.icon = 'loader/none/second';
  stage.step(0.02);
  expect(loaded).toHaveBeenCalledTimes(1);
  const second = loader.frame!;
  expect(second.name).toBe('second');
  expect(resources.refCount(second)).toBe(1);
  loader.icon = '-1';
  expect(loader.frame).toBeNull();
  expect(resources.refCount(second)).toBe(0);
});

test('a template makes copies with their pictures and components, node references filled in', () => {
  const template = new Template('effect/test', {
    name: 'test',
    components: {
      ClipAnimation: {
        playOnLoad: true,
        clips: {
          pop: {
            duration: 1,
            nodes: {
              star: {
                scale: [
                  [0, 0],
                  [1, 2],
                ],
              },
            },
          },
        },
      },
      NodeFollower: { target: '@star' },
    },
    children: [{ name: 'star', picture: 'effect/none', at: [3, 4] }],
  });
  const copy = template.instantiate();
  const star = copy.find('star')!;
  expect(copy.getComponent<ClipAnimation>('ClipAnimation')).toBeInstanceOf(ClipAnimation);
  expect(copy.getComponent('NodeFollower')).toMatchObject({ target: star });
  stage.root.addChild(copy);
  stage.step(0.5);
  expect(star.scaleX).toBeCloseTo(1);
  expect(star.visual).toMatchObject({ kind: 'picture', left: -50, top: 50 });
});
