/*
 * Keeps the levels, grades and finds of a player's mounts and the levels of their skins, and lets
 * them add to the role's attributes. A request type picks an operation from a table, which checks,
 * takes payment, changes the state and answers with the new value. What is on show lives in the
 * role's appearance rather than here, and mounts and skins share one range of numbers there.
 * Changes that affect strength send the attributes again afterwards.
 */
import Long from 'long';
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { TimeType } from '#framework/enums/TimeType';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { firstMountSkin } from '#game/battle/bodies/looks';
import { MOUNR_REQ_TYPE } from '#game/mount/MOUNR_REQ_TYPE';
import { MOUNR_RET_TYPE } from '#game/mount/MOUNR_RET_TYPE';
import { noMount } from '#game/mount/MountData';
import { exploredHours, mostHours } from '#game/mount/mountExplore';
import { gradeRow, levelRow } from '#game/mount/mountList';
import { skinAttrs, skinRow, stepCost } from '#game/mount/mountSkins';
import { PB_CSMountReq, PB_MountData, PB_SCMountInfo, PB_SCMountOpRet } from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { tellProgress } from '../progress';
import { addItems, pay } from './bag';
import { harnessOperations, sendHarness, sendHarnessSlots } from './harness';
import { rankGrowth } from './rank';
import { role, sendRole } from './role';
import { attributeSources, sendAttributes } from './roleGrowth';
import { taskStates } from './task';

enum Refusal {
  Highest = 100_029,
  NotActive = 100_031,
}

/** A new account's first mount is unlocked, and has been out for half a day. */
const firstAbsence = 12 * 3600;

/**
 * Mounts and skins are held by their place in the tables. A grade of 0 means that a mount is
 * locked, and a skin level of 0 that the skin is not owned; only mount_id 0 begins with grade 1.
 */
const state = new PlayerState('mount', ({ now }) => ({
  mounts: Cfg.CfgMountData!.hecheng.map(({ mount_id }) => ({
    level: 0,
    grade: Number(mount_id === 0),
    since: now() - firstAbsence,
  })),
  skins: Cfg.CfgMountData!.mount_res.map(() => 0),
  /** What is ridden beneath a skin. */
  ridden: noMount,
}));

const looks = (player: Player) => role.of(player).appearance;

function sendMounts(player: Player): void {
  const { mounts, skins } = state.of(player);
  player.send(
    PB_SCMountInfo.create({
      mountList: mounts.map(({ level, grade, since }) =>
        PB_MountData.create({ level, grade, lastExploreTime: Long.fromNumber(since) }),
      ),
      appearanceId: looks(player).surfaceMount,
      pifuList: skins,
    }),
  );
}

function answer(player: Player, retType: MOUNR_RET_TYPE, param1: number, param2 = 0): void {
  player.send(PB_SCMountOpRet.create({ retType, param1, param2 }));
}

function levelUp(player: Player, id: number): void {
  const mount = state.of(player).mounts[id];
  if (mount === undefined || mount.grade === 0) {
    player.refuse(Refusal.NotActive);
    return;
  }
  const next = levelRow(id, mount.level + 1);
  // The price of a step stands in the row of the present level. If that level has no row, the row
  // of the next level gives it, so one of the two must exist.
  const { up_item_id, up_item_num } = levelRow(id, mount.level) ?? next!;
  // Checked before pay, so nothing is taken at the highest level.
  if (next === undefined) player.refuse(Refusal.Highest);
  else if (pay(player, [{ item_id: up_item_id, num: up_item_num }])) {
    mount.level++;
    answer(player, MOUNR_RET_TYPE.LEVEL_UP, id, mount.level);
    sendAttributes(player);
    tellProgress(player, TaskCondition.MountLevel);
  }
}

function gradeUp(player: Player, id: number): void {
  const mount = state.of(player).mounts[id];
  if (mount === undefined) return;
  // Every grade needs a row, 0 included, since its price is what unlocks the mount.
  const { up_id, up_num } = gradeRow(id, mount.grade)!;
  if (gradeRow(id, mount.grade + 1) === undefined) player.refuse(Refusal.Highest);
  else if (pay(player, [{ item_id: up_id, num: up_num }])) {
    // Unlocking starts the exploring now. Without this the mount would bring finds for the time
    // since the state was created, and half a day more.
    if (mount.grade === 0) {
      mount.since = player.now();
      answer(player, MOUNR_RET_TYPE.EXPLORE, id, mount.since);
    }
    mount.grade++;
    answer(player, MOUNR_RET_TYPE.GRADE_UP, id, mount.grade);
    sendAttributes(player);
  }
}

/** All mounts hand over what they have found. */
function collect(player: Player): void {
  // Keyed by item, so mounts that find the same item add to one amount: 2 hours at 5 and 3 hours
  // at 4 give 22.
  const found = new Map<number, number>();
  for (const [id, mount] of state.of(player).mounts.entries()) {
    const { explore_item_id, explore_item_num } = gradeRow(id, mount.grade)!;
    const hours = Math.min(mostHours, exploredHours(mount.since, player.now()));
    // Finds are capped at mostHours. Below the cap, since moves on by just the hours paid out, so
    // a begun hour is kept for the next time; at the cap, it starts afresh from now.
    found.set(explore_item_id, (found.get(explore_item_id) ?? 0) + hours * explore_item_num);
    // The next find is on its way, unless the mount had to stop.
    mount.since = hours < mostHours ? mount.since + hours * TimeType.TIME_HOUR_SECOND_NUM : player.now();
    answer(player, MOUNR_RET_TYPE.EXPLORE, id, mount.since);
  }
  const list = [...found].map(([item_id, num]) => ({ item_id, num }));
  addItems(player, list, PUT_REASON_TYPE.PUT_REASON_MOUNT_EXPLORE);
}

function ride(player: Player, id: number): void {
  // An unknown id and a locked mount are both refused here, as a missing grade and a grade of 0
  // are alike falsy.
  if (!state.of(player).mounts[id]?.grade) player.refuse(Refusal.NotActive);
  else {
    // Remembered apart from the look, so that taking off a skin can bring this mount back.
    state.of(player).ridden = id;
    appear(player, id);
  }
}

function appear(player: Player, id: number): void {
  looks(player).surfaceMount = id;
  // Numbers from firstMountSkin upwards are skins. If it were 1000, skin 3 would be worn as 1003
  // and answered as 3.
  if (id >= firstMountSkin) answer(player, MOUNR_RET_TYPE.USE_PIFU, id - firstMountSkin);
  else answer(player, MOUNR_RET_TYPE.SET_APP, id);
  // The skin on show counts towards the attributes, so a change of look can change them.
  sendAttributes(player);
  sendRole(player);
}

function raiseSkin(player: Player, skin: number): void {
  const { skins } = state.of(player);
  const level = skins[skin];
  // Both an unknown skin and one without a further step end up without a cost, and get the same
  // refusal.
  const cost = level === undefined ? undefined : stepCost(skin, level);
  if (cost === undefined) player.refuse(Refusal.Highest);
  else if (pay(player, [cost])) {
    skins[skin]!++;
    answer(player, MOUNR_RET_TYPE.PIFU_UP, skin, skins[skin]);
    sendAttributes(player);
  }
}

function showSkin(player: Player, skin: number): void {
  const { skins, ridden } = state.of(player);
  // A negative number takes the skin off and shows what is ridden beneath, which is noMount until
  // a mount has been chosen.
  if (skin < 0) appear(player, ridden);
  else if (skinRow(skin) === undefined || !skins[skin]) player.refuse(Refusal.NotActive);
  else appear(player, firstMountSkin + skin);
}

/** All mounts make the role stronger, of the skins only the one on show. */
attributeSources.push((player) => {
  const { mounts, skins } = state.of(player);
  // For a plain mount this is negative, so the lookup in skins finds nothing and no skin
  // attributes are added.
  const skin = looks(player).surfaceMount - firstMountSkin;
  return [
    ...mounts.flatMap(({ level, grade }, id) => [
      ...(levelRow(id, level)?.up_att ?? []),
      ...(gradeRow(id, grade)?.up_att ?? []),
    ]),
    ...(skins[skin] ? skinAttrs(skin, skins[skin]) : []),
  ];
});

// The task looks at the best mount, the ranking below at the sum: levels 3, 5 and 0 count as 5
// here and as 8 there.
taskStates.set(TaskCondition.MountLevel, (player) =>
  Math.max(...state.of(player).mounts.map(({ level }) => level)),
);

rankGrowth(RANK_TYPE.BiPinZuoJi, 0.7, (player) =>
  state.of(player).mounts.reduce((sum, { level }) => sum + level, 0),
);

const operations: Partial<Record<MOUNR_REQ_TYPE, (player: Player, param: number) => void>> = {
  [MOUNR_REQ_TYPE.LEVEL_UP]: levelUp,
  [MOUNR_REQ_TYPE.GRADE_UP]: gradeUp,
  [MOUNR_REQ_TYPE.EXPLORE]: collect,
  [MOUNR_REQ_TYPE.SET_APP]: ride,
  [MOUNR_REQ_TYPE.PIFU_UP]: raiseSkin,
  [MOUNR_REQ_TYPE.SET_PIFU]: showSkin,
};

/** Mounts with their levels, grades, finds and skins, and their harness. */
export const mountFeature: Feature = {
  name: 'mount',
  handlers: [
    on(PB_CSMountReq, (player, { reqType, param, param2, param3 }) => {
      const type = reqType as MOUNR_REQ_TYPE;
      // Both tables are asked for every request, and a type that a table does not know is passed
      // over there without an answer.
      operations[type]?.(player, param);
      harnessOperations[type]?.(player, param, param2, param3);
    }),
  ],
  onLogin(player) {
    sendMounts(player);
    sendHarness(player);
  },
  onDay: sendHarnessSlots,
};
