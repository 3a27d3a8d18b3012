/*
 * Runs the voyages of trading ships: players improve the next ship, send it off, collect its cargo
 * after arrival, and meanwhile intercept or help the ships of others. Requests are dispatched by
 * type to one function each, which checks its conditions, changes the state of the player or of
 * the ship, and answers with messages. A ship is one shared object, so what an interceptor or a
 * helper marks on it decides what its owner collects later. Daily counts and scores feed the
 * limits and two rankings, which are rewarded at midnight before they begin anew. A fight against
 * a ghost boat within a time window has rewards of its own.
 */
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { bit } from '#framework/helpers/bit';
import { utf8Bytes } from '#framework/helpers/utf8';
import { Mod } from '#framework/mod/Mod';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { ESCORT_OPER_TYPE } from '#game/escort/ESCORT_OPER_TYPE';
import { ESCORT_RET_TYPE } from '#game/escort/ESCORT_RET_TYPE';
import { ghostWindow } from '#game/escort/ghostWindow';
import {
  PB_CSEscortReq,
  PB_SCEscortInterceptData,
  PB_SCEscortInterceptListInfo,
  PB_SCEscortReportListInfo,
  PB_SCEscortRet,
  PB_SCEscortRoleInfo,
  PB_SCEscortShipData,
  PB_SCEscortShipInfo,
  PB_SCEscortShipListInfo,
} from '#proto';
import { fight } from '../battle/fight';
import { between, happens } from '../chance';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { tellProgress } from '../progress';
import { isResident } from '../residents';
import { addItems, pay } from './bag';
import { drawRivals, others, residentScore } from './duels';
import { servePeriodRewards } from './periodRewards';
import { placesIn, rankings } from './rank';
import { rewardPlaces } from './rankRewards';
import { role, roleInfo } from './role';
import { powerOf } from './roleGrowth';

enum Refusal {
  NotDone = 539,
  AtSea = 567,
  NoSailings = 568,
  NoInterceptions = 569,
  NotThere = 570,
  Plundered = 571,
  NotCollected = 572,
}

const secondsPerMinute = 60;
const targetsOffered = 5;
const reportsKept = 30;
/** So many of the residents' ships have been intercepted before anybody meets them. */
const plunderedShare = 0.25;
const scorePerLevel = 3;

/**
 * Looked up on each call, so nothing here needs the tables while the module loads.
 */
const table = () => Cfg.CfgEscortData!;
const rules = () => table().other[0]!;
/**
 * The ship field of a voyage is an index into the ship table, just like the grade in the player's
 * state.
 */
const gradeOf = ({ ship }: PB_SCEscortShipData) => table().ship[ship]!;

/** What begins anew each day; residents have the scores that their level lets them reach. */
const newDay = (player: Player) => ({
  sailings: 0,
  interceptions: 0,
  helps: 0,
  /** The most that the player has done to the ghost boat. */
  damage: 0,
  escortScore: isResident(player) ? residentScore(player, scorePerLevel) : 0,
  interceptScore: isResident(player) ? residentScore(player, 1) : 0,
});

/**
 * Only the fields of newDay are reset at midnight. The grade, the ship and the reports outlast the
 * day, so a voyage can run past it.
 */
const states = new PlayerState('escort', (player) => ({
  /** The grade of the ship that sails next. */
  grade: 0,
  ship: undefined as PB_SCEscortShipData | undefined,
  reports: [] as { text: string; time: number }[],
  ...newDay(player),
}));

/** For what the player has done to the ghost boat, by their place in the table. */
const ghostRewards = servePeriodRewards({
  name: '幽灵船伤害',
  mod: Mod.Escort.View,
  // The index is taken before filtering, so each reward keeps its place in the table whichever
  // others are reached.
  reached: (player) =>
    [...table().harm_rank.entries()]
      .filter(([, { show_hart }]) => states.of(player).damage >= show_hart)
      .map(([index, { win }]) => [index, win]),
});
const claimedFlag = (player: Player) => bit.flag([...ghostRewards.claimed(player)]);

/**
 * One counter serves all players, because requests name a ship by its key alone, without its
 * owner.
 */
let lastKey = 0;

/**
 * The time left is in seconds and the table's time in minutes: 30 there means 1800 here. The new
 * ship replaces the owner's former one, so callers have to make sure that it is no longer needed.
 */
function launch(player: Player, ship: number, left = table().ship[ship]!.time * secondsPerMinute) {
  lastKey++;
  const voyage = { shipKey: lastKey, ship, overTime: player.now() + left, uid: player.roleId };
  const launched = PB_SCEscortShipData.create(voyage);
  states.of(player).ship = launched;
  return launched;
}

/**
 * A ship that has arrived is not at sea but still exists until it is collected, so "not at sea"
 * does not mean that there is no ship.
 */
const isAtSea = (player: Player, ship: PB_SCEscortShipData | undefined) =>
  ship !== undefined && ship.overTime > player.now();

/** The ships of all others that are under way; residents set sail again whenever they have arrived. */
function shipsOfOthers(player: Player): { owner: Player; ship: PB_SCEscortShipData }[] {
  // Reading this list also changes state: a resident whose ship has arrived gets a new one here,
  // and at no other time. Ships of real players are left alone and merely drop out once they have
  // arrived.
  return others(player).flatMap((owner) => {
    let { ship } = states.of(owner);
    if (isResident(owner) && !isAtSea(owner, ship)) {
      const grade = between(0, table().ship.length - 1);
      // A random rest of the voyage, from one minute up to its full length, keeps the residents'
      // ships from all arriving together.
      ship = launch(owner, grade, between(secondsPerMinute, table().ship[grade]!.time * secondsPerMinute));
      // Such a ship starts at its limit: it can't be intercepted any more, but it can be helped.
      if (happens(plunderedShare)) ship.beIntercept = gradeOf(ship).intercept_num;
    }
    return ship !== undefined && isAtSea(owner, ship) ? [{ owner, ship }] : [];
  });
}

function findShip(player: Player, key: number): { owner: Player; ship: PB_SCEscortShipData } | undefined {
  const own = states.of(player).ship;
  // The player's own ship is found even after its arrival, until it is collected; those of others
  // only while at sea. A key from an old list may thus find nothing.
  if (own?.shipKey === key) return { owner: player, ship: own };
  return shipsOfOthers(player).find(({ ship }) => ship.shipKey === key);
}

function sendRoleState(player: Player): void {
  const { grade, sailings, interceptions, helps, damage } = states.of(player);
  player.send(
    PB_SCEscortRoleInfo.create({
      ship: grade,
      escortCount: sailings,
      interceptCount: interceptions,
      helpCount: helps,
      maxDamage: damage,
      rewardIndex: claimedFlag(player),
    }),
  );
}

/**
 * What p1 means depends on the type: 1 or 0 for a raise that worked or failed, the damage after a
 * ghost fight, the claimed flags after a reward.
 */
const answer = (player: Player, type: ESCORT_RET_TYPE, p1 = 0) =>
  player.send(PB_SCEscortRet.create({ type, p1 }));

function sendShips(player: Player): void {
  const { ship } = states.of(player);
  player.send(
    PB_SCEscortShipListInfo.create({
      myShip: ship === undefined ? [] : [ship],
      shipList: shipsOfOthers(player).map((one) => one.ship),
    }),
  );
}

const withOwner = ({ owner, ship }: { owner: Player; ship: PB_SCEscortShipData }) =>
  PB_SCEscortInterceptData.create({ roleInfo: roleInfo(owner), ship });

function sendTargets(player: Player): void {
  // Filtered before the draw, so that ships at their limit take none of the few places. The full
  // list in sendShips still shows them.
  const open = shipsOfOthers(player).filter(({ ship }) => ship.beIntercept < gradeOf(ship).intercept_num);
  const targets = drawRivals(player, open, ({ owner }) => powerOf(owner), targetsOffered);
  player.send(PB_SCEscortInterceptListInfo.create({ list: targets.map(withOwner) }));
}

function sendReports(player: Player): void {
  const { reports } = states.of(player);
  // The two lists belong together by index, so both have to keep the order of the reports.
  player.send(
    PB_SCEscortReportListInfo.create({
      reportList: reports.map(({ text }) => utf8Bytes(text)),
      reportTime: reports.map(({ time }) => time),
    }),
  );
}

/** Items stand in a report as marks that the client writes out. */
function report(player: Player, text: string, items: readonly ItemAmount[] = []): void {
  // Two of item 7 become {i;7;2}, and several marks are joined by commas.
  const marks = items.map(({ item_id, num }) => `{i;${item_id};${num}}`).join(',');
  const state = states.of(player);
  // The newest report comes first, so the cut at 30 drops the oldest.
  state.reports = [{ text: text + marks, time: player.now() }, ...state.reports].slice(0, reportsKept);
  answer(player, ESCORT_RET_TYPE.ADD_REPORT);
}

function raise(player: Player): void {
  const state = states.of(player);
  const { refresh_item, refresh_num, up_rate } = table().ship[state.grade]!;
  // A refresh_item of 0 means that this grade can't be raised. The last row of the table has to
  // have it, or the grade could grow past the end.
  if (refresh_item === 0 || !pay(player, [{ item_id: refresh_item, num: refresh_num }])) return;
  // The rate counts in ten-thousandths, so 2500 is a chance of a quarter. The price is already
  // paid and isn't returned on failure.
  const isRaised = happens(up_rate / 10_000);
  if (isRaised) state.grade++;
  answer(player, ESCORT_RET_TYPE.SHIP_UP, Number(isRaised));
  sendRoleState(player);
}

function sail(player: Player): void {
  const state = states.of(player);
  // An arrived ship blocks the next one as well, since launching would overwrite it together with
  // its uncollected cargo.
  if (isAtSea(player, state.ship)) player.refuse(Refusal.AtSea);
  else if (state.ship !== undefined) player.refuse(Refusal.NotCollected);
  else if (state.sailings >= rules().escort_num) player.refuse(Refusal.NoSailings);
  else {
    state.sailings++;
    launch(player, state.grade);
    // Only after the launch, which still needs the raised grade. Each raise therefore counts for a
    // single voyage.
    state.grade = 0;
    sendRoleState(player);
    answer(player, ESCORT_RET_TYPE.SET_SAIL);
    tellProgress(player, TaskCondition.SendShips);
  }
}

/** What an interceptor won is missing at the end, unless somebody helped the ship. */
function cargoOf(ship: PB_SCEscortShipData): ItemAmount[] {
  const { escort_reward, intercept_reward } = gradeOf(ship);
  // With 100 of an item aboard and 20 lost per interception, two interceptions leave 100 - 2 * 20
  // = 60; a helped ship delivers all 100.
  const losses = ship.isHelp ? 0 : ship.beIntercept;
  return escort_reward.map(({ item_id, num }) => {
    const lost = intercept_reward.find((item) => item.item_id === item_id)?.num ?? 0;
    return { item_id, num: Math.max(0, num - losses * lost) };
  });
}

function collect(player: Player): void {
  const state = states.of(player);
  const { ship } = state;
  if (ship === undefined || isAtSea(player, ship)) return;
  // Cleared before anything is handed out, so a repeated request finds no ship and pays nothing.
  // The score counts for the day of collecting, not of sailing.
  state.ship = undefined;
  state.escortScore += gradeOf(ship).escort_integral;
  const cargo = cargoOf(ship);
  addItems(player, cargo, PUT_REASON_TYPE.PUT_REASON_ESCORT);
  report(player, '商船顺利抵达，获得', cargo);
}

function intercept(player: Player, key: number): void {
  const target = findShip(player, key);
  if (target === undefined || target.owner === player) player.refuse(Refusal.NotThere);
  else if (target.ship.beIntercept >= gradeOf(target.ship).intercept_num) player.refuse(Refusal.Plundered);
  else if (states.of(player).interceptions >= rules().intercept_time) player.refuse(Refusal.NoInterceptions);
  else {
    const { owner, ship } = target;
    const { intercept_reward, intercept_integral } = gradeOf(ship);
    // The attempt is used up whether the fight is won or lost; only a win marks the ship and
    // scores.
    states.of(player).interceptions++;
    const { won } = fight(player, ENUM_BATTLE.ESCORT_INTERCEPT, owner, (result) =>
      result.won ? intercept_reward : [],
    );
    const { name } = role.of(player);
    if (won) {
      ship.beIntercept++;
      states.of(player).interceptScore += intercept_integral;
      report(owner, `你的商船被${name}拦截，损失`, intercept_reward);
    } else report(owner, `你的商船击退了${name}的拦截`);
    sendRoleState(player);
    answer(player, ESCORT_RET_TYPE.TARGET_INTERCEPT);
  }
}

function help(player: Player, key: number): void {
  const target = findShip(player, key);
  const { helps } = states.of(player);
  // Help is possible once per ship, and only when it has reached its limit of interceptions. That
  // count stays as it is, so a helped ship can't be intercepted again.
  const needsHelp =
    target && !target.ship.isHelp && target.ship.beIntercept >= gradeOf(target.ship).intercept_num;
  if (!needsHelp || helps >= rules().help_time) {
    player.refuse(Refusal.NotThere);
    return;
  }
  const { owner, ship } = target;
  states.of(player).helps++;
  ship.isHelp = 1;
  addItems(player, gradeOf(ship).help_reward, PUT_REASON_TYPE.PUT_REASON_ESCORT);
  // Players may help their own ship, which needs no report to themselves.
  if (owner !== player) report(owner, `${role.of(player).name}救援了你的商船`);
  sendRoleState(player);
  answer(player, ESCORT_RET_TYPE.HELP);
}

function fightGhost(player: Player): void {
  const { open, close } = ghostWindow(player.now());
  // The opening second belongs to the window, the closing one does not.
  if (player.now() < open || player.now() >= close) {
    player.refuse(Refusal.NotDone);
    return;
  }
  const { damage } = fight(player, ENUM_BATTLE.ESCORT_BOSS, rules().monster_group_id);
  const state = states.of(player);
  // Damage is a best value, not a sum: after 500, a fight with 300 changes nothing and sends no
  // answer.
  if (damage <= state.damage) return;
  state.damage = damage;
  answer(player, ESCORT_RET_TYPE.DAMAGE_CHANGE, damage);
}

function claim(player: Player, index: number): void {
  // The flags are read after the claim, so they already include the new reward.
  if (ghostRewards.claim(player, index, PUT_REASON_TYPE.PUT_REASON_ESCORT_BOSS))
    answer(player, ESCORT_RET_TYPE.HARM_REWARD, claimedFlag(player));
}

/**
 * The Record type makes the compiler demand an entry for each operation. Functions that take no p1
 * simply ignore it.
 */
const operations: Record<ESCORT_OPER_TYPE, (player: Player, p1: number) => void> = {
  [ESCORT_OPER_TYPE.SHIP_UP]: raise,
  [ESCORT_OPER_TYPE.SET_SAIL]: sail,
  [ESCORT_OPER_TYPE.INTERCEPT]: intercept,
  [ESCORT_OPER_TYPE.HELP]: help,
  [ESCORT_OPER_TYPE.SHIP_LIST_INFO_REQ]: sendShips,
  [ESCORT_OPER_TYPE.REPORT_LIST_INFO_REQ]: sendReports,
  [ESCORT_OPER_TYPE.INTERCEPT_LIST_INFO_REQ]: sendTargets,
  [ESCORT_OPER_TYPE.SHIP_INFO_REQ]: (player, key) => {
    const found = findShip(player, key);
    if (found === undefined) player.refuse(Refusal.NotThere);
    else player.send(PB_SCEscortShipInfo.create({ info: withOwner(found) }));
  },
  [ESCORT_OPER_TYPE.RETCH_REWARD]: collect,
  [ESCORT_OPER_TYPE.OPER_BOSS_FIGHT]: fightGhost,
  [ESCORT_OPER_TYPE.OPER_HARM_REWARD]: claim,
};

rankings.set(RANK_TYPE.EscortScore, (player) => states.of(player).escortScore);
rankings.set(RANK_TYPE.InterceptScore, (player) => states.of(player).interceptScore);

/** Both rankings are rewarded each day. */
const rewarded = new Map([
  [RANK_TYPE.EscortScore, { name: '远航积分排行榜', rankType: 0 }],
  [RANK_TYPE.InterceptScore, { name: '远航劫掠排行榜', rankType: 1 }],
]);

/** Voyages on the sea of a server: each player has one ship there at a time. */
export const escortFeature: Feature = {
  name: 'escort',
  handlers: [
    on(PB_CSEscortReq, (player, { type, p1 }) => operations[type as ESCORT_OPER_TYPE]?.(player, p1)),
  ],
  // Any player will do here, as it only gives access to the whole server. Places have to be
  // rewarded first, because the loop at the end replaces the scores that they are based on.
  onMidnight(someone) {
    for (const [type, { name, rankType }] of rewarded) {
      const rows = table().rank.filter(({ rank_type }) => rank_type === rankType);
      // A band names only the last place that it covers.
      const bands = rows.map(({ paihang_2, paihang_reward }) => ({ last: paihang_2, items: paihang_reward }));
      rewardPlaces(name, placesIn(someone, type), bands);
    }
    for (const player of someone.everybody()) Object.assign(states.of(player), newDay(player));
  },
  onDay: sendRoleState,
  onLogin(player) {
    sendRoleState(player);
    sendShips(player);
  },
};
