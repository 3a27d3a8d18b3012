import { Cfg } from '#config/tables/index';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { FunOpen } from '#game/unlocks/FunOpen';
import { PetData } from '../PetData';
import { freeTsGems, GetWearableTsGemByLevel } from './gemLists';
import { GetGemCfgByLevel, GetPetGemCfg, gemRows, tsGemRow } from './gemRows';
import { gemSlotsOf } from './gemSlots';
import { firstTsSlot } from './PetGemData';

/** The compose type of special gems; normal gems go by their own types. */
export const tsGemType = 4;

const isOpen = (modKey: number) => FunOpen.Inst().GetFunIsOpen(modKey).is_open;

/** 1 when the player holds what one gem of the kind and level is made of. */
export function GetSingleGemComposeRed(itemId: number, level: number): number {
  const row = GetPetGemCfg(itemId);
  const need = (row ?? tsGemRow(level))?.gem_num;
  if (level <= 1 || need === undefined) return 0;
  const source = row && GetGemCfgByLevel(row.gem_type, level - 1);
  const held = row ? Item.GetNum(source?.gem_id ?? 0) : GetWearableTsGemByLevel(level - 1).length;
  return Number(held >= need);
}

export function GetGemComposeRedByType(type: number): number {
  const isRed =
    type === tsGemType
      ? Cfg.CfgPetData?.pet_ts_gem.some((row) => GetSingleGemComposeRed(row.to_item_id, row.ts_gem_level))
      : gemRows().some((row) => row.gem_type === type && GetSingleGemComposeRed(row.gem_id, row.level));
  return Number(isRed ?? false);
}

export function GetGemComposeRed(): number {
  if (!isOpen(Mod.Pet.View)) return 0;
  return Number([0, 1, 2, 3, tsGemType].some((type) => GetGemComposeRedByType(type) > 0));
}

/** 1 when the player holds a gem for the slot. */
export function GetGemRedByPos(slot: number): number {
  if (slot >= firstTsSlot) return Number(freeTsGems().length > 0);
  return Number(gemRows().some(({ gem_type, gem_id }) => gem_type === slot && Item.GetNum(gem_id) > 0));
}

/** 1 when gems can be composed, or a slot of the pet is empty that could be filled. */
export function GetPetGemRed(petIndex: number): number {
  const pet = PetData.Inst().GetPetInfo(petIndex);
  if (pet === undefined || !isOpen(Mod.Pet.PetGem)) return 0;
  const canFill = () =>
    gemSlotsOf(pet).some(({ gem_data, pos }) => gem_data.item_id === 0 && GetGemRedByPos(pos) > 0);
  return Number(GetGemComposeRed() > 0 || canFill());
}

export function GetGemRed(): number {
  if (!isOpen(Mod.Pet.View)) return 0;
  return Number(PetData.Inst().pets.some(({ petIndex }) => GetPetGemRed(petIndex) > 0));
}
