import { Item } from '#game/main/bag/Item';
import { PetData } from './PetData';
import { evolutionRow, petOther } from './petConfig';

/** The level is high enough, and the kind can evolve. */
export function isEvolutionShown(petId: number, level: number): boolean {
  return (
    level >= (petOther()?.pet_evo_level ?? Number.POSITIVE_INFINITY) && evolutionRow(petId) !== undefined
  );
}

export function isEvolutionPayable(petId: number): boolean {
  const row = evolutionRow(petId);
  return row !== undefined && Item.GetNum(row.evo_item_id) >= row.item_id_num;
}

/** The pet could evolve right now. */
export function mayEvolve({ petId, petLevel }: { petId: number; petLevel: number }): boolean {
  return isEvolutionShown(petId, petLevel) && isEvolutionPayable(petId);
}

export function evolutionRed(): number {
  return Number(PetData.Inst().pets.some(mayEvolve));
}
