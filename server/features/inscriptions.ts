/*
 * Keeps the inscriptions a player owns and wears, and handles wearing, taking off, levelling and
 * breaking them down. Owned ones sit at fixed places and slots refer to them by index, so a place
 * is emptied and refilled but not removed. Requests are dispatched through runeOperations, which
 * the tower also fills. Worn inscriptions feed the role's attributes if they are normal and the
 * fight's passive skills if they are core; operations that can alter attributes call
 * sendAttributes after changing the state.
 */
import type { AttrAmount } from '#config/tables/cells';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { bit } from '#framework/helpers/bit';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import type { OwnedInscription } from '#game/inscription/InscriptionData';
import {
  attrsAt,
  GetCollectCfg,
  InscriptionKind,
  inscriptionOther,
  rowsOf,
} from '#game/inscription/inscriptionRows';
import { RUNE_REQ_TYPE } from '#game/inscription/RUNE_REQ_TYPE';
import { RUNE_RET_INFO_TYPE } from '#game/inscription/RUNE_RET_INFO_TYPE';
import { kindOfSlot, slotCount, unlockOfSlot } from '#game/inscription/slots';
import { PB_CSRuneReq, PB_RuneData, PB_SCRuneInfo, PB_SCRuneRet } from '#proto';
import { battleSources } from '../battle/Fighter';
import { type Feature, on } from '../Feature';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { addItems, itemNum, itemStores, pay } from './bag';
import { attributeSources, sendAttributes } from './roleGrowth';

enum Refusal {
  WrongChoice = 109,
  NotPassed = 503,
}

/**
 * Lies below every valid index, so ownedAt finds nothing for an empty slot and code going over
 * worn needs no separate test.
 */
const empty = -1;
const drawsPerDay = 100;
/** What a new account owns. */
const samples = [70000, 70001, 70005, 70010, 70015, 70015, 70020, 70080, 70080];

/**
 * The tower changes floor, chapter, round and cells; worn and owned are changed here. worn holds
 * one index into owned per slot.
 */
export const runes = new PlayerState('runes', () => ({
  floor: 0,
  chapter: 0,
  round: 0,
  /** The cells of the wheel that are won. */
  cells: [] as number[],
  worn: Array.from({ length: slotCount }, () => empty),
  owned: samples.map((id, index): OwnedInscription => ({ index, id, level: 1 })),
}));

/**
 * Starts anew each period, which gives back the daily reward and the full number of turns.
 */
export const runeDay = new PeriodState('runeDay', () => ({ isClaimed: false, draws: drawsPerDay }));

/** What the tower adds to the requests. */
export const runeOperations = new Map<RUNE_REQ_TYPE, (player: Player, request: PB_CSRuneReq) => void>();

export function sendRunes(player: Player): void {
  const { floor, chapter, round, cells, worn, owned } = runes.of(player);
  const { isClaimed, draws } = runeDay.of(player);
  player.send(
    PB_SCRuneInfo.create({
      towerLevel: floor,
      turntableNum: draws,
      turntableFlag: bit.flag(cells),
      turntableRound: round,
      dailyReward: Number(isClaimed),
      passRewardIndex: chapter,
      runeWearList: worn,
      runeKnapsackList: owned.map((entry) => PB_RuneData.create(entry)),
    }),
  );
}

export function tellRune(player: Player, retType: RUNE_RET_INFO_TYPE, ...param: number[]): void {
  player.send(PB_SCRuneRet.create({ retType, param }));
}

/**
 * An emptied place keeps its index with id 0 and is treated here as if it did not exist.
 */
const ownedAt = (player: Player, index: number) =>
  runes.of(player).owned.find((entry) => entry.index === index && entry.id > 0);

/** An id of 0 frees the place for the next inscription. */
function change(player: Player, entry: OwnedInscription, id: number, level: number): void {
  Object.assign(entry, { id, level });
  tellRune(player, RUNE_RET_INFO_TYPE.RUNE_CHANGE, entry.index, id, level);
}

itemStores.set(ITEM_BIG_TYPE.Inscription, (player, id, num) => {
  const { owned } = runes.of(player);
  // Each copy takes a place of its own, because levels belong to single inscriptions. Storing 3
  // with one free place fills that place and appends two.
  for (let left = num; left > 0; left--) {
    let free = owned.find((entry) => entry.id === 0);
    if (free === undefined) {
      // The length equals the next index because entries are never removed: after nine samples
      // with indexes 0 to 8, the next gets 9.
      free = { index: owned.length, id: 0, level: 0 };
      owned.push(free);
    }
    change(player, free, id, 1);
  }
});

/** Whether something worn in another slot keeps an inscription from being worn. */
function isTwice(player: Player, slot: number, entry: OwnedInscription): boolean {
  const { core, normal } = rowsOf(entry);
  return runes.of(player).worn.some((index, other) => {
    const worn = ownedAt(player, index);
    // The target slot is left out, so an inscription may replace one of the same type there.
    if (other === slot || worn === undefined) return false;
    // Core inscriptions clash by skill, whatever their level or id; normal ones by type and
    // attribute type together.
    if (core !== undefined) return rowsOf(worn).core?.skill_id === core.skill_id;
    const row = GetCollectCfg(worn.id);
    return row?.type === normal?.type && row?.att_type === normal?.att_type;
  });
}

function wear(player: Player, { p1: slot, p2: index }: PB_CSRuneReq): void {
  const { floor, worn } = runes.of(player);
  const entry = ownedAt(player, index);
  // The substitute with id 0 lets the row be read before the entry is known to exist; isWrong then
  // covers the absent entry.
  const { normal } = rowsOf(entry ?? { id: 0, level: 0 });
  const isWrong = entry === undefined || normal?.type !== kindOfSlot(slot) || slot >= slotCount;
  // A copy already worn in another slot also matches itself in isTwice, so it cannot fill two
  // slots.
  if (isWrong || isTwice(player, slot, entry)) player.refuse(Refusal.WrongChoice);
  else if (floor < Math.max(unlockOfSlot(slot), normal.unlock)) player.refuse(Refusal.NotPassed);
  else {
    worn[slot] = index;
    tellRune(player, RUNE_RET_INFO_TYPE.RUNE_WEAR, slot, index);
    sendAttributes(player);
  }
}

function takeOff(player: Player, { p1: slot }: PB_CSRuneReq): void {
  const { worn } = runes.of(player);
  // Undefined means a slot number outside the list; without this test a new element would be
  // written into worn.
  if (worn[slot] === undefined) return;
  worn[slot] = empty;
  tellRune(player, RUNE_RET_INFO_TYPE.RUNE_WEAR, slot, empty);
  sendAttributes(player);
}

/** Normal inscriptions take material, core ones spare copies. */
function levelUp(player: Player, { p1: index }: PB_CSRuneReq): void {
  const { owned, worn } = runes.of(player);
  const entry = ownedAt(player, index);
  if (entry === undefined) return;
  const { core, maxLevel, upgrade } = rowsOf(entry);
  if (upgrade === undefined || entry.level >= maxLevel) {
    player.refuse(Refusal.WrongChoice);
    return;
  }
  if (core === undefined) {
    if (!pay(player, [{ item_id: inscriptionOther()!.up_item_id, num: upgrade.exp }])) return;
  } else {
    // Worn copies are left out, since a slot pointing to an emptied place would silently wear
    // whatever is stored there next. filter makes a new array, so the sort below does not disturb
    // owned.
    const spare = owned.filter(
      (other) => other.id === entry.id && other !== entry && !worn.includes(other.index),
    );
    // Those of the lowest level go first.
    const used = spare.sort((one, other) => one.level - other.level).slice(0, core.up_item_num);
    // Checked before any copy is given up, so a refusal costs nothing. If 2 are needed and the
    // spares have levels 3, 1 and 1, the two of level 1 go.
    if (used.length < core.up_item_num) {
      player.refuse(Refusal.WrongChoice);
      return;
    }
    for (const copy of used) change(player, copy, 0, 0);
  }
  change(player, entry, entry.id, entry.level + 1);
  sendAttributes(player);
}

function decompose(player: Player, { p1List, p2List }: PB_CSRuneReq): void {
  const { worn } = runes.of(player);
  const other = inscriptionOther()!;
  // Items that can be turned into upgrade material, with the amount each unit gives; other ids in
  // p2List are ignored.
  const worth = new Map([
    [other.exp_id_0, other.exp_0],
    [other.exp_id_1, other.exp_1],
    [other.exp_id_2, other.exp_2],
    [other.exp_id_3, other.exp_3],
  ]);
  let gain = 0;
  for (const index of new Set(p1List)) {
    const entry = ownedAt(player, index);
    // Worn inscriptions are skipped for the same reason as in levelUp: their slots must keep
    // pointing to occupied places.
    if (entry === undefined || worn.includes(index)) continue;
    gain += rowsOf(entry).upgrade?.itemback ?? 0;
    change(player, entry, 0, 0);
  }
  for (const item_id of new Set(p2List)) {
    const num = itemNum(player, item_id);
    // The whole stock of the item is paid, and it counts only if pay succeeds: 4 units worth 50
    // each add 200.
    if (worth.has(item_id) && pay(player, [{ item_id, num }])) gain += num * worth.get(item_id)!;
  }
  addItems(player, [{ item_id: other.up_item_id, num: gain }], PUT_REASON_TYPE.PUT_REASON_RUNE_DECOMPOSE);
}

// Core inscriptions contribute nothing here; they act through the passives below.
attributeSources.push((player) =>
  runes.of(player).worn.flatMap((index): AttrAmount[] => {
    const entry = ownedAt(player, index);
    const row = entry && GetCollectCfg(entry.id);
    return row?.type === InscriptionKind.Normal ? attrsAt(row, entry!.level) : [];
  }),
);

// Normal inscriptions have no core row and give an empty list, as do empty slots.
battleSources.passives.push((player) =>
  runes.of(player).worn.flatMap((index) => {
    const entry = ownedAt(player, index);
    const core = entry && rowsOf(entry).core;
    return core === undefined ? [] : [{ id: core.skill_id, level: core.skill_level }];
  }),
);

for (const [type, operation] of [
  [RUNE_REQ_TYPE.WEARRUNE, wear],
  [RUNE_REQ_TYPE.OFFRUNE, takeOff],
  [RUNE_REQ_TYPE.UPRUNE, levelUp],
  [RUNE_REQ_TYPE.DECOMPOSE, decompose],
] as const) {
  runeOperations.set(type, operation);
}

/** Inscriptions, worn in slots that their tower opens. */
export const inscriptionsFeature: Feature = {
  name: 'inscriptions',
  handlers: [on(PB_CSRuneReq, (player, request) => runeOperations.get(request.operType)?.(player, request))],
  onLogin: sendRunes,
  onDay: sendRunes,
};
