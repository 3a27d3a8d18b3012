import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { useEnvironment } from '../env/Environment';
import { ParticleSystem } from '../particles/ParticleSystem';
import { Component } from '../scene/Component';
import { registerClass } from '../scene/classNames';
import type { Node } from '../scene/Node';
import { stage } from '../scene/Stage';
import { Skeleton } from '../skeleton/Skeleton';
import { findAsset } from './AssetIndex';
import { pictureFrame } from './pictures';
import { Template } from './Template';

/**
 * One empty component answers to three class names, so nodes that name them get no behaviour here.
 */
class GamePart extends Component {}
for (const name of ['UIEffectConf', 'EffectTool', 'SceneObjRootCom']) registerClass(name, GamePart);

const environment = new NodeEnvironment();
useEnvironment(environment);
const { files, standIns } = environment.assets;
/**
 * Keys of the index have no extension. The first entry of a value is one, so `.json` is added
 * again when the file is read.
 */
const templates = Object.keys(files).filter(
  (path) => files[path]![0] === '.json' && !path.startsWith('audio/'),
);

const all = (node: Node): Node[] => [node, ...node.children.flatMap(all)];

test.each(templates)('%s is whole', (path) => {
  const node = new Template(path, JSON.parse(readFileSync(`assets/${path}.json`, 'utf8'))).instantiate();
  stage.root.addChild(node);
  // Lets the components update once, so that the tree is checked after a tenth of a second of
  // play.
  stage.step(0.1);
  const tiles = all(node).filter(({ visual }) => visual?.kind === 'picture' && visual.frame.source === null);
  expect(tiles.map(({ name }) => name)).toEqual([]);
  for (const { pictures } of node.getComponentsInChildren(ParticleSystem)) {
    expect(pictures.filter((picture) => pictureFrame(picture).source === null)).toEqual([]);
  }
  for (const { data } of node.getComponentsInChildren(Skeleton)) {
    const bones = Object.keys(data.bones);
    // Bones are named in four places: as parents, by slots, by parts and by animations. A bone
    // without a parent yields an empty list, which `flatMap` drops.
    const used = [
      ...Object.values(data.bones).flatMap(({ parent }) => parent ?? []),
      ...Object.values(data.slots ?? {}).map(({ bone }) => bone),
      ...Object.values(data.parts ?? {}),
      ...Object.values(data.animations).flatMap((animation) => Object.keys(animation.bones ?? {})),
    ];
    expect(used.filter((bone) => !bones.includes(bone))).toEqual([]);
    const parts = Object.keys(data.parts ?? {});
    expect(parts.filter((part) => node.find(part) === null)).toEqual([]);
    if (!path.startsWith('actors/')) continue;
    const animations = Object.keys(data.animations);
    expect(animations).toEqual(expect.arrayContaining(['idle', 'run', 'attack', 'hit', 'die']));
    expect(data.animations.attack!.events?.[0]?.[1]).toBe('e_attack');
  }
  node.destroy();
});

test('whatever stands in for missing art exists', () => {
  const wrong = Object.entries(standIns).flatMap(([start, list]) =>
    [list].flat().filter((chosen) => {
      if (chosen.endsWith('/')) return !Object.keys(files).some((path) => path.startsWith(chosen));
      return files[chosen.includes('/') ? chosen : start + chosen] === undefined;
    }),
  );
  // Armour lies in a folder of its own name.
  expect(wrong.filter((name) => files[`actors/armor/${name}/${name}_1`] === undefined)).toEqual([]);
  // The `\1` demands that folder and file carry the same number, as in `actors/armor/12/12_4`.
  expect(findAsset(environment.assets, 'actors/armor/2999/2999_4')).toMatch(/^actors\/armor\/(\d+)\/\1_4$/);
});
