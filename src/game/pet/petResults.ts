/*
 * Applies the server's answers to pet requests. `applyPetResult` picks a handler by result type
 * and hands it the shared `PetData` with two numbers, whose meaning depends on the type. A type
 * without a handler changes nothing.
 */
import { PB_SCRoleClothData, PB_SCRolePetData, type PB_SCRolePetRetInfo } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { beginCompose, endCompose } from './gem/gemNews';
import { PET_RET_TYPE } from './PET_RET_TYPE';
import { PetData } from './PetData';
import { PetEvolResultView } from './PetEvolResultView';

type Result = (data: PetData, p1: number, p2: number) => void;

/** What the results of pet requests change. */
const results: Partial<Record<PET_RET_TYPE, Result>> = {
  [PET_RET_TYPE.FIGHT](data, petIndex, position) {
    if (data.PetAllInfo === undefined) return;
    // The second number is the position; a pet index of -1 leaves it without a fighter.
    data.PetAllInfo.fightPetIndex[position] = petIndex;
    data.raise('is_embattle_change');
  },

  [PET_RET_TYPE.DISCARD]: (data, petIndex) => data.DelPet(petIndex),
  [PET_RET_TYPE.DISCARD_TS_GEM]: (data, gemIndex) => data.DelTsGem(gemIndex),

  [PET_RET_TYPE.UP_EVO](data, petIndex, petId) {
    // The window opens only for a pet that the player holds.
    if (data.GetPetInfo(petIndex) !== undefined) ViewManager.Inst().OpenView(PetEvolResultView, { petId });
  },

  [PET_RET_TYPE.CLOTH_UP](data, itemId, level) {
    // A skin already held gets its new level; an unknown one is added, unless the pets are not
    // known yet.
    const cloth = data.cloths.find((other) => other.itemId === itemId);
    if (cloth !== undefined) cloth.level = level;
    else data.PetAllInfo?.clothList.push(PB_SCRoleClothData.create({ itemId, level }));
    data.raise('flush_cloth_up', 'flush_cloth_red');
  },

  /** A pet wears one skin: the one before comes off. */
  [PET_RET_TYPE.CLOTH_WEAR](data, itemId, petIndex) {
    // A `petIndex` of 0 marks a skin that no pet wears.
    for (const cloth of data.cloths) {
      if (cloth.itemId === itemId) cloth.petIndex = petIndex;
      else if (cloth.petIndex === petIndex) cloth.petIndex = 0;
    }
    data.raise('flush_cloth_wear');
  },

  [PET_RET_TYPE.SKILL_UNLOCK](data, petIndex, cell) {
    const pet = data.GetPetInfo(petIndex);
    if (pet === undefined) return;
    // The copy keeps the stored pet unchanged until `SetRolePetSignleInfo` takes the new one; 0
    // marks the cell open and empty.
    const skillList = [...pet.skillList];
    skillList[cell] = 0;
    data.SetRolePetSignleInfo({ petNode: PB_SCRolePetData.create({ ...pet, skillList }) });
  },

  [PET_RET_TYPE.TS_GEM_COMPOSE_BEGIN]: beginCompose,
  [PET_RET_TYPE.TS_GEM_COMPOSE_END]: endCompose,
};

export function applyPetResult({ retType, retP1, retP2 }: PB_SCRolePetRetInfo): void {
  results[retType as PET_RET_TYPE]?.(PetData.Inst(), retP1, retP2);
}
