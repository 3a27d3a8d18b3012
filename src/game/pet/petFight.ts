import type { EmbattledPet } from '#game/role/roleSources';
import type { PB_SCRolePetData } from '#proto';
import { PetData } from './PetData';
import { petOther } from './petConfig';

/** The battle positions. */
export const positions = [0, 1] as const;

/** The role level that opens a position. */
export function positionLevel(position: number): number {
  const { pet_position = 0, pet_position2 = 0 } = petOther() ?? {};
  return position === 0 ? pet_position : pet_position2;
}

const fighters = () => positions.flatMap((position) => PetData.Inst().petInFight(position) ?? []);

export function isInFight(petIndex: number): boolean {
  return fighters().some((pet) => pet.petIndex === petIndex);
}

/** Whether a pet may go into another one that awakens: one of its kind that is as far and does not fight. */
export function isTwin(twin: PB_SCRolePetData, { petId, petOrder, petIndex }: PB_SCRolePetData): boolean {
  const isEqual = twin.petId === petId && twin.petOrder >= petOrder && twin.petIndex !== petIndex;
  return isEqual && !isInFight(twin.petIndex);
}

/** What the pets in battle add to the role's power; nothing is known before the server has told of them. */
export function fightingCapability(): number | undefined {
  if (PetData.Inst().PetAllInfo === undefined) return undefined;
  return fighters().reduce((sum, { capability }) => sum + Number(capability), 0);
}

/** The first pet in battle, as players compare theirs. */
export function embattledPet(): EmbattledPet | undefined {
  const [pet] = fighters();
  if (pet === undefined) return undefined;
  const { petId, petOrder, petLevel, capability, attrList } = pet;
  return { petId, petOrder, petLevel, capability: Number(capability), attrs: new Map(attrList.entries()) };
}
