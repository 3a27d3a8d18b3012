import { BATTLE_ATTR, IsPercent } from '#framework/enums/BATTLE_ATTR';
import { hooks } from '#framework/hooks';
import type { PB_EquipData } from '#proto';
import { GetCfgValue } from '../CfgHelper';
import { Cfg } from '../tables/index';
import { type AttChangeData, CfgAttrUp, EquipAttrUp } from './AttrEntry';
import { DataHelper } from './DataHelper';
import { spiritShares } from './fieldBonus';

type Entry = Readonly<Pick<CfgAttrUp, 'type' | 'add'>>;
/** Tables and messages carry the pair under either names. */
type AnyEntry = Entry | { readonly attrType: number; readonly attrValue: number };

const BASE_ATTRS = [BATTLE_ATTR.HP, BATTLE_ATTR.ATTACK, BATTLE_ATTR.ARMOR, BATTLE_ATTR.SPEED];

/** The columns of the score table; other attributes score nothing. */
const SCORE_COLUMNS: Readonly<Record<number, string | undefined>> = {
  [BATTLE_ATTR.HP]: 'hp_score',
  [BATTLE_ATTR.ATTACK]: 'att_score',
  [BATTLE_ATTR.ARMOR]: 'def_score',
  [BATTLE_ATTR.SPEED]: 'speed_score',
  [BATTLE_ATTR.TRUE_DAMAGE]: 'zuizhongshanghai_score',
  [BATTLE_ATTR.VAMPIRIC]: 'xixue_score',
  [BATTLE_ATTR.COUNTER]: 'fanji_score',
  [BATTLE_ATTR.COMBO]: 'lianji_score',
  [BATTLE_ATTR.EVASION]: 'shanbi_score',
  [BATTLE_ATTR.CRITICAL]: 'baoji_score',
  [BATTLE_ATTR.STUN]: 'jiyun_score',
  [BATTLE_ATTR.VAMPIRIC_IMMUNITY]: 'de_xixue_score',
  [BATTLE_ATTR.COUNTER_IMMUNITY]: 'de_fanji_score',
  [BATTLE_ATTR.COMBO_IMMUNITY]: 'de_lianji_score',
  [BATTLE_ATTR.EVASION_IMMUNITY]: 'de_shanbi_score',
  [BATTLE_ATTR.CRITICAL_IMMUNITY]: 'de_baoji_score',
  [BATTLE_ATTR.STUN_IMMUNITY]: 'de_jiyun_score',
  [BATTLE_ATTR.TYRANNY]: 'baonue_score',
  [BATTLE_ATTR.BENEVOLENCE]: 'renai_score',
  [BATTLE_ATTR.MUDDY]: 'nining_score',
  [BATTLE_ATTR.INTERDICTION]: 'jinliao_score',
  [BATTLE_ATTR.REJUVENATION]: 'huifu_score',
  [BATTLE_ATTR.BULLYING]: 'qiling_score',
  [BATTLE_ATTR.PILLAGE]: 'luecai_score',
  [BATTLE_ATTR.GLADIATUS]: 'jiaodoushi_score',
};

/** A percentage is counted in hundredths, and weighs less. */
const PERCENT_DIVISOR = 40;

/** An attribute's value as windows show it. */
function Percent(type: number, value: number | string): string | number {
  return IsPercent.has(type) ? `${Number(value) / 100}%` : value;
}

/** The four base attributes, each with an entry, and all others. */
function GetAttrBaseAddList<E extends Entry>(
  list: readonly E[],
): { base_list: (E | CfgAttrUp)[]; add_list: E[] } {
  return {
    base_list: BASE_ATTRS.map(
      (type) => list.findLast((entry) => entry.type === type) ?? new CfgAttrUp(type, 0),
    ),
    add_list: list.filter(({ type }) => type > BATTLE_ATTR.SPEED),
  };
}

/** The row of a role level; levels above the table count as its last one. */
function scoreRow(level: number): object | undefined {
  const rows = Cfg.CfgScoreData?.att_score ?? [];
  return rows[Math.min(level, rows.length) - 1];
}

/** The combat score of the attributes at a role's level, the player's own when none is given. */
function GetPower(list: readonly AnyEntry[], asText: false, level?: number): number;
function GetPower(list: readonly AnyEntry[], asText?: true, level?: number): string;
function GetPower(list: readonly AnyEntry[], asText = true, level = hooks.roleLevel()): number | string {
  const row = scoreRow(level);
  let power = 0;
  for (const entry of list) {
    const [type, value] = 'type' in entry ? [entry.type, entry.add] : [entry.attrType, entry.attrValue];
    const column = SCORE_COLUMNS[type];
    if (row === undefined || column === undefined) continue;
    const score = GetCfgValue<number>(row, column) ?? 0;
    power += Math.floor(IsPercent.has(type) ? (score * value) / PERCENT_DIVISOR : score * value);
  }
  return asText ? DataHelper.ConverMoney(power) : power;
}

/** The attributes of a piece of equipment: always the four base ones, then its own. */
function EquipAttrToAttrUp(equip: Omit<PB_EquipData, 'itemId' | 'equipType'>): EquipAttrUp[] {
  const bonus = spiritShares(hooks.wornSpirit(), equip.scrollEqBuff);
  const own = [
    { type: equip.attrType1, add: equip.attrValue1 },
    { type: equip.attrType2, add: equip.attrValue2 },
  ].filter(({ type }) => type !== 0);
  return [
    { type: BATTLE_ATTR.HP, add: equip.hp },
    { type: BATTLE_ATTR.ATTACK, add: equip.attack },
    { type: BATTLE_ATTR.ARMOR, add: equip.defend },
    { type: BATTLE_ATTR.SPEED, add: equip.speed },
    ...own,
  ].map(({ type, add }) => new EquipAttrUp(type, add, bonus));
}

/** Pairs the values now with those after an upgrade; what the upgrade does not name stays as it is. */
function AttrChangeData(current: readonly Entry[], next?: readonly Entry[] | null): AttChangeData[] {
  const changes = new Map<number, AttChangeData>();
  for (const { type, add } of current) changes.set(type, { type, cur_num: add, next_num: next ? add : 0 });
  for (const { type, add } of next ?? []) {
    changes.set(type, { type, cur_num: changes.get(type)?.cur_num ?? 0, next_num: add });
  }
  return [...changes.values()];
}

export const AttrHelper = { Percent, GetAttrBaseAddList, GetPower, EquipAttrToAttrUp, AttrChangeData };
