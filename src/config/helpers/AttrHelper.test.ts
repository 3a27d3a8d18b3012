import { beforeEach, expect, test } from 'vitest';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { hooks } from '#framework/hooks';
import { Cfg } from '../tables/index';
import { CfgAttrUp } from './AttrEntry';
import { AttrHelper } from './AttrHelper';

const { HP, ATTACK, ARMOR, SPEED, CRITICAL, COUNTER, GLADIATUS, MONEY_ADD } = BATTLE_ATTR;
const attrs = (...pairs: [type: number, add: number][]) =>
  pairs.map(([type, add]) => new CfgAttrUp(type, add));

beforeEach(() => {
  const row = { hp_score: 1, att_score: 5, def_score: 5, speed_score: 6, baoji_score: 2 };
  Cfg.CfgScoreData = { att_score: [row, { ...row, baoji_score: 4 }] } as unknown as typeof Cfg.CfgScoreData;
  hooks.roleLevel = () => 1;
  hooks.wornSpirit = () => undefined;
});

test('percentages are shown as such', () => {
  expect(AttrHelper.Percent(CRITICAL, 150)).toBe('1.5%');
  expect(AttrHelper.Percent(CRITICAL, 5)).toBe('0.05%');
  expect([AttrHelper.Percent(HP, 1500), AttrHelper.Percent(GLADIATUS, 3)]).toEqual([1500, 3]);
});

test('the power follows the scores of the role level', () => {
  const list = attrs([HP, 1000], [ATTACK, 200], [CRITICAL, 500], [MONEY_ADD, 900]);
  const power = () => AttrHelper.GetPower(list, false);
  expect(power()).toBe(2025);
  expect(AttrHelper.GetPower([{ attrType: HP, attrValue: 12345 }])).toBe('1.23万');
  hooks.roleLevel = () => 99;
  expect(power()).toBe(2050);
  Cfg.CfgScoreData = null;
  expect(power()).toBe(0);
});

test('base attributes always have an entry', () => {
  const { base_list, add_list } = AttrHelper.GetAttrBaseAddList(
    attrs([CRITICAL, 5], [ARMOR, 2], [0, 1], [ARMOR, 3]),
  );
  expect(base_list).toEqual(attrs([HP, 0], [ATTACK, 0], [ARMOR, 3], [SPEED, 0]));
  expect(add_list).toEqual(attrs([CRITICAL, 5]));
});

test('equipment of the worn spirit’s field carries its bonus', () => {
  const equip = {
    hp: 9,
    attack: 0,
    defend: 1,
    speed: 2,
    attrType1: 0,
    attrValue1: 0,
    attrType2: COUNTER,
    attrValue2: 7,
  };
  hooks.wornSpirit = () => ({ field: 3, attrs: attrs([HP, 50]) });
  const [hp, ...others] = AttrHelper.EquipAttrToAttrUp({ ...equip, scrollEqBuff: 3 });
  expect([hp?.add, hp?.lingshi_attrs?.get(HP)]).toEqual([9, 50]);
  expect(others.map(({ type, add }) => [type, add])).toEqual([
    [ATTACK, 0],
    [ARMOR, 1],
    [SPEED, 2],
    [COUNTER, 7],
  ]);
  for (const scrollEqBuff of [0, 2]) {
    expect(AttrHelper.EquipAttrToAttrUp({ ...equip, scrollEqBuff })[0]!.lingshi_attrs).toBeUndefined();
  }
});

test('an upgrade leaves what it does not name, and adds what is new', () => {
  const now = attrs([HP, 10], [ATTACK, 5]);
  const rows = (next?: CfgAttrUp[]) =>
    AttrHelper.AttrChangeData(now, next).map(({ type, cur_num, next_num }) => [type, cur_num, next_num]);
  expect(rows()).toEqual([
    [HP, 10, 0],
    [ATTACK, 5, 0],
  ]);
  expect(rows([])).toEqual([
    [HP, 10, 10],
    [ATTACK, 5, 5],
  ]);
  expect(rows(attrs([SPEED, 1], [ATTACK, 8]))).toEqual([
    [HP, 10, 10],
    [ATTACK, 5, 8],
    [SPEED, 0, 1],
  ]);
});
