/*
 * Raises, awakens, teaches, places, releases and evolves pets, and opens the pet box. Nothing is
 * exported: importing the module registers its handlers in petOperations, levelListeners and
 * advertRewards, and requests reach them from there. Where an operation costs something, its
 * checks run first, pay comes after them, and the change follows once pay has agreed, so a refused
 * request costs nothing. Handlers change the stored pet object in place; sendPet then works out
 * its attributes and power anew and sends it.
 */
import Long from 'long';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { bit } from '#framework/helpers/bit';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { PET_OP_TYPE } from '#game/pet/PET_OP_TYPE';
import { PET_RET_TYPE } from '#game/pet/PET_RET_TYPE';
import { evolutionRow, expItems, levelNeed, orderRow, petOther, releaseReturn } from '#game/pet/petConfig';
import { positionLevel, positions } from '#game/pet/petFight';
import { cellValues, lockCost, maySkillBeLearnt, skillRow } from '#game/pet/petSkills';
import { PB_SCPetSendEvoAttr, PB_SCRolePetData } from '#proto';
import { draw } from '../chance';
import type { Player } from '../Player';
import { advertRewards } from './adverts';
import { addItems, pay } from './bag';
import {
  attrListOf,
  onPet,
  petOf,
  petOperations,
  pets,
  removePet,
  sendPet,
  tellPetResult,
  told,
} from './pets';
import { role } from './role';
import { levelListeners } from './roleGrowth';

enum Refusal {
  InBattle = 116,
  HighestLevel = 117,
  AboveRole = 210,
  /**
   * Stands both for a role too low for a battle position and for a pet that can't evolve.
   */
  Level = 110,
  WrongParameter = 100_012,
}

/**
 * An empty position holds 0, which no pet has as its index because newPet counts from 1.
 */
const isInBattle = (player: Player, petIndex: number) => pets.of(player).fightPetIndex.includes(petIndex);

// ---- levels

onPet(PET_OP_TYPE.LEVEL_UP, (player, pet, { param_2: slot, param_3: num }) => {
  // The slot comes from the request, so it may point past the list of foods; that is refused
  // before the price is built from it.
  const food = expItems()[slot];
  if (food === undefined || num === 0) player.refuse(Refusal.WrongParameter);
  else if (levelNeed(pet.petId, pet.petLevel) === undefined) player.refuse(Refusal.HighestLevel);
  else if (pet.petLevel >= role.of(player).level) player.refuse(Refusal.AboveRole);
  else if (pay(player, [{ item_id: food.item_id, num }])) {
    feed(player, pet, food.exp * num);
    sendPet(player, pet);
  }
});

/** Pets that have eaten more than they could use grow with their role. Its level also weighs their attributes. */
levelListeners.push((player) => {
  // Feeding nothing spends what was stored while the role's level held the pet back. The old
  // capability is taken first because told writes the new one onto the same pet; afterwards the
  // two couldn't be compared. A pet whose power stays the same isn't sent.
  for (const pet of pets.of(player).petList) {
    const { capability } = pet;
    feed(player, pet, 0);
    if (!told(player, pet).capability.equals(capability)) sendPet(player, pet);
  }
});

/** A pet doesn't outgrow its role; what it has eaten too much stays for later. */
function feed(player: Player, pet: PB_SCRolePetData, amount: number): void {
  // Each turn pays for one level at that level's own need. If levels 1 and 2 need 100 and 120, a
  // pet of level 1 with 250 reaches level 3 and keeps 30. The loop also ends at the highest level,
  // where levelNeed has no value, and the rest stays in petExp.
  let exp = Number(pet.petExp) + amount;
  const { level } = role.of(player);
  for (;;) {
    const need = levelNeed(pet.petId, pet.petLevel);
    if (need === undefined || exp < need || pet.petLevel >= level) break;
    exp -= need;
    pet.petLevel++;
  }
  pet.petExp = Long.fromNumber(exp);
}

// ---- awakening

onPet(PET_OP_TYPE.GRADE_UP, (player, pet, { paramList }) => {
  const row = orderRow(pet.petId, pet.petOrder);
  // Without a row for the next order the pet is at its highest, and the request ends without an
  // answer.
  if (row === undefined || orderRow(pet.petId, pet.petOrder + 1) === undefined) return;
  const twin = petOf(player, paramList[0] ?? 0);
  // The pet given up must be another one of the same kind, at least as far awakened, and out of
  // battle. Without the comparison with pet itself, a pet could be named as its own price.
  const mayGo =
    twin !== undefined &&
    twin !== pet &&
    twin.petId === pet.petId &&
    twin.petOrder >= pet.petOrder &&
    !isInBattle(player, twin.petIndex);
  if (row.need_myself_num > 0 && !mayGo) player.refuse(Refusal.WrongParameter);
  else if (pay(player, [{ item_id: row.up_order_item_id, num: row.item_id_num }])) {
    pet.petOrder++;
    // The first branch has already refused a missing twin whenever one is needed, so it exists
    // here. removePet also frees the twin's skin and tells the client that it is gone.
    if (row.need_myself_num > 0) removePet(player, twin!);
    sendPet(player, pet);
  }
});

// ---- skills

onPet(PET_OP_TYPE.SKILL_LEARN, (player, pet, { param_2: cell, param_3: book }) => {
  const skill = Cfg.CfgPetData!.pet_skill.find(({ skill_item_id }) => skill_item_id === book);
  // A negative value marks a cell that isn't open yet, 0 an open one without a skill. A cell
  // outside the list counts as closed.
  const value = cellValues(pet)[cell] ?? -1;
  const isLocked = bit.hasflag(pet.skillLockFlag, cell);
  // Looks at the chosen cell alone: the same skill in another cell doesn't count here.
  const isKnown = value === skill?.skill_id;
  if (skill === undefined || value < 0 || isLocked || isKnown || !maySkillBeLearnt(pet)) {
    player.refuse(Refusal.WrongParameter);
    return;
  }
  // The price depends on how many locked cells hold a skill; a lock flag on a cell whose id has no
  // skill row adds nothing.
  const locked = pet.skillList.filter((id, index) => skillRow(id) && bit.hasflag(pet.skillLockFlag, index));
  const { use_item_id } = petOther()!;
  const costs = [
    { item_id: book, num: 1 },
    { item_id: use_item_id, num: lockCost(locked.length) },
  ];
  if (!pay(player, costs)) return;
  pet.skillList[cell] = skill.skill_id;
  sendPet(player, pet);
});

onPet(PET_OP_TYPE.SKILL_UNLOCK, (player, pet, { param_2: cell }) => {
  // Cells open in order. With values 5, 0, -1 the request must name cell 2; its price is read from
  // the row of that number, and the new 0 leaves it open and empty.
  const next = cellValues(pet).findIndex((value) => value < 0);
  if (cell !== next) player.refuse(Refusal.WrongParameter);
  else if (pay(player, Cfg.CfgPetData!.kaigezi_rate[cell]!.open)) {
    pet.skillList[cell] = 0;
    tellPetResult(player, PET_RET_TYPE.SKILL_UNLOCK, pet.petIndex, cell);
  }
});

// ---- battle positions and release

petOperations.set(PET_OP_TYPE.SET_FIGHT, (player, { param_1: petIndex, param_2: position }) => {
  // Registered without onPet, which drops requests for unknown pets: here an index without a pet
  // empties the position. A pet already in battle is refused, so it can't hold two positions at
  // once.
  const { fightPetIndex } = pets.of(player);
  const isKnown = petOf(player, petIndex) !== undefined;
  if (!positions.some((each) => each === position)) player.refuse(Refusal.WrongParameter);
  else if (isKnown && isInBattle(player, petIndex)) player.refuse(Refusal.WrongParameter);
  else if (role.of(player).level < positionLevel(position)) player.refuse(Refusal.Level);
  else {
    fightPetIndex[position] = isKnown ? petIndex : 0;
    tellPetResult(player, PET_RET_TYPE.FIGHT, fightPetIndex[position], position);
  }
});

onPet(PET_OP_TYPE.DISCARD, (player, pet) => {
  // The last pet can't be released; that request gets no answer. The return is worked out from the
  // pet's kind and level, which removePet leaves on the object.
  if (isInBattle(player, pet.petIndex)) player.refuse(Refusal.InBattle);
  else if (pets.of(player).petList.length > 1) {
    removePet(player, pet);
    addItems(player, releaseReturn(pet.petId, pet.petLevel), PUT_REASON_TYPE.PUT_REASON_COST_PET);
  }
});

// ---- evolution

/** What the pet becomes, or nothing when it can't evolve. */
function evolved(pet: PB_SCRolePetData): PB_SCRolePetData | undefined {
  const row = evolutionRow(pet.petId);
  const { pet_evo_level, pet_evo_level_up, pet_level_max } = petOther()!;
  if (row === undefined || pet.petLevel < pet_evo_level) return undefined;
  // The added levels stop at the maximum: with 10 to add and a maximum of 100, level 95 becomes
  // 100. The role's level isn't asked, so a pet may pass it here; feed then waits until the role
  // is ahead again.
  const petLevel = Math.min(pet.petLevel + pet_evo_level_up, pet_level_max);
  return PB_SCRolePetData.create({ ...pet, petId: row.pet_type_after, petLevel });
}

onPet(PET_OP_TYPE.SEND_EVO_ATTR, (player, pet) => {
  const next = evolved(pet);
  if (next === undefined) return;
  // attrListOf puts each value at the index of its attribute type. Dropping index 0 makes the sent
  // list begin with type 1.
  const attrList = attrListOf(player, next).slice(1);
  player.send(PB_SCPetSendEvoAttr.create({ petIndex: pet.petIndex, attrList }));
});

onPet(PET_OP_TYPE.GRADE_UP_EVO, (player, pet) => {
  const next = evolved(pet);
  // Used only once next is defined, and evolved gives nothing without this row.
  const row = evolutionRow(pet.petId)!;
  if (next === undefined) player.refuse(Refusal.Level);
  else if (pay(player, [{ item_id: row.evo_item_id, num: row.item_id_num }])) {
    // Kind and level are copied onto the stored pet, which keeps its index, order, skills and
    // stored experience. The result sent next therefore carries the new petId.
    Object.assign(pet, { petId: next.petId, petLevel: next.petLevel });
    tellPetResult(player, PET_RET_TYPE.UP_EVO, pet.petIndex, pet.petId);
    sendPet(player, pet);
  }
});

// ---- the pet box

const prizes = 3;

function openBox(player: Player, box: number): void {
  const { level } = role.of(player);
  // Both level bounds are inclusive. The prizes are drawn one by one from these rows, and each
  // gives the first item of its win list.
  const rows = Cfg.CfgPetData!.pet_treasure.filter(
    ({ type, level_min, level_max }) => type === box && level >= level_min && level <= level_max,
  );
  if (rows.length === 0) return;
  const drawn = Array.from({ length: prizes }, () => draw(rows).win[0]!);
  addItems(player, drawn, GET_TYPE.PET_PET_TREASURE);
}

/** The first box is opened by an advert alone. */
advertRewards.set(AdType.pet_draw, (player) => openBox(player, 0));

petOperations.set(PET_OP_TYPE.TREASURE, (player, { param_1: box }) => {
  const { price1, price2 } = petOther()!;
  // The box number picks its price: 1 takes price1, 2 takes price2. Box 0 and numbers past the
  // list have none, so a request can't open them.
  const price = [undefined, price1, price2][box];
  if (price !== undefined && pay(player, price)) openBox(player, box);
});
