/*
 * Checks that the icons named in the config tables resolve to a picture. Each row pairs an icon
 * kind with a function that collects ids from the loaded tables; the shared test body turns each
 * id into a path through `IconGeterFuncs` and looks up its frame.
 */
import { beforeAll, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { pictureFrame } from '#platform/assets/pictures';
import { useEnvironment } from '#platform/env/Environment';
import { loadTables } from '#server/tables';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { IconGeterFuncs } from './IconGeterFuncs';

type Icons = readonly (string | number | undefined)[];

const itemTables = [
  'CfgOtherData',
  'CfgEquipData',
  'CfgEquipShiLianData',
  'CfgEquipAngleData',
  'CfgWaBaoData',
  'CfgPetItemData',
  'CfgGemData',
  'CfgGemDrawData',
  'CfgDebrisData',
  'CfgTitleItemData',
  'CfgGiftData',
  'CfgInscriptionItemData',
  'CfgHarnessData',
  'CfgScrollItemData',
  'CfgBlockModelItemData',
  'CfgBlockItemData',
  'CfgLingShiItemData',
] as const;

beforeAll(() => {
  useEnvironment(new NodeEnvironment());
  loadTables();
});

// The icons are wrapped in functions because these rows are built while tests are collected,
// before `beforeAll` has loaded `Cfg`.
test.each<[what: string, kind: ICON_TYPE, icons: () => Icons]>([
  [
    'items',
    ICON_TYPE.ITEM,
    () => itemTables.flatMap((table) => Object.values(Cfg[table]!).map(({ icon_id }) => icon_id)),
  ],
  [
    'passive skills',
    ICON_TYPE.SKILL,
    () => Cfg.CfgPassiveSkillData!.passive_cfg.map((row) => row.skill_icon),
  ],
  [
    'spirit skills',
    ICON_TYPE.SKILL,
    () => Cfg.CfgLingShiData!.lingshi_skill.flatMap((row) => [row.skill_icon, row.icon]),
  ],
  [
    'costume skills',
    ICON_TYPE.SKILL,
    () => Cfg.CfgPetClothData!.pet_skill_level.map((row) => row.skill_icon),
  ],
  ['spirits', ICON_TYPE.LingShiPicture, () => Cfg.CfgLingShiData!.lingshi.map(({ icon }) => icon)],
  ['worn spirits', ICON_TYPE.LingShiEquip, () => Cfg.CfgLingShiData!.lingshi.map(({ icon }) => icon)],
  ['magic circles', ICON_TYPE.FaZhen, () => Cfg.CfgAngelData!.angel_res.map((row) => row.fazhen_show)],
  ['artifacts', ICON_TYPE.ShenQi, () => Cfg.CfgShenQiData!.shenqi_type.map(({ icon }) => icon)],
  ['finds', ICON_TYPE.KaoGu, () => Object.values(Cfg.CfgWaBaoData!).map(({ icon_id }) => icon_id)],
  ['heads', ICON_TYPE.Role, () => Object.keys(Cfg.CfgTouXiangData!.touxiang)],
  ['unlocked functions', ICON_TYPE.FunOpen, () => Cfg.CfgFunOpen!.funopen.map((row) => row.client_icon)],
  [
    'activities',
    ICON_TYPE.ACT,
    () =>
      Object.values(Cfg.CfgActivityData!).flatMap((rows: { sprite?: string }[]) =>
        rows.map(({ sprite }) => sprite),
      ),
  ],
])('all %s have their picture', (_what, kind, icons) => {
  // Ids shared by several rows are checked once, and rows without an icon are skipped; an id of 0
  // is still checked.
  const named = [...new Set(icons())].filter((icon) => icon !== undefined && icon !== '');
  // An empty list would pass the last check without testing anything, so at least four different
  // icons are required.
  expect(named.length).toBeGreaterThan(3);
  // Gathers the ids whose frame has no source, so that a failure lists them all at once.
  const missing = named.filter((icon) => pictureFrame(IconGeterFuncs[kind](icon!)).source === null);
  expect(missing).toEqual([]);
});
