/*
 * Keeps the gems that pets wear and lets players insert, compose and wash them. Plain gems are
 * items known by an id; special gems are objects of their own with an index, a level and affixes.
 * The code hooks into the pets' operations, attributes and removal and into the bag's item
 * finders. A worn special gem is noted twice, as petIndex on the gem and in tsGemIndex on the pet,
 * and both must change together; 0 stands for no pet and no gem.
 */
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { bit } from '#framework/helpers/bit';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { GetGemCfgByLevel, GetPetGemCfg, GetWashLockCost, tsGemRow } from '#game/pet/gem/gemRows';
import { PET_OP_TYPE } from '#game/pet/PET_OP_TYPE';
import { PET_RET_TYPE } from '#game/pet/PET_RET_TYPE';
import { type PB_SCRolePetData, PB_SCRoleTSGemData, PB_SCRoleTSGemSignleInfo } from '#proto';
import { between, draw, oneOf } from '../chance';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems, itemFinders, pay } from './bag';
import { onPet, petAttributes, petOperations, pets, removalListeners, sendPet, tellPetResult } from './pets';
import { rankGrowth } from './rank';

enum Refusal {
  TooFew = 557,
  Highest = 558,
  WrongPlace = 559,
}

/** How often an affix's value lies in each quality band. */
const bands = [
  { band: 'range_a', rate: 40 },
  { band: 'range_b', rate: 30 },
  { band: 'range_c', rate: 18 },
  { band: 'range_d', rate: 9 },
  { band: 'range_e', rate: 3 },
] as const;

/** The special gems of a new account, with so many affixes each. */
const samples = [
  [1, 0],
  [1, 1],
  [1, 1],
  [2, 2],
  [2, 1],
  [5, 4],
  [12, 11],
] as const;

/**
 * The last index given out. It never goes down, so the index of a gem that was composed away isn't
 * used again.
 */
const gemCount = new PlayerState('petGems', () => ({ last: 0 }));

const gemOf = (player: Player, index: number) =>
  pets.of(player).tsGemList.find(({ gemIndex }) => gemIndex === index);

function sendGem(player: Player, tsGemNode: PB_SCRoleTSGemData): void {
  player.send(PB_SCRoleTSGemSignleInfo.create({ tsGemNode }));
}

function newGem(player: Player, gemLevel: number, affixes: readonly AttrAmount[]): PB_SCRoleTSGemData {
  // Counting starts at 1, which leaves 0 free to mean an empty place. The petIndex isn't set, as
  // nobody wears a new gem yet.
  const gem = PB_SCRoleTSGemData.create({ gemIndex: ++gemCount.of(player).last, gemLevel });
  setAffixes(gem, affixes);
  // Only stores the gem; telling the player is left to the caller.
  pets.of(player).tsGemList.push(gem);
  return gem;
}

// ---- affixes

function drawAffix(): AttrAmount {
  const rows = Cfg.CfgPetData!.add_min_max;
  // The draw knows nothing of the gem's other affixes, so a type can come up twice on one gem.
  const row = oneOf(rows);
  // The cell holds a range in the shape of an attribute: its type field is the lower bound and its
  // add field the upper one. A cell of 10 and 20 calls between with 10 and 19.
  const { type: lowest, add: highest } = row[draw(bands).band][0]!;
  return { type: row.add_type, add: between(lowest, highest - 1) };
}

const affixesOf = ({ attrType, attrValue }: PB_SCRoleTSGemData): AttrAmount[] =>
  attrType.map((type, index) => ({ type, add: attrValue[index]! }));

/**
 * Types and values are parallel lists, so they are replaced together; affixesOf pairs them again
 * by place.
 */
function setAffixes(gem: PB_SCRoleTSGemData, affixes: readonly AttrAmount[]): void {
  gem.attrType = affixes.map(({ type }) => type);
  gem.attrValue = affixes.map(({ add }) => add);
}

/** A wash draws the free affixes anew, and one more while the gem's level allows it. */
petOperations.set(PET_OP_TYPE.TS_GEM_REFRESH, (player, { param_1: index, param_2: locks }) => {
  const gem = gemOf(player, index);
  if (gem === undefined) return;
  const most = tsGemRow(gem.gemLevel)!.up_att_num;
  const affixes = affixesOf(gem);
  // The request's locks carry a flag for each affix by its place. Flags beyond the present affixes
  // aren't counted and so don't change the price.
  const locked = affixes.filter((_, place) => bit.hasflag(locks, place)).length;
  const { use_item_id, use_item_num } = GetWashLockCost(locked)!;
  // When as many affixes are locked as the level allows, there is nothing to draw, and the wash
  // ends before anything is paid.
  if (locked >= most || !pay(player, [{ item_id: use_item_id, num: use_item_num }])) return;
  const washed = affixes.map((affix, place) => (bit.hasflag(locks, place) ? affix : drawAffix()));
  // With room for 3, two affixes and one of them locked, the locked one stays, the other is drawn
  // anew and a third is added. A wash adds no more than one.
  if (washed.length < most) washed.push(drawAffix());
  setAffixes(gem, washed);
  sendGem(player, gem);
  // The affixes count among the attributes of the pet that wears the gem, so that pet is sent
  // again.
  const pet = pets.of(player).petList.find(({ petIndex }) => petIndex === gem.petIndex);
  if (pet !== undefined) sendPet(player, pet);
});

// ---- what pets wear

petAttributes.push((player, { gemItemId, tsGemIndex }) => {
  // Empty places find no gem and fall away here.
  const specials = tsGemIndex.flatMap((index) => gemOf(player, index) ?? []);
  return [
    ...gemItemId.flatMap((id) => GetPetGemCfg(id)?.up_att ?? []),
    ...specials.flatMap((gem) => [...tsGemRow(gem.gemLevel)!.up_att, ...affixesOf(gem)]),
  ];
});

/** The levels of all gems that pets wear. */
rankGrowth(RANK_TYPE.BiPinChongWu, 0.2, (player) => {
  const worn = pets
    .of(player)
    .petList.flatMap(({ gemItemId, tsGemIndex }) => [
      ...gemItemId.map((id) => GetPetGemCfg(id)?.level ?? 0),
      ...tsGemIndex.map((index) => gemOf(player, index)?.gemLevel ?? 0),
    ]);
  // Each gem counts with its level, plain or special; an empty place counts 0.
  return worn.reduce((sum, level) => sum + level, 0);
});

/**
 * An id of 0 is an empty slot, from which nothing goes back to the bag.
 */
function takeOff(player: Player, gemId: number): void {
  if (gemId !== 0) addItems(player, [{ item_id: gemId, num: 1 }], PUT_REASON_TYPE.PUT_REASON_NO_NOTICE);
}

/**
 * Does nothing for an index without a gem, so callers may pass the 0 of an empty place.
 */
function setWearer(player: Player, gemIndex: number, petIndex: number): void {
  const gem = gemOf(player, gemIndex);
  if (gem === undefined) return;
  gem.petIndex = petIndex;
  sendGem(player, gem);
}

onPet(PET_OP_TYPE.INLAY_GEM, (player, pet, { param_2: slot, param_3: gemId }) => {
  // Remembered before the slot is overwritten, so that the old gem can go back to the bag.
  const former = pet.gemItemId[slot]!;
  // A plain gem fits only the slot with the number of its type. An unknown id has no type and is
  // refused here too.
  if (GetPetGemCfg(gemId)?.gem_type !== slot) player.refuse(Refusal.WrongPlace);
  else if (pay(player, [{ item_id: gemId, num: 1 }])) {
    pet.gemItemId[slot] = gemId;
    takeOff(player, former);
    sendPet(player, pet);
  }
});

onPet(PET_OP_TYPE.INLAY_TS_GEM, (player, pet, { param_2: slot, param_3: gemIndex }) => {
  const former = pet.tsGemIndex[slot];
  // An undefined slot doesn't exist, while 0 is an empty one. The gem must exist and be worn by no
  // pet, not even this one.
  if (former === undefined || gemOf(player, gemIndex)?.petIndex !== 0) player.refuse(Refusal.WrongPlace);
  else {
    // The old gem is freed and the new one marked before the pet is sent, so both sides agree by
    // then.
    setWearer(player, former, 0);
    setWearer(player, gemIndex, pet.petIndex);
    pet.tsGemIndex[slot] = gemIndex;
    sendPet(player, pet);
  }
});

/** The gems of a pet that goes come back to its player. */
removalListeners.push((player, { gemItemId, tsGemIndex }: PB_SCRolePetData) => {
  for (const id of gemItemId) takeOff(player, id);
  for (const index of tsGemIndex) setWearer(player, index, 0);
});

// ---- composing

petOperations.set(PET_OP_TYPE.GEM_LEVEL_UP_BAG, (player, { param_1: gemId, param_2: count }) => {
  const row = GetPetGemCfg(gemId);
  // The gem asked for is made from those one level below. With gem_num 3 and a count of 2, six of
  // them are paid.
  const source = row && GetGemCfgByLevel(row.gem_type, row.level - 1);
  if (source === undefined || count === 0) player.refuse(Refusal.Highest);
  else if (pay(player, [{ item_id: source.gem_id, num: row!.gem_num * count }])) {
    addItems(player, [{ item_id: gemId, num: count }], PUT_REASON_TYPE.PUT_REASON_PET_GEM_LEVEL_UP);
  }
});

/** The new gems keep the affixes of the first ones that went into them. */
petOperations.set(PET_OP_TYPE.TS_GEM_LEVEL_UP, (player, { param_1: itemId, param_2: count, paramList }) => {
  const state = pets.of(player);
  const row = Cfg.CfgPetData!.pet_ts_gem.find(({ to_item_id }) => to_item_id === itemId);
  // The set keeps a repeated index from counting as two gems. Unknown indexes drop out, and the
  // check of the number then refuses the request.
  const given = [...new Set(paramList)].flatMap((index) => gemOf(player, index) ?? []);
  // A gem that a pet wears can't be used up, and each must be exactly one level below the result.
  const fits = given.every((gem) => gem.petIndex === 0 && gem.gemLevel + 1 === row?.ts_gem_level);
  if (row === undefined || count === 0 || !fits || given.length !== row.gem_num * count) {
    player.refuse(Refusal.TooFew);
    return;
  }
  // All checks lie before this message, so a composition that is announced also reaches its end
  // message.
  tellPetResult(player, PET_RET_TYPE.TS_GEM_COMPOSE_BEGIN);
  state.tsGemList = state.tsGemList.filter((gem) => !given.includes(gem));
  for (const { gemIndex } of given) tellPetResult(player, PET_RET_TYPE.DISCARD_TS_GEM, gemIndex);
  // The last gems given hand on their affixes, one for each new gem: of six given for two, the
  // fifth and sixth do.
  for (const gem of given.slice(-count)) sendGem(player, newGem(player, row.ts_gem_level, affixesOf(gem)));
  tellPetResult(player, PET_RET_TYPE.TS_GEM_COMPOSE_END);
});

// ---- new gems

/** Special gems are no mere counts in the bag. */
itemFinders.push((itemId) => {
  const row = Cfg.CfgPetData!.pet_ts_gem.find(({ to_item_id }) => to_item_id === itemId);
  if (row === undefined) return undefined;
  return (player, _, num) => {
    // Every piece becomes a gem of its own with one freshly drawn affix, and the player is told of
    // each.
    for (let left = num; left > 0; left--) sendGem(player, newGem(player, row.ts_gem_level, [drawAffix()]));
  };
});

/** The gems that pets wear. They must be there before the pets are told. */
export const petGemsFeature: Feature = {
  name: 'petGems',
  handlers: [],
  onLogin(player) {
    // Any gem ever made raises this count, so the samples come once and don't return after they
    // are used up.
    if (gemCount.of(player).last > 0) return;
    for (const [level, affixes] of samples) newGem(player, level, Array.from({ length: affixes }, drawAffix));
  },
};
