/*
 * Raises the skins a player owns and decides which pet wears them, both in the clothList of the
 * pets' state. Importing it registers the two operations; battles later read a skin's level and
 * wearer from the same list.
 */
import { Cfg } from '#config/tables/index';
import { PET_OP_TYPE } from '#game/pet/PET_OP_TYPE';
import { PET_RET_TYPE } from '#game/pet/PET_RET_TYPE';
import { PB_SCRoleClothData } from '#proto';
import { pay } from './bag';
import { onPet, petOperations, pets, tellPetResult } from './pets';

/** More of a skin's item unlock the skin and raise it. */
petOperations.set(PET_OP_TYPE.CLOTH_UP, (player, { param_1: itemId }) => {
  const { clothList } = pets.of(player);
  const cloth = clothList.find((other) => other.itemId === itemId);
  // A skin not owned yet counts as level 0, so the first purchase asks for the row of level 1. An
  // unknown skin and one at its highest level both lack a row, and nothing is paid.
  const level = (cloth?.level ?? 0) + 1;
  const row = Cfg.CfgPetClothData!.pet_cloth_up.find(
    ({ id, petcloth_order }) => id === itemId && petcloth_order === level,
  );
  if (row === undefined || !pay(player, [{ item_id: itemId, num: row.petcloth_count }])) return;
  if (cloth === undefined) clothList.push(PB_SCRoleClothData.create({ itemId, level }));
  else cloth.level = level;
  tellPetResult(player, PET_RET_TYPE.CLOTH_UP, itemId, level);
});

/** A pet wears one skin, and a skin has one wearer. */
onPet(PET_OP_TYPE.CLOTH_WEAR, (player, { petIndex }, { param_2: itemId }) => {
  const { clothList } = pets.of(player);
  const cloth = clothList.find((other) => other.itemId === itemId);
  if (cloth === undefined) return;
  // Takes off the pet's former skin before the new one is put on; the other way round, this loop
  // would undo the change. Overwriting petIndex takes the skin from another pet that wore it.
  for (const other of clothList) if (other.petIndex === petIndex) other.petIndex = 0;
  cloth.petIndex = petIndex;
  tellPetResult(player, PET_RET_TYPE.CLOTH_WEAR, itemId, petIndex);
});
