import type { PB_SCRolePetData } from '#proto';
import { askChange } from '#ui/popups/askOnce';
import { PET_OP_TYPE } from './PET_OP_TYPE';
import { PetCtrl } from './PetCtrl';
import { PetData } from './PetData';

const skillIn = ({ skillList }: PB_SCRolePetData, cell: number) => skillList[cell];

/** What each request changes in the pet: the answers to others bring its record anew, too. */
const marks = {
  [PET_OP_TYPE.LEVEL_UP]: ({ petLevel, petExp }) => [petLevel, petExp],
  [PET_OP_TYPE.GRADE_UP]: ({ petOrder }) => petOrder,
  [PET_OP_TYPE.GRADE_UP_EVO]: ({ petId }) => petId,
  [PET_OP_TYPE.SKILL_LEARN]: skillIn,
  [PET_OP_TYPE.SKILL_UNLOCK]: skillIn,
  [PET_OP_TYPE.DISCARD]: ({ petIndex }) => petIndex,
} satisfies Partial<Record<PET_OP_TYPE, (pet: PB_SCRolePetData, cell: number) => unknown>>;

type PetChange = keyof typeof marks;

interface PetChangeParam {
  /** Of a skill. */
  cell?: number;
  param_2?: number;
  param_3?: number;
  list?: readonly number[];
}

/** What a change of the pet is asked by. */
export const petRequest = ({ petIndex }: PB_SCRolePetData, type: PetChange, cell = 0): string =>
  `pet ${petIndex} ${type} ${cell}`;

/**
 * Asks for a change of a pet, and tells whether it did: while one is unanswered further ones of its kind are not sent.
 * `done` hears later whether the pet has changed, also after a refusal or when no answer comes.
 */
export function changePet(
  pet: PB_SCRolePetData,
  type: PetChange,
  { cell = 0, param_2 = cell, param_3 = 0, list = [] }: PetChangeParam = {},
  done?: (isChanged: boolean) => void,
): boolean {
  const data = PetData.Inst();
  const { petIndex } = pet;
  const mark = () => {
    const now = data.GetPetInfo(petIndex);
    return now && marks[type](now, cell);
  };
  const send = () => PetCtrl.Inst().SendPetReq(type, petIndex, param_2, param_3, list);
  return askChange(petRequest(pet, type, cell), data.ResultData, mark, send, done);
}
