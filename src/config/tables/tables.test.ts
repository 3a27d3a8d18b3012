import { readFileSync } from 'node:fs';
import { beforeAll, describe, expect, test } from 'vitest';
import type { ItemAmount } from './cells';
import { Cfg, catalogue } from './index';

beforeAll(() => {
  for (const { table, path } of catalogue) {
    const text = readFileSync(new URL(`../../../assets/${path}.json`, import.meta.url), 'utf8');
    if (table !== null) Object.assign(Cfg, { [table]: JSON.parse(text) });
  }
});

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
const gaps = (values: number[], first: number) => values.filter((value, place) => value !== place + first);

test('every table has the members of its kind', () => {
  const wrong = catalogue.flatMap(({ table, kind, path }) => {
    const members = Object.values(table === null ? {} : Cfg[table]!);
    const isRow = (member: unknown) =>
      typeof member === 'object' && member !== null && !Array.isArray(member);
    if (kind === 'texts') return members.every((member) => typeof member === 'string') ? [] : [path];
    if (kind === 'rows') return members.length > 0 && members.every(isRow) ? [] : [path];
    return members.every((member) => Array.isArray(member) || isRow(member)) ? [] : [path];
  });
  expect(wrong).toEqual([]);
});

describe('rows that are read by their place', () => {
  test.each([
    ['role levels', () => Cfg.CfgRoleExpData!.exp_config.map(({ level }) => level), 1],
    ['attribute scores', () => Cfg.CfgScoreData!.att_score.map(({ role_level }) => role_level), 1],
    ['box levels', () => Cfg.CfgBoxData!.random_color.map(({ box_num }) => box_num), 1],
    ['stages', () => Cfg.CfgMaoXianData!.clearance.map(({ level }) => level), 1],
    ['trial floors', () => Cfg.CfgShiLianPagodaData!.clearance.map(({ level }) => level), 1],
    ['help texts', () => Cfg.CfgLanguageData!.textdesc.map(({ seq }) => seq), 1],
    ['shop goods', () => Cfg.CfgShopData!.shop.map(({ index }) => index), 0],
    ['mystery shop goods', () => Cfg.CfgShenMiData!.shop.map(({ index }) => index), 0],
    ['angel levels', () => Cfg.CfgAngelData!.angel_cfg.map(({ level }) => level), 1],
    ['artifact wheel', () => Cfg.CfgShenQiData!.turntable.map(({ cell }) => cell), 0],
    ['quest', () => Cfg.CfgTaskData!.task_list.map(({ task_id }) => task_id), 0],
  ])('%s have no gap', (_, values, first) => {
    expect(gaps(values(), first)).toEqual([]);
  });
});

describe('odds add up', () => {
  test('of every box level', () => {
    const totals = Cfg.CfgBoxData!.random_color.map((row) =>
      sum(row.equipment_color_1.split('|').map(Number)),
    );
    expect(new Set(totals)).toEqual(new Set([10000]));
  });

  test('of the draws', () => {
    const petBoxes = [0, 1, 2].map((box) =>
      sum(Cfg.CfgPetData!.pet_treasure.filter(({ type }) => type === box).map(({ rate }) => rate)),
    );
    expect([
      ...petBoxes,
      sum(Cfg.CfgLingShiData!.rate_show.map(({ rate }) => rate)),
      sum(Cfg.CfgCaveLootData!.rate_show.map(({ rate }) => rate)),
    ]).toEqual([10000, 10000, 10000, 10000, 10000]);
  });
});

test('boxes can roll a piece of every slot and quality, with its extra attributes', () => {
  const pieces = Object.values(Cfg.CfgEquipData!).filter(({ is_special }) => is_special === 0);
  const groups = new Set(Cfg.CfgBoxData!.color_att.map(({ att_group }) => att_group));
  const kinds = new Set(pieces.map(({ part, quality, item_level }) => `${part} ${quality} ${item_level}`));
  const levels = new Set(pieces.map(({ item_level }) => item_level));
  expect(kinds.size).toBe(12 * 8 * levels.size);
  expect(levels).toContain(1);
  const unknown = pieces
    .flatMap((row) => [row.frist_att, row.second_att])
    .filter((id) => id !== 0 && !groups.has(id));
  expect(unknown).toEqual([]);
});

test('every title is a reward, and of the quest that it names', () => {
  const { titile } = Cfg.CfgTitleCfgData!;
  const cards = Cfg.CfgPrivilegeCard!.reward.map(({ chenghao_seq }) => titile[chenghao_seq]);
  const wrong = titile.filter((title) => {
    const [, quest] = /任务“(.+)”/.exec(title.desc) ?? [];
    const source = quest ? Cfg.CfgTaskData!.task_list.filter(({ task_des }) => task_des === quest) : Cfg;
    return (
      !cards.includes(title) && !JSON.stringify(source).includes(`{"item_id":${title.for_item_id},"num":1}`)
    );
  });
  expect(wrong.map(({ name }) => name)).toEqual([]);
});

test('quest, tutorial and fights find what they name', () => {
  const guides = new Set(Cfg.CfgGuideData!.guide_list.map(({ id }) => id));
  expect(Cfg.CfgTaskData!.task_list.filter(({ guide_id }) => !guides.has(guide_id))).toEqual([]);
  expect(Cfg.CfgGuideData!.guide.filter(({ step_id }) => !guides.has(step_id))).toEqual([]);
  const monsters = Cfg.CfgMonsterData!;
  const groups = Cfg.CfgMonsterGroupData!;
  expect(Object.values(groups).filter(({ monster_id_0 }) => monsters[monster_id_0] === undefined)).toEqual(
    [],
  );
  const fights = [
    ...Cfg.CfgMaoXianData!.clearance,
    ...Cfg.CfgShiLianPagodaData!.clearance,
    ...Cfg.CfgShiLianGuMoData!.layer,
    ...Cfg.CfgInscriptionTowerData!.clearance,
    ...Cfg.CfgLingZhuData!.clearance,
    ...Cfg.CfgGuildData!.guild_boss_property,
    ...Cfg.CfgArenaData!.arena_monster,
  ];
  expect(fights.filter(({ monster_group }) => groups[monster_group] === undefined)).toEqual([]);
});

test('the gems of a layout fill their drawing exactly', () => {
  const { drawing, drawing_set, gem } = Cfg.CfgGemCfgData!;
  const cell = (row: object, column: number) => (row as Record<string, number>)[`y_${column}`];
  const wrong = drawing_set.filter((layout) => {
    const id = Cfg.CfgGemDrawData![layout.id]!.param;
    const free = new Set(
      drawing
        .filter(({ gem_drawing_id }) => gem_drawing_id === id)
        .flatMap((row) =>
          [...Array(12).keys()].filter((y) => cell(row, y) === 1).map((y) => `${row.x_axle}|${y}`),
        ),
    );
    const column = (name: string) => (layout as unknown as Record<string, string | number>)[name]!;
    for (let n = 1; n <= 6; n++) {
      const item = Cfg.CfgGemData![column(`item_id_${n}`)];
      if (item === undefined) continue;
      const [x, y] = String(column(`position_${n}`))
        .split('|')
        .map(Number);
      for (const row of gem.filter(({ gem_id }) => gem_id === item.param)) {
        for (let o = 0; o < 6; o++) {
          if (cell(row, o) === 1 && !free.delete(`${x! + row.x_axle}|${y! + o}`)) return true;
        }
      }
    }
    return free.size > 0;
  });
  expect(wrong).toEqual([]);
});

test('a gift leads to no gift that holds it', () => {
  const gifts = Cfg.CfgGiftData!;
  const opens = (id: number, seen: number[]): boolean =>
    seen.includes(id) ||
    (gifts[id]?.gift ?? []).some((entry: ItemAmount) => opens(entry.item_id, [...seen, id]));
  expect(Object.keys(gifts).filter((id) => opens(Number(id), []))).toEqual([]);
});
