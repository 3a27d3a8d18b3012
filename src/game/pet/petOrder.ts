/*
 * Ranks the player's pets on a copy, so the order held by `PetData` stays untouched.
 */
import type { PB_SCRolePetData } from '#proto';
import { PetData } from './PetData';
import { petRow } from './petConfig';

const colorOf = ({ petId }: PB_SCRolePetData): number => petRow(petId)?.pet_color ?? 0;

/** The player's pets, the strongest first. */
export function sortedPets(): PB_SCRolePetData[] {
  // Each later key counts only when all earlier ones tie.
  return [...PetData.Inst().pets].sort(
    (a, b) =>
      b.petLevel - a.petLevel ||
      b.petOrder - a.petOrder ||
      colorOf(b) - colorOf(a) ||
      a.petIndex - b.petIndex,
  );
}
