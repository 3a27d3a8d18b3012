import { sumAttrs } from '#config/helpers/sumAttrs';
import { Item } from '#game/bag/Item';
import { InscriptionData } from './InscriptionData';
import { attrsAt, GetSkillCfgForTs, GetSpCfgById, rowsOf } from './inscriptionRows';
import { levelCost } from './slotRules';
import { isSlotOpen, slotCount, unlockOfSlot, wornIn, wornInscriptions } from './slots';

/** A slot with what it wears; an id of 0 stands for nothing. */
export interface SlotEntry {
  index: number;
  id: number;
  level: number;
  /** The floor that opens the slot. */
  lock_level: number;
  /** The slot is open. */
  is_lock: boolean;
}

/** An attribute at the present level and at the next one. */
export interface AttrStep {
  is_max: boolean;
  att_type: number;
  att_value: number;
  next_value: number;
}

/** The slot on show. */
export interface SlotDetail {
  is_empty: boolean;
  level: number;
  name: string;
  attr_list: AttrStep[];
  /** What a core inscription does; empty for others. */
  skill: string;
  is_ts: boolean;
  is_max: boolean;
  /** What a level more takes, and how much of it the player has. */
  stuff: number;
  need: number;
  cur_num: number;
}

export function GetMainEquipList(): SlotEntry[] {
  return Array.from({ length: slotCount }, (_, slot) => {
    const { id, level } = wornIn(slot);
    return { index: slot, id, level, lock_level: unlockOfSlot(slot), is_lock: isSlotOpen(slot) };
  });
}

export function GetMainDetail(): SlotDetail {
  const slot = InscriptionData.Inst().GetOperPos();
  const worn = wornIn(slot);
  const { core, normal, maxLevel } = rowsOf(worn);
  const { stuff, need, held } = levelCost(slot);
  const is_max = worn.level >= maxLevel;
  const next = normal && !is_max ? attrsAt(normal, worn.level + 1) : [];
  const attrs = core === undefined && normal !== undefined ? attrsAt(normal, worn.level) : [];
  return {
    is_empty: core === undefined && normal === undefined,
    level: worn.level,
    name: worn.id === 0 ? '' : Item.GetName(worn.id),
    attr_list: attrs.map(({ type, add }, place) => ({
      is_max,
      att_type: type,
      att_value: add,
      next_value: next[place]?.add ?? 0,
    })),
    skill: core === undefined ? '' : (GetSkillCfgForTs(core.skill_id, core.skill_level)?.skill_desc ?? ''),
    is_ts: core !== undefined,
    is_max,
    stuff,
    need,
    cur_num: held,
  };
}

/** What all worn inscriptions add together. */
export function GetTotalInscriptionAttr(): { attrType: number; attrValue: number }[] {
  const attrs = wornInscriptions().flatMap(({ owned: { id, level } }) => {
    const { normal } = rowsOf({ id, level });
    return normal === undefined || GetSpCfgById(id, level) !== undefined ? [] : attrsAt(normal, level);
  });
  return sumAttrs(attrs).map(({ type, add }) => ({ attrType: type, attrValue: add }));
}
