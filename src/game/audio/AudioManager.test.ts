import { beforeEach, expect, test } from 'vitest';
import { RoleData } from '#game/role/RoleData';
import { findAsset } from '#platform/assets/AssetIndex';
import { clock } from '#platform/clock';
import { useEnvironment } from '#platform/env/Environment';
import { Node } from '#platform/scene/Node';
import { stage } from '#platform/scene/Stage';
import { UIPackage } from '#platform/ui/UIPackage';
import { PB_SCRoleSystemSetInfo, PB_system_set } from '#proto';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { AudioManager } from './AudioManager';
import { AudioTag } from './AudioTag';

const environment = new NodeEnvironment();
useEnvironment(environment);
const node = new Node('Audio');
stage.root.addChild(node);
const audio = node.addComponent(AudioManager);
const { sounds } = environment.recorded;
const playing = () => sounds.filter((sound) => sound.playing).map(({ address }) => address);

/** The server tells the settings for music and sounds; 0 is on. */
function set(...params: number[]): void {
  const systemSetList = params.map((systemSetParam, systemSetType) =>
    PB_system_set.create({ systemSetType, systemSetParam }),
  );
  RoleData.Inst().SetRoleSystemSetInfo(PB_SCRoleSystemSetInfo.create({ systemSetList }));
}

beforeEach(() => {
  sounds.length = 0;
});

test('the music asked for last plays, and stops with its setting', () => {
  audio.PlayBg(AudioTag.FbZhanDou);
  audio.PlayBg(AudioTag.ZhuJieMian);
  clock.advance(1);
  expect(playing()).toEqual(['audio/meadow.wav']);
  expect(sounds[0]).toMatchObject({ loop: true });
  set(1, 0);
  expect(playing()).toEqual([]);
  audio.PlayBg(AudioTag.FbZhanDou);
  expect(playing()).toEqual([]);
  set(0, 0);
  expect(playing()).toEqual(['audio/meadow.wav']);
});

test('music that the host holds back stays silent whatever is asked for, then the newest piece plays', () => {
  audio.HoldBg(true);
  audio.PlayBg(AudioTag.FbZhanDou);
  clock.advance(1);
  set(0, 0);
  expect(playing()).toEqual([]);
  audio.HoldBg(false);
  expect(playing()).toEqual(['audio/battle.wav']);
});

test('the first sound only loads the others; none is heard when they are switched off', () => {
  audio.Play(AudioTag.JinBi);
  clock.advance(1);
  expect(sounds).toEqual([]);
  audio.Play(AudioTag.JinBi);
  expect(playing()).toEqual(['audio/coins.wav']);
  sounds.length = 0;
  audio.StopBg();
  set(1, 1);
  audio.Play(AudioTag.JinBi);
  expect(sounds).toEqual([]);
});

test('there is a sound for every name', () => {
  audio.PlayBg(AudioTag.WaBaoBg);
  clock.advance(1);
  for (const tag of Object.values(AudioTag)) {
    const path = UIPackage.sound(`Audio/${tag}`) ?? UIPackage.sound(`${tag}/${tag}`);
    expect(findAsset(environment.assets, path ?? ''), tag).toBeDefined();
  }
});
