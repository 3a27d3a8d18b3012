import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { PetAdvanceRow, PetEvoRow, PetOtherRow, PetRow, PetUpRow } from '#config/tables/pets';

/** The numbers that hold for all pets; nothing before the tables are loaded. */
export const petOther = (): PetOtherRow | undefined => Cfg.CfgPetData?.other[0];

export function petRow(petId: number): PetRow | undefined {
  return Cfg.CfgPetData?.pet.find(({ pet_id }) => pet_id === petId);
}

function levelRow(petId: number, level: number): PetUpRow | undefined {
  const type = petRow(petId)?.pet_type;
  return Cfg.CfgPetData?.pet_up.find((row) => row.pet_type === type && row.pet_level === level);
}

/** What a pet's level adds to it; nothing beyond the highest level. */
export function levelAttrs(petId: number, level: number): readonly AttrAmount[] | undefined {
  return levelRow(petId, level)?.up_att;
}

/** The experience that leads from a level to the next; nothing at the highest level. */
export function levelNeed(petId: number, level: number): number | undefined {
  return levelRow(petId, level + 1)?.up_exp;
}

/** The experience that leads from a level to the highest one. */
export function needToHighest(petId: number, level: number): number {
  const need = levelNeed(petId, level);
  return need === undefined ? 0 : need + needToHighest(petId, level + 1);
}

/** What the release of a pet gives back. */
export function releaseReturn(petId: number, level: number): PetUpRow['abandon'] {
  return levelRow(petId, level)?.abandon ?? [];
}

/** The row of an order holds what the order adds, and what the next one costs. */
export function orderRow(petId: number, order: number): PetAdvanceRow | undefined {
  return Cfg.CfgPetData?.pet_advance.find((row) => row.pet_id === petId && row.order === order);
}

/** Into what a pet evolves and what that costs; nothing for one that can't. */
export function evolutionRow(petId: number): PetEvoRow | undefined {
  return Cfg.CfgPetData?.pet_evo.find(({ pet_type }) => pet_type === petId);
}

/** What pets eat, and the experience in it. A request names the food by its place. */
export function expItems(): { item_id: number; exp: number }[] {
  const other = petOther();
  if (other === undefined) return [];
  return [
    { item_id: other.pet_exp_item_0, exp: other.pet_exp_0 },
    { item_id: other.pet_exp_item_1, exp: other.pet_exp_1 },
    { item_id: other.pet_exp_item_2, exp: other.pet_exp_2 },
  ];
}
