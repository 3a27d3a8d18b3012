/*
 * Runs a tower in which a player fights one floor after another and, after a victory, picks one of
 * a few spoils to wear in slots. Requests go to `climb`, `choose`, `openSlot` and `wear`, which
 * share the state in `climbs`; a pending offer blocks the next fight until `choose` clears it. A
 * spoil lies in the bag, where its count is its level, and a slot holds just its id. `best`
 * outlives a reset within the season and feeds the ranks, while `endSeason` clears it as well.
 */
import { Cfg } from '#config/tables/index';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { TrialConfig, TrialSlotState } from '#game/tower/trial/TrialConfig';
import { TrialReqType } from '#game/tower/trial/TrialReqType';
import { PB_CSShiLianPagodaReq, PB_SCShiLianPagodaInfo } from '#proto';
import { fight } from '../battle/fight';
import { firstDayOf, startOf, weekOf, weekOfDay } from '../calendar';
import { someOf } from '../chance';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems, itemNum, items, pay } from './bag';
import { placesIn, rankGrowth } from './rank';
import { rewardPlaces } from './rankRewards';
import { attributeSources, sendAttributes } from './roleGrowth';

enum Refusal {
  WrongChoice = 109,
  NotPassed = 503,
}

const spoilsInOffer = 3;

const { TRIAL_SPOIL_LEVEL_MAX, TRIAL_SPOIL_NUM_MAX } = TrialConfig;
const rowOf = (floor: number) => Cfg.CfgShiLianPagodaData!.clearance[floor - 1];
/**
 * Slots count from 0 but `seq` from 1, so slot 0 takes the row with `seq` 1. Each slot needs such
 * a row, or reading its price throws.
 */
const slotPrice = (slot: number) => Cfg.CfgShiLianPagodaData!.open.find(({ seq }) => seq === slot + 1)!;

/** A slot that costs nothing is open from the start. */
const newSlots = () =>
  Array.from({ length: TRIAL_SPOIL_NUM_MAX }, (_, slot) =>
    slotPrice(slot).open_item_num === 0 ? TrialSlotState.Empty : TrialSlotState.Locked,
  ) as number[];

/** A climb through the season, which lasts a week. */
const climbs = new PlayerState('trialTower', () => ({
  passed: 0,
  best: 0,
  slots: newSlots(),
  offer: [] as number[],
}));

/** Spoils are lost with the floors; the slots stay open. */
function beginAnew(player: Player): void {
  const climb = climbs.of(player);
  const spoils = [...items(player)].filter(([id]) => Cfg.CfgEquipShiLianData![id] !== undefined);
  // Every copy is taken, so a spoil won again starts from level 1.
  pay(
    player,
    spoils.map(([item_id, num]) => ({ item_id, num })),
  );
  // The minimum turns the id of a worn spoil into Empty and keeps Locked as it is. This holds as
  // long as Locked is below Empty and the ids are above it.
  const slots = climb.slots.map((entry) => Math.min(entry, TrialSlotState.Empty));
  Object.assign(climb, { passed: 0, offer: [], slots });
  sendAttributes(player);
}

/** The places of the season are rewarded; the next one begins at the foot of the tower. */
function endSeason(someone: Player): void {
  const bands = Cfg.CfgShiLianPagodaData!.paihang_reward.map(({ paihang_2, paihang_reward }) => ({
    last: paihang_2,
    items: paihang_reward,
  }));
  // The places have to be read before the loop sets `best` to 0, since the ranks take their value
  // from it.
  rewardPlaces('试炼之塔每周排名', placesIn(someone, RANK_TYPE.TRIAL), bands);
  for (const player of someone.everybody()) {
    beginAnew(player);
    climbs.of(player).best = 0;
  }
}

function sendTower(player: Player): void {
  const { passed, best, slots, offer } = climbs.of(player);
  player.send(
    PB_SCShiLianPagodaInfo.create({
      passLevel: passed,
      seasonEndTime: startOf(firstDayOf(weekOf(player) + 1)),
      useItem: [...slots],
      bestLeve: best,
      randomId: [...offer],
    }),
  );
}

/** Some spoils that can still be raised, none of them twice. */
function rollOffer(player: Player): number[] {
  const free = Object.keys(Cfg.CfgEquipShiLianData!)
    .map(Number)
    .filter((id) => itemNum(player, id) < TRIAL_SPOIL_LEVEL_MAX);
  return someOf(free, spoilsInOffer);
}

function climb(player: Player): void {
  const state = climbs.of(player);
  // Floors count from 1, so with 4 passed this is floor 5. Above the last floor there is no row,
  // and the climb is refused.
  const row = rowOf(state.passed + 1);
  if (row === undefined || state.offer.length > 0) {
    player.refuse(Refusal.NotPassed);
    return;
  }
  // A climb that begins anew brings new spoils, but no reward twice.
  const gains = row.level > state.best ? row.win : [];
  const mode = ENUM_BATTLE.HERO_BATTLE_TYPE_SHI_LIAN_PAGODA;
  // After a reset with a `best` of 10, floors 1 to 10 give no items and floor 11 gives its `win`
  // again. A defeat leaves the state as it was, so the same floor can be tried once more.
  if (fight(player, mode, row.monster_group, ({ won }) => (won ? gains : [])).won) {
    state.passed = row.level;
    state.best = Math.max(state.best, row.level);
    state.offer = rollOffer(player);
  }
  sendTower(player);
}

function choose(player: Player, place: number): void {
  const state = climbs.of(player);
  const spoil = state.offer[place];
  // A negative place gets past this check: it takes no spoil but still clears the offer, which
  // opens the next fight. A place beyond the end of the offer is refused and the offer stays.
  if (spoil === undefined && place >= 0) {
    player.refuse(Refusal.WrongChoice);
    return;
  }
  state.offer = [];
  if (spoil !== undefined) addItems(player, [{ item_id: spoil, num: 1 }], GET_TYPE.PUT_REASON_NO_NOTICE);
  sendTower(player);
  sendAttributes(player);
}

/** Slots open one after the other, whichever the player has tapped. */
function openSlot(player: Player): void {
  const { slots } = climbs.of(player);
  // The first locked slot is the next to open; -1 means that none is left.
  const next = slots.indexOf(TrialSlotState.Locked);
  if (next < 0) return;
  const { open_item_id, open_item_num } = slotPrice(next);
  if (!pay(player, [{ item_id: open_item_id, num: open_item_num }])) return;
  // `slots` is the array in the state itself, so this write is kept. It comes after the payment,
  // so a failed one leaves the slot locked.
  slots[next] = TrialSlotState.Empty;
  sendTower(player);
}

function wear(player: Player, slot: number, spoil: number): void {
  const { slots } = climbs.of(player);
  // The slot must exist and be open, but it may hold another spoil, which is then replaced. A
  // spoil already worn in some slot, even this one, is refused, so its attributes cannot count
  // twice.
  const isFree = slots[slot] !== undefined && slots[slot] !== TrialSlotState.Locked && !slots.includes(spoil);
  if (!isFree || Cfg.CfgEquipShiLianData![spoil] === undefined || itemNum(player, spoil) === 0) {
    player.refuse(Refusal.WrongChoice);
    return;
  }
  slots[slot] = spoil;
  sendTower(player);
  sendAttributes(player);
}

// Worn spoils count by their level: an `add` of 50 with 3 copies in the bag gives 150. An entry
// without a row in the table adds nothing.
attributeSources.push((player) =>
  climbs.of(player).slots.flatMap((spoil) =>
    (Cfg.CfgEquipShiLianData![spoil]?.stage_att ?? []).map(({ type, add }) => ({
      type,
      add: add * itemNum(player, spoil),
    })),
  ),
);

// Both ranks read `best`, not `passed`, so beginning anew within a season does not lower them.
for (const type of [RANK_TYPE.TRIAL, RANK_TYPE.BiPinShiLianZhiTa])
  rankGrowth(type, 1, (player) => climbs.of(player).best);

/** The trial tower: floor by floor through a season, with a spoil to choose after each victory. */
export const trialTowerFeature: Feature = {
  name: 'trialTower',
  handlers: [
    on(PB_CSShiLianPagodaReq, (player, { type, p1, p2 }) => {
      if (type === TrialReqType.fight) climb(player);
      else if (type === TrialReqType.choice) choose(player, p1);
      else if (type === TrialReqType.open) openSlot(player);
      else if (type === TrialReqType.use) wear(player, p1, p2);
      else if (type === TrialReqType.reset) {
        beginAnew(player);
        sendTower(player);
      }
    }),
  ],
  onMidnight(someone, lastDay) {
    // Midnights within a week do nothing. Once the week of `lastDay` is over the season ends, and
    // just once per call even if several weeks went by.
    if (weekOfDay(lastDay) < weekOf(someone)) endSeason(someone);
  },
  onLogin: sendTower,
  onDay: sendTower,
};
