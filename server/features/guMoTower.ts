/*
 * Runs a tower whose levels are won one after the other and grouped into layers. Victories light
 * stars; the stars of a layer open its boxes, and the sum of all stars drives the fund. The day's
 * state holds a level of its own for the daily reward, so a fight has to settle it before adding
 * stars. Both kinds of claim mark the state and tell the player before the items are added.
 */
import Long from 'long';
import { Cfg } from '#config/tables/index';
import { bit } from '#framework/helpers/bit';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { GuMoReqType } from '#game/tower/gumo/GuMoReqType';
import { TrialConfig } from '#game/tower/trial/TrialConfig';
import {
  PB_CSGuMoPagodaReq,
  PB_GuMoPagodaLayer,
  PB_SCGuMoPagodaLayerInfo,
  PB_SCGuMoPagodaListInfo,
  PB_SCRaGuMoTowerFundInfo,
} from '#proto';
import { type FightResult, fight } from '../battle/fight';
import { type Feature, on } from '../Feature';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { addItems } from './bag';
import { commands } from './commands';
import { serveFund, towerClaim } from './serveFund';

enum Refusal {
  NotPassed = 503,
  Claimed = 504,
}

const { GUMO_LEVEL_MAX, GUMO_LEVEL_STAR_MAX } = TrialConfig;
const starsPerBox = 5;

/** What earns a star, by the `type` of the condition; the others come with the victory. */
const conditions: Record<number, (result: FightResult) => boolean> = {
  // The limits include their own value and build on each other: a victory in 12 rounds with a life
  // of 0.6 meets types 1, 2 and 4.
  1: ({ rounds }) => rounds <= 20,
  2: ({ rounds }) => rounds <= 15,
  3: ({ rounds }) => rounds <= 10,
  4: ({ life }) => life >= 0.5,
  5: ({ life }) => life >= 0.8,
};

/** The stars of each level and the claimed boxes of each layer. */
const tower = new PlayerState('guMoTower', () => ({
  stars: new Map<number, Set<number>>(),
  boxes: new Map<number, Set<number>>(),
}));
/** Levels open one after the other, so the highest one counts them too. */
const highest = (player: Player) => tower.of(player).stars.size;
/** The daily reward is that of the level which was reached on the days before. */
const today = new PeriodState('guMoDay', (player) => ({ level: highest(player), isClaimed: false }));

const levelRow = (level: number) => Cfg.CfgShiLianGuMoData!.layer.find((row) => row.level === level);

function layerFlags(player: Player, layer: number): PB_GuMoPagodaLayer {
  const { stars, boxes } = tower.of(player);
  // Layers and levels count from 1: with 10 levels a layer, layer 2 starts at level 11.
  const first = (layer - 1) * GUMO_LEVEL_MAX + 1;
  // Packs a layer's stars into one row of bits. With three stars a level, star 2 of the fifth
  // level (index 4) is bit 4 * 3 + 2 = 14. Levels not yet won add nothing.
  const lit = Array.from({ length: GUMO_LEVEL_MAX }, (_, index) =>
    [...(stars.get(first + index) ?? [])].map((star) => index * GUMO_LEVEL_STAR_MAX + star),
  ).flat();
  return PB_GuMoPagodaLayer.create({
    starFlag: bit.flag(lit),
    boxFlag: bit.flag([...(boxes.get(layer) ?? [])]),
  });
}

/**
 * The first layer is shown even before any victory. With 10 levels a layer, 10 victories still
 * mean one layer and 11 mean two.
 */
const reachedLayers = (player: Player) => Math.max(1, Math.ceil(highest(player) / GUMO_LEVEL_MAX));

const layersOf = (player: Player) =>
  Array.from({ length: reachedLayers(player) }, (_, index) => layerFlags(player, index + 1));

const starsOf = (player: Player) =>
  [...tower.of(player).stars.values()].reduce((total, { size }) => total + size, 0);

function sendDay(player: Player): void {
  const { level, isClaimed } = today.of(player);
  player.send(PB_SCGuMoPagodaListInfo.create({ dayReward: Number(isClaimed), lastdayLevel: level }));
}

function sendLayers(player: Player): void {
  player.send(PB_SCGuMoPagodaLayerInfo.create({ layer: -1, layerInfo: layersOf(player) }));
}

function sendLayer(player: Player, layer: number): void {
  player.send(PB_SCGuMoPagodaLayerInfo.create({ layer, layerInfo: [layerFlags(player, layer)] }));
}

function challenge(player: Player, level: number): void {
  const { stars } = tower.of(player);
  const row = levelRow(level);
  // Won levels may be repeated, and beyond them just the next one is open. This keeps the levels
  // in `stars` without gaps, on which `highest` relies when it takes their number for the level.
  if (row === undefined || level > highest(player) + 1) {
    player.refuse(Refusal.NotPassed);
    return;
  }
  // The day's reward is settled before the first victory of the day.
  today.of(player);
  // Must be read before the stars are stored, as the level counts as won from then on. `row.win`
  // is thus granted for the first victory alone.
  const isFirst = !stars.has(level);
  const result = fight(player, ENUM_BATTLE.HERO_BATTLE_TYPE_GU_MO_PAGODA, row.monster_group, ({ won }) =>
    won && isFirst ? row.win : [],
  );
  if (result.won) {
    const earned = Cfg.CfgShiLianGuMoData!.stars.filter(
      ({ seq, type }) => seq === row.stars && (conditions[type]?.(result) ?? true),
    );
    // Old and new stars are merged, so a weaker repeat loses none: with star 0 held, earning
    // `order_num` 1 and 3 gives 0 and 2. The level is entered even if no star was earned, which is
    // what opens the next one.
    stars.set(level, new Set([...(stars.get(level) ?? []), ...earned.map(({ order_num }) => order_num - 1)]));
  }
  // Sent after a defeat too, with the stars unchanged.
  sendLayer(player, row.layer);
}

function claimBox(player: Player, layer: number, box: number): void {
  const { boxes } = tower.of(player);
  // Boxes count from 0: box 0 needs 5 stars, box 2 needs 15. The table must have a row for exactly
  // that number in this layer.
  const stars = (box + 1) * starsPerBox;
  const row = Cfg.CfgShiLianGuMoData!.stars_reward.find(
    ({ layer: of, stars_num }) => of === layer && stars_num === stars,
  );
  const claimed = boxes.get(layer) ?? new Set();
  const lit = bit.d2b(layerFlags(player, layer).starFlag).filter((flag) => flag === 1).length;
  if (row === undefined || lit < stars) player.refuse(Refusal.NotPassed);
  else if (claimed.has(box)) player.refuse(Refusal.Claimed);
  else {
    // `claimed` may be a new set that the map does not hold yet, so it has to be stored.
    boxes.set(layer, claimed.add(box));
    sendLayer(player, layer);
    addItems(player, row.stars_reward, PUT_REASON_TYPE.PUT_REASON_GU_MO_PAGODA);
  }
}

function claimDay(player: Player): void {
  const state = today.of(player);
  // The level settled for the day counts, not the present one: whoever stood at 12 then and has
  // reached 15 since gets the reward of 12.
  const row = levelRow(state.level);
  if (row === undefined) player.refuse(Refusal.NotPassed);
  else if (state.isClaimed) player.refuse(Refusal.Claimed);
  else {
    state.isClaimed = true;
    sendDay(player);
    addItems(player, row.day, PUT_REASON_TYPE.PUT_REASON_GU_MO_PAGODA);
  }
}

const sendFund = serveFund({
  activity: ACTIVITY_TYPE.GuMoChengJiu,
  reason: PUT_REASON_TYPE.PUT_REASON_RA_GUMO_TOWER_FUND,
  // The fund expects `seq` and `need`, so these two columns are renamed and the others pass
  // unchanged.
  rows: () =>
    Cfg.CfgGuMoChengJiuData!.gift_configure.map(({ reward_seq, star_num, ...row }) => ({
      ...row,
      seq: reward_seq,
      need: star_num,
    })),
  prices: () => Cfg.CfgGuMoChengJiuData!.phase_configure,
  progress: starsOf,
  tell: ({ common, higher, phases }) =>
    PB_SCRaGuMoTowerFundInfo.create({
      commonFetchFlag: Long.fromNumber(common, true),
      seniorFetchFlag: Long.fromNumber(higher, true),
      phaseBuyFlag: phases,
    }),
  claimOf: towerClaim,
});

/** Gives all stars up to a level of a layer, as if it had been won on the day before. */
commands.set('gmgumopagoda', (player, _, layer = 0, layerLevel = GUMO_LEVEL_MAX) => {
  // With 10 levels a layer, layer 3 and level 4 give level 24.
  const level = (layer - 1) * GUMO_LEVEL_MAX + layerLevel;
  if (levelRow(level) === undefined) return false;
  const { stars } = tower.of(player);
  // All levels from 1 on are filled, since a gap would make `highest` too low. Higher levels won
  // before remain.
  for (let won = 1; won <= level; won++) stars.set(won, new Set([0, 1, 2]));
  // Overwrites a day that was already settled, so the daily reward can be claimed again at the new
  // level.
  Object.assign(today.of(player), { level: highest(player), isClaimed: false });
  sendDay(player);
  sendLayers(player);
  return true;
});

/** The tower of GuMo: levels with three stars each, boxes for a layer's stars, a daily reward and a fund. */
export const guMoTowerFeature: Feature = {
  name: 'guMoTower',
  handlers: [
    on(PB_CSGuMoPagodaReq, (player, { type, p1, p2 }) => {
      if (type === GuMoReqType.fight) challenge(player, p1);
      else if (type === GuMoReqType.fetch_box) claimBox(player, p1, p2);
      else if (type === GuMoReqType.day_reward) claimDay(player);
      else if (type === GuMoReqType.list) sendDay(player);
      else if (type === GuMoReqType.info) sendLayers(player);
    }),
  ],
  onDay: sendDay,
  onLogin(player) {
    sendDay(player);
    sendLayers(player);
    sendFund(player);
  },
};
