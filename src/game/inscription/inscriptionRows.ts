import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import type {
  CoreInscriptionRow,
  InscriptionCollectRow,
  InscriptionOtherRow,
  InscriptionUpgradeRow,
} from '#config/tables/advance';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { PassiveSkillRow } from '#config/tables/skills';
import { tableIndex } from '#config/tables/tableIndex';

/** Both the kind of an inscription and that of the slots that take it. */
export enum InscriptionKind {
  /** Adds attributes. */
  Normal = 1,
  /** Carries a passive skill. */
  Core = 2,
}

const collectRow = tableIndex((row: InscriptionCollectRow) => [row.id] as const);
const coreRow = tableIndex((row: CoreInscriptionRow) => [row.id, row.level] as const);
const upgradeRow = tableIndex((row: InscriptionUpgradeRow) => [row.type, row.level, row.color] as const);

export const GetCollectCfg = (id: number): InscriptionCollectRow | undefined =>
  collectRow(Cfg.CfgInscriptionData?.collect, id);

/** Only core inscriptions have such a row. */
export const GetSpCfgById = (id: number, level: number): CoreInscriptionRow | undefined =>
  coreRow(Cfg.CfgInscriptionData?.ts_mingwen, id, level);

export const GetUpgradeCfg = (
  type: number,
  level: number,
  color: number,
): InscriptionUpgradeRow | undefined => upgradeRow(Cfg.CfgInscriptionData?.upgrade, type, level, color);

export const GetSkillCfgForTs = (skillId: number, skillLevel: number): PassiveSkillRow | undefined =>
  Cfg.CfgPassiveSkillData?.passive_cfg.find(
    (row) => row.skill_id === skillId && row.skill_level === skillLevel,
  );

export const inscriptionOther = (): InscriptionOtherRow | undefined => Cfg.CfgInscriptionData?.other[0];

/** What the tables say of an inscription at its level; without either row it counts for nothing. */
export interface InscriptionRows {
  core: CoreInscriptionRow | undefined;
  normal: InscriptionCollectRow | undefined;
  color: number;
  maxLevel: number;
  upgrade: InscriptionUpgradeRow | undefined;
}

export function rowsOf({ id, level }: { id: number; level: number }): InscriptionRows {
  const core = GetSpCfgById(id, level);
  const normal = GetCollectCfg(id);
  const { color, up_max_level: maxLevel } = core ?? normal ?? { color: 0, up_max_level: 0 };
  const kind = core === undefined ? (normal?.type ?? 0) : InscriptionKind.Core;
  return { core, normal, color, maxLevel, upgrade: GetUpgradeCfg(kind, level, color) };
}

export function attrsAt({ base_att, up_att }: InscriptionCollectRow, level: number): AttrAmount[] {
  return up_att.map(({ type, add }, place) => ({
    type,
    add: (base_att[place]?.add ?? 0) + add * (level - 1),
  }));
}

/** The attributes in one line, the last one first. */
export function attrLine(attrs: readonly AttrAmount[], plus = ' +'): string {
  return attrs.reduce(
    (line, { type, add }) => `${AttrListName[type]}${plus}${AttrHelper.Percent(type, add)} ${line}`,
    '',
  );
}

/** A core inscription's skill with its level. */
export function skillLine({ skill_id, skill_level }: CoreInscriptionRow): string {
  const skill = GetSkillCfgForTs(skill_id, skill_level);
  return `${skill?.skill_name ?? ''} Lv.${skill_level}`;
}
