import Long from 'long';
import { AttrHelper } from '#config/helpers/AttrHelper';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { ENUM_BATTLE_CHARACTER } from '#game/battle/bodies/SceneObjVoSpine';
import type { PET_OP_TYPE } from '#game/pet/PET_OP_TYPE';
import { PET_RET_TYPE } from '#game/pet/PET_RET_TYPE';
import { levelAttrs, orderRow, petRow } from '#game/pet/petConfig';
import { skillRow } from '#game/pet/petSkills';
import {
  PB_CSRolePetReq,
  type PB_SCRoleClothData,
  PB_SCRolePetAllInfo,
  PB_SCRolePetData,
  PB_SCRolePetRetInfo,
  PB_SCRolePetSignleInfo,
  type PB_SCRoleTSGemData,
} from '#proto';
import { battleSources } from '../battle/Fighter';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { itemStores } from './bag';
import { role } from './role';
import { skinSkills } from './skinSkills';

/** Cells that a new pet has open. */
const openCells = 2;
const noPet = 0;

export const pets = new PlayerState('pets', () => ({
  lastIndex: 0,
  petList: [] as PB_SCRolePetData[],
  tsGemList: [] as PB_SCRoleTSGemData[],
  clothList: [] as PB_SCRoleClothData[],
  /** The pets in battle by position. */
  fightPetIndex: [noPet, noPet],
}));

/** The pets of a new account: two to join, and one that may soon evolve. */
const samples = () => [
  { petId: 1, petLevel: 60, skillList: [1, 0, 0] },
  { petId: 1, petLevel: 1 },
  { petId: 3, petLevel: 20, skillList: [9, 0] },
];

/** What makes a pet strong; features add their own. */
export const petAttributes: ((player: Player, pet: PB_SCRolePetData) => readonly AttrAmount[])[] = [
  (_, { petId }) => petRow(petId)?.pet_att ?? [],
  (_, { petId, petLevel }) => levelAttrs(petId, petLevel) ?? [],
  (_, { petId, petOrder }) => orderRow(petId, petOrder)?.up_att ?? [],
  (_, { skillList }) => skillList.flatMap((id) => skillRow(id)?.att ?? []),
];

/** The values by attribute type. */
export function attrListOf(player: Player, pet: PB_SCRolePetData): number[] {
  const values = new Array<number>(BATTLE_ATTR.BATTLE_ATTR_MAX).fill(0);
  for (const source of petAttributes) {
    for (const { type, add } of source(player, pet)) values[type]! += add;
  }
  return values;
}

const attrsOf = (player: Player, pet: PB_SCRolePetData): AttrAmount[] =>
  attrListOf(player, pet).flatMap((add, type) => (add === 0 ? [] : { type, add }));

/** The pet as it is now, with what it is worth. */
export function told(player: Player, pet: PB_SCRolePetData): PB_SCRolePetData {
  const power = AttrHelper.GetPower(attrsOf(player, pet), false, role.of(player).level);
  return Object.assign(pet, { attrList: attrListOf(player, pet), capability: Long.fromNumber(power) });
}

export function petOf(player: Player, petIndex: number): PB_SCRolePetData | undefined {
  return pets.of(player).petList.find((pet) => pet.petIndex === petIndex);
}

export function sendPet(player: Player, pet: PB_SCRolePetData): void {
  player.send(PB_SCRolePetSignleInfo.create({ petNode: told(player, pet) }));
}

/** Tells the result of a request; what the numbers mean depends on its type. */
export function tellPetResult(player: Player, retType: PET_RET_TYPE, retP1 = 0, retP2 = 0): void {
  player.send(PB_SCRolePetRetInfo.create({ retType, retP1, retP2 }));
}

/** A pet joins the player's others. */
export function newPet(player: Player, values: Partial<PB_SCRolePetData>): PB_SCRolePetData {
  const state = pets.of(player);
  const pet = PB_SCRolePetData.create({
    petIndex: ++state.lastIndex,
    petLevel: 1,
    petOrder: 1,
    skillList: new Array(openCells).fill(0),
    gemItemId: [0, 0, 0, 0],
    tsGemIndex: [0, 0],
    ...values,
  });
  state.petList.push(pet);
  return pet;
}

/** Take back what a pet wears before it goes. */
export const removalListeners: ((player: Player, pet: PB_SCRolePetData) => void)[] = [];

/** The pets that go into battle with the role. */
export function petsInBattle(player: Player): PB_SCRolePetData[] {
  return pets.of(player).fightPetIndex.flatMap((petIndex) => petOf(player, petIndex) ?? []);
}

/** Takes a pet away from its player: it was released, or went into another one. */
export function removePet(player: Player, pet: PB_SCRolePetData): void {
  const { petIndex } = pet;
  const state = pets.of(player);
  for (const takeBack of removalListeners) takeBack(player, pet);
  state.petList = state.petList.filter((other) => other !== pet);
  for (const cloth of state.clothList) if (cloth.petIndex === petIndex) cloth.petIndex = noPet;
  tellPetResult(player, PET_RET_TYPE.DISCARD, petIndex);
}

/** A pet that comes as an item joins the others at once. */
itemStores.set(ITEM_BIG_TYPE.PET, (player, id, num) => {
  const petId = Number(Cfg.CfgPetItemData![id]!.param);
  for (let left = num; left > 0; left--) sendPet(player, newPet(player, { petId }));
});

battleSources.companions.push((player) => {
  const { clothList } = pets.of(player);
  return petsInBattle(player).map((pet) => {
    const { petIndex } = pet;
    const cloth = clothList.find((other) => other.petIndex === petIndex);
    return {
      kind: ENUM_BATTLE_CHARACTER.PET,
      id: pet.petId,
      attrs: attrsOf(player, pet),
      petCloth: cloth?.itemId ?? 0,
      traits: cloth && skinSkills(cloth),
    };
  });
});

type PetRequest = Pick<PB_CSRolePetReq, 'param_1' | 'param_2' | 'param_3' | 'paramList'>;

/** What the server does with a pet request, by its type. */
export const petOperations = new Map<PET_OP_TYPE, (player: Player, request: PetRequest) => void>();

/** Lets an operation run for a pet that the player has; its index is the first parameter. */
export function onPet(
  type: PET_OP_TYPE,
  run: (player: Player, pet: PB_SCRolePetData, request: PetRequest) => void,
): void {
  petOperations.set(type, (player, request) => {
    const pet = petOf(player, request.param_1);
    if (pet !== undefined) run(player, pet, request);
  });
}

/** The pets with their gems, skins and battle positions. */
export const petsFeature: Feature = {
  name: 'pets',
  handlers: [on(PB_CSRolePetReq, (player, request) => petOperations.get(request.reqType)?.(player, request))],
  onLogin(player) {
    const state = pets.of(player);
    if (state.lastIndex === 0) for (const sample of samples()) newPet(player, sample);
    const { petList, tsGemList, clothList, fightPetIndex } = state;
    for (const pet of petList) told(player, pet);
    player.send(PB_SCRolePetAllInfo.create({ petList, tsGemList, clothList, fightPetIndex }));
  },
};
