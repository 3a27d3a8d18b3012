import { petRow } from './petConfig';
import { PetClothData } from './skin/PetClothData';

/** How a pet shows itself; a worn skin gives it another name and body. */
export function petLook({ petId, petIndex }: { petId: number; petIndex: number }): {
  name: string;
  res: number;
} {
  const row = petRow(petId);
  const skin = PetClothData.Inst().wornBy(petIndex);
  return { name: skin?.name ?? row?.pet_name ?? '', res: skin?.res_id ?? row?.pet_res ?? 0 };
}
