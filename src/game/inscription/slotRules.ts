import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { Item } from '#game/bag/Item';
import { InscriptionData, none, type OwnedInscription } from './InscriptionData';
import {
  attrLine,
  attrsAt,
  GetCollectCfg,
  InscriptionKind,
  inscriptionOther,
  rowsOf,
  skillLine,
} from './inscriptionRows';

/** The slots from this one on take core inscriptions. */
export const firstCoreSlot = 18;
export const slotCount = 20;

/** An inscription that a slot could take, or takes. */
export interface Candidate extends OwnedInscription {
  name: string;
  color: number;
  /** One like it is worn already, so that it can't be worn here. */
  with_same: boolean;
  unlock_level: number;
  /** The tower has been climbed high enough to wear it. */
  is_lock: boolean;
  attr_str: string;
  /** Worn in this slot. */
  is_equiped: boolean;
  is_ts: boolean;
  atts: AttrAmount[];
}

export const kindOfSlot = (slot: number): InscriptionKind =>
  slot >= firstCoreSlot ? InscriptionKind.Core : InscriptionKind.Normal;

/** The floor that opens the slot. */
export const unlockOfSlot = (slot: number): number =>
  Cfg.CfgInscriptionData?.hole.find(({ hole }) => hole === slot)?.unlock ?? 0;

export const isSlotOpen = (slot: number): boolean =>
  InscriptionData.Inst().RuneInfo().tower_level >= unlockOfSlot(slot);

export function wornIn(slot: number): OwnedInscription {
  const data = InscriptionData.Inst();
  return data.GetKnapsackItem(data.GetWornIndex(slot));
}

/** All that is worn, with its slot. */
export function wornInscriptions(): { slot: number; owned: OwnedInscription }[] {
  const { rune_wear_list } = InscriptionData.Inst().RuneInfo();
  return rune_wear_list.flatMap((index, slot) =>
    index > none ? [{ slot, owned: InscriptionData.Inst().GetKnapsackItem(index) }] : [],
  );
}

/** Of each family only one may be worn; in the slot itself another quality may take its place. */
export function CheckIsSame(family: number, kind: number, color: number, slot: number): boolean {
  return wornInscriptions().some((worn) => {
    const row = GetCollectCfg(worn.owned.id);
    return (
      row !== undefined &&
      row.att_type === family &&
      row.type === kind &&
      (worn.slot !== slot || row.color === color)
    );
  });
}

/** Of core inscriptions with the same skill only one may be worn. */
export function CheckIsSameForTs(id: number, level: number): boolean {
  const skill = rowsOf({ id, level }).core?.skill_id;
  return wornInscriptions().some(
    ({ owned }) => owned.id === id || (skill !== undefined && rowsOf(owned).core?.skill_id === skill),
  );
}

/** What the bag has for a slot, the highest quality first; without a slot, for the one on show. */
export function GetSelectList(slot = InscriptionData.Inst().GetOperPos()): Candidate[] {
  const data = InscriptionData.Inst();
  const { rune_knapsack_list, tower_level } = data.RuneInfo();
  const worn = data.GetWornIndex(slot);
  const kind = kindOfSlot(slot);
  const candidates = rune_knapsack_list.flatMap((owned): Candidate[] => {
    const { core, normal, color } = rowsOf(owned);
    const { index, id, level } = owned;
    const common = { index, id, level, color, name: Item.GetName(id), is_equiped: index === worn };
    if (core !== undefined) {
      if (kind !== InscriptionKind.Core) return [];
      const with_same = CheckIsSameForTs(id, level);
      const attr_str = skillLine(core);
      return [{ ...common, with_same, unlock_level: 0, is_lock: true, attr_str, is_ts: true, atts: [] }];
    }
    if (normal?.type !== kind) return [];
    const atts = attrsAt(normal, level);
    return [
      {
        ...common,
        with_same: CheckIsSame(normal.att_type, kind, color, slot),
        unlock_level: normal.unlock,
        is_lock: tower_level >= normal.unlock,
        attr_str: attrLine(atts),
        is_ts: false,
        atts,
      },
    ];
  });
  return candidates.sort((a, b) => b.color - a.color);
}

export const GetCurSelectItem = (slot?: number): Candidate | undefined =>
  GetSelectList(slot).find(({ is_equiped }) => is_equiped);

/** What a level more takes: material, or spare copies of a core inscription. */
export function levelCost(slot: number): { stuff: number; need: number; held: number } {
  const { core, upgrade } = rowsOf(wornIn(slot));
  if (core === undefined) {
    const stuff = inscriptionOther()?.up_item_id ?? 0;
    return { stuff, need: upgrade?.exp ?? 0, held: Item.GetNum(stuff) };
  }
  const spare = GetSelectList(slot).filter(({ id, is_equiped }) => id === core.id && !is_equiped);
  return { stuff: core.up_item_id, need: core.up_item_num, held: spare.length };
}
