import type { PB_SCRolePetData } from '#proto';
import { askChange } from '#ui/popups/askOnce';
import type { PET_OP_TYPE } from './PET_OP_TYPE';
import { PetCtrl } from './PetCtrl';
import { PetData } from './PetData';

/** The name of all requests that change the pet. */
export const petRequest = ({ petIndex }: { petIndex: number }): string => `pet ${petIndex}`;

/**
 * Asks for a change of a pet, and tells whether it did: while one is unanswered further ones are not sent. `done` hears
 * later whether the pet has changed, also after a refusal or when no answer comes.
 */
export function changePet(
  pet: PB_SCRolePetData,
  type: PET_OP_TYPE,
  { param_2 = 0, param_3 = 0, list = [] as readonly number[] } = {},
  done?: (isChanged: boolean) => void,
): boolean {
  const data = PetData.Inst();
  const { petIndex } = pet;
  const send = () => PetCtrl.Inst().SendPetReq(type, petIndex, param_2, param_3, list);
  return askChange(petRequest(pet), data.ResultData, () => data.GetPetInfo(petIndex), send, done);
}
