/*
 * Checks the shared relics data against the fixture's relics: what the getters give for an index,
 * and how an update of a single relic and a chosen skin change what is found. Both tests work on
 * one singleton, so it is filled before each of them and reset afterwards.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { PB_SCPetRemainsNode } from '#proto';
import { giveRelics } from '#tests/fixtures/relics';
import { PetRelicsData } from './PetRelicsData';

const data = PetRelicsData.Inst();

beforeEach(giveRelics);
afterEach(() => {
  // The tables are shared state as well, so this one is dropped together with the data.
  Cfg.CfgPetWeapon = null;
  data.onSwitch();
});

test('a relic is told with what its kind, level and grade give; one that the tables lack is left out', () => {
  expect(data.GetMainBag().map(({ index }) => index)).toEqual([0, 2, 3]);
  expect(data.GetPetRelicsDetail(1)).toBeUndefined();
  // Taken out so that its first row can be compared exactly, while the rest is matched only in
  // part.
  const { attr_show, ...detail } = data.GetPetRelicsDetail(0)!;
  expect(attr_show[0]).toEqual({ type: 1, add: 130, change: 150 });
  expect(detail).toMatchObject({ for_exp: 150, skill_id_param: 29, skill_level: 2, level_exp: 900 });
  const { level_info } = data.GetMainParam(0).model_info;
  expect(level_info).toMatchObject({ level_show: '等级：3', grade_show: '阶数：1', is_empty: false });
});

test('a single relic takes the place of the one that it was; a skin finds its relic', () => {
  const changed = PB_SCPetRemainsNode.create({ index: 2, seq: 1, level: 4, cloth_id: 40228 });
  data.SetPetRelicsInfo({ sendType: 1, remainsList: [changed] });
  // Four levels again: the update took a place in the list instead of adding a fifth.
  expect(data.relics_list!.map(({ level }) => level)).toEqual([3, 3, 4, 3]);
  data.SetOperCloth(40228);
  expect(data.GetLevelOperRelics()?.level).toBe(4);
  data.SetOperCloth(undefined);
  expect(data.GetLevelOperRelics()).toBeUndefined();
});
