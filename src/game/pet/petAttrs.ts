import type { AttrAmount } from '#config/tables/cells';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import type { PB_SCRolePetData } from '#proto';
import { petRow } from './petConfig';

const baseTypes = [BATTLE_ATTR.HP, BATTLE_ATTR.ATTACK, BATTLE_ATTR.ARMOR, BATTLE_ATTR.SPEED];

/** What a list adds to an attribute. */
export function amountOf(list: readonly AttrAmount[] | undefined, type: number): number {
  return list?.find((entry) => entry.type === type)?.add ?? 0;
}

export interface PetBaseAttr {
  type: number;
  /** What every pet of the kind has. */
  base_num: number;
  /** What this one has gained since. */
  grow_num: number;
}

export function baseAttrs({ petId, attrList }: PB_SCRolePetData): PetBaseAttr[] {
  const own = petRow(petId)?.pet_att;
  return baseTypes.map((type) => {
    const base_num = amountOf(own, type);
    return { type, base_num, grow_num: (attrList[type] ?? 0) - base_num };
  });
}

/** All attributes, for the window that lists them. */
export function allAttrs({ attrList }: PB_SCRolePetData): { attrType: number; attrValue: number }[] {
  return attrList.map((attrValue, attrType) => ({ attrType, attrValue })).slice(1);
}
