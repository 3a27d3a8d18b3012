import type { LingShiRow, LingShiSkillRow } from '#config/tables/growth';
import { ColorStr } from '#framework/helpers/richText';
import type { PB_SCLingShiNode } from '#proto';
import { LingShiData } from './LingShiData';

/** A skill of a spirit as windows show it. */
export interface SpiritSkill {
  name: string;
  icon: number;
  color: number;
  /** Text between "|" is highlighted. */
  text: string;
  isLocked: boolean;
  /** The text of the next level; empty beyond the last one. */
  next: string;
}

/** The skill in battle, and what the spirit does for equipment of its field. */
function skillsOf(row: LingShiSkillRow, next: LingShiSkillRow | undefined, isLocked: boolean): SpiritSkill[] {
  const { skill_name, skill_icon, skill_color: color, skill_txt, name, icon, txt } = row;
  return [
    { name: skill_name, icon: skill_icon, color, text: skill_txt, isLocked, next: next?.skill_txt ?? '' },
    { name, icon, color, text: txt, isLocked, next: next?.txt ?? '' },
  ];
}

/** Both skills, named with their level; a spirit that is not owned shows those of the first level. */
export function GetLingShiSkillShow({ id }: LingShiRow, info: PB_SCLingShiNode | undefined): SpiritSkill[] {
  const level = info?.skillLevel ?? 1;
  const row = LingShiData.Inst().GetLingShiSkillInfoByIdLevel(id, level);
  if (row === undefined) return [];
  const skills = skillsOf(row, undefined, info === undefined);
  return skills.map((skill) => ({ ...skill, name: `${skill.name} Lv.${level}` }));
}

/** Both skills now and at the next level. */
export function GetLingShiSkillUpShow(
  { id }: LingShiRow,
  info: PB_SCLingShiNode | undefined,
): { skills: SpiritSkill[]; row: LingShiSkillRow | undefined; isTop: boolean } {
  const data = LingShiData.Inst();
  const level = info?.skillLevel ?? 1;
  const row = data.GetLingShiSkillInfoByIdLevel(id, level);
  const next = data.GetLingShiSkillInfoByIdLevel(id, level + 1);
  return { skills: row ? skillsOf(row, next, info === undefined) : [], row, isTop: next === undefined };
}

/** What the spirit does for equipment of its field, line by line and without marks. */
export function GetLingShiSkillAttrShow({ id }: LingShiRow, info: PB_SCLingShiNode | undefined): string[] {
  const row = LingShiData.Inst().GetLingShiSkillInfoByIdLevel(id, info?.skillLevel ?? 1);
  return row?.txt.replaceAll('|', '').split('\n') ?? [];
}

/** Puts what stands between two "|" into the colour. */
export function GetText(text: string, color: string): string {
  const parts = text.split('|');
  return parts.map((part, index) => (index % 2 === 1 ? ColorStr(part, color) : part)).join('');
}
