/*
 * Moves a player up through ranks, starting at 1, once the tasks of the current rank are claimed
 * and the player's power is high enough. Claiming a task only records it; items come with the rise
 * itself. The tasks measure three figures, of which only the opened boxes are stored here, while
 * the role's level and the box level are read from their own features when needed. Listeners added
 * as the module loads send the figures again when one changes, and a login sends both the rank and
 * the figures.
 */
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { bit } from '#framework/helpers/bit';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { RealmReqType } from '#game/role/realm/RealmReqType';
import { PB_CSKnightsReq, PB_SCKnightsConditionInfo, PB_SCKnightsInfo } from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { progressListeners } from '../progress';
import { addItems } from './bag';
import { boxLevel } from './box';
import { role } from './role';
import { levelListeners, powerOf } from './roleGrowth';

enum Refusal {
  NotDone = 539,
  Claimed = 544,
  TooWeak = 100_026,
  Highest = 100_029,
}

/**
 * A rise leaves `claimed` and `boxes` as they are, so both run on through all ranks.
 */
const realm = new PlayerState('realm', () => ({ level: 1, claimed: new Set<number>(), boxes: 0 }));

/**
 * Tasks of other ranks are left out, so `claim` refuses them just as it refuses an unknown number.
 */
const tasksOf = (player: Player) =>
  Cfg.CfgRealm!.realm_task.filter(({ level }) => level === realm.of(player).level);

/** What the tasks count, by their `condition` less 1. */
const counts = (player: Player): number[] => [
  role.of(player).level,
  realm.of(player).boxes,
  boxLevel(player),
];

function sendRealm(player: Player): void {
  const { level, claimed } = realm.of(player);
  player.send(PB_SCKnightsInfo.create({ level, flag: bit.flag([...claimed]) }));
}

function sendCounts(player: Player): void {
  player.send(PB_SCKnightsConditionInfo.create({ contitionList: counts(player) }));
}

levelListeners.push(sendCounts);
progressListeners.push((player, condition, count) => {
  // Opened boxes are added up here, but the box level is read anew by `counts`, so its change only
  // needs the message.
  if (condition === TaskCondition.OpenBoxes) realm.of(player).boxes += count;
  else if (condition !== TaskCondition.BoxLevel) return;
  sendCounts(player);
});

function claim(player: Player, seq: number): void {
  const task = tasksOf(player).find((row) => row.seq === seq);
  const { claimed } = realm.of(player);
  // Conditions count from 1 and the array from 0: condition 2 reads index 1, the opened boxes.
  // With a `param` of 50, 49 boxes are refused and 50 are enough.
  if (task === undefined || counts(player)[task.condition - 1]! < task.param) player.refuse(Refusal.NotDone);
  else if (claimed.has(seq)) player.refuse(Refusal.Claimed);
  else {
    claimed.add(seq);
    sendRealm(player);
  }
}

function rise(player: Player, from: number): void {
  const state = realm.of(player);
  const rows = Cfg.CfgRealm!.realm_promotion;
  const row = rows.find(({ level }) => level === state.level)!;
  const next = rows.find(({ level }) => level === state.level + 1);
  // The request names the rank that it starts from. When it arrives again after the rise, the
  // ranks differ and it is dropped without a refusal, so one wish can't raise the player twice.
  if (from !== state.level) return;
  // The highest rank is the one without a row above it. A rank without tasks passes the next
  // check, as `every` is true for an empty list, and then power alone decides.
  if (next === undefined) player.refuse(Refusal.Highest);
  else if (!tasksOf(player).every(({ seq }) => state.claimed.has(seq))) player.refuse(Refusal.NotDone);
  else if (powerOf(player) < row.score * row.score_num) player.refuse(Refusal.TooWeak);
  else {
    // The power needed comes from the row of the old rank, the reward from that of the new one:
    // going from 1 to 2 checks row 1 and gives what row 2 holds.
    state.level = next.level;
    sendRealm(player);
    addItems(player, next.reward, PUT_REASON_TYPE.PUT_REASON_KNIGHTS);
  }
}

/** The ranks of the knights: tasks lead to the next one, and a trial of strength. */
export const realmFeature: Feature = {
  name: 'realm',
  handlers: [
    on(PB_CSKnightsReq, (player, { opType, param1 }) => {
      if (opType === RealmReqType.Task) claim(player, param1);
      else if (opType === RealmReqType.LevelUp) rise(player, param1);
    }),
  ],
  onLogin(player) {
    sendRealm(player);
    sendCounts(player);
  },
};
