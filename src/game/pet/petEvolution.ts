import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { PB_SCRolePetData } from '#proto';
import { PetData } from './PetData';
import { amountOf, baseAttrs } from './petAttrs';
import { evolutionRow, levelAttrs, petOther, petRow } from './petConfig';

/** The kind can evolve, and the level is high enough. */
export function isEvolutionShown({ petId, petLevel }: { petId: number; petLevel: number }): boolean {
  return evolutionRow(petId) !== undefined && petLevel >= (petOther()?.pet_evo_level ?? 0);
}

export function isEvolutionPayable(petId: number): boolean {
  const row = evolutionRow(petId);
  return row !== undefined && Item.GetNum(row.evo_item_id) >= row.item_id_num;
}

/** The pet can evolve right now. */
export function mayEvolve(pet: { petId: number; petLevel: number }): boolean {
  return isEvolutionShown(pet) && isEvolutionPayable(pet.petId);
}

export function evolutionRed(): number {
  return Number(PetData.Inst().pets.some(mayEvolve));
}

/** An attribute before and after an evolution. */
export interface EvolvedAttr {
  /** The attribute's name. */
  type: string;
  add: number;
  next_add: number;
}

export interface EvolDetail {
  name: string;
  next_name: string;
  /** The bodies before and after. */
  pet_res: number;
  next_pet_res: number;
  attr_list: EvolvedAttr[];
  up_data: { item_id: number; num: number };
}

const title = (petId: number, level: number) => Format(Language.Pet.UpTip, petRow(petId)?.pet_name, level);

/** What an evolution makes of the pet; nothing for one that can't evolve. */
export function evolutionOf(pet: PB_SCRolePetData): EvolDetail | undefined {
  const row = evolutionRow(pet.petId);
  const other = petOther();
  if (row === undefined || other === undefined) return undefined;
  const { petId, petLevel } = pet;
  const next = { petId: row.pet_type_after, petLevel: petLevel + other.pet_evo_level_up };
  next.petLevel = Math.min(next.petLevel, other.pet_level_max);
  return {
    name: title(petId, petLevel),
    next_name: title(next.petId, next.petLevel),
    pet_res: petRow(petId)?.pet_res ?? 0,
    next_pet_res: petRow(next.petId)?.pet_res ?? 0,
    attr_list: evolvedAttrs(pet, next),
    up_data: { item_id: row.evo_item_id, num: row.item_id_num },
  };
}

/** The server knows the values; until it has told them they are worked out from the tables. */
function evolvedAttrs(pet: PB_SCRolePetData, next: { petId: number; petLevel: number }): EvolvedAttr[] {
  const { evol_attr } = PetData.Inst();
  const told = evol_attr?.petIndex === pet.petIndex ? evol_attr.attrList : undefined;
  const [bonus, nextBonus] = [pet, next].map(({ petId, petLevel }) => levelAttrs(petId, petLevel));
  return baseAttrs(pet).map(({ type, base_num, grow_num }) => {
    const base = amountOf(petRow(next.petId)?.pet_att, type);
    const estimate = base + grow_num - amountOf(bonus, type) + amountOf(nextBonus, type);
    const next_add = told === undefined ? estimate : (told[type - 1] ?? 0);
    return { type: AttrListName[type] ?? '', add: base_num + grow_num, next_add };
  });
}
