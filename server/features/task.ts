/*
 * Leads the player through a chain of tasks, one current at a time. Progress is either read from
 * the player's present state, through taskStates, or counted from deeds reported to the progress
 * listener. Other features add their own state readers to that map. Claiming a reward checks the
 * progress again and then begins the task with the next id.
 */
import { Cfg } from '#config/tables/index';
import type { TaskRow } from '#config/tables/role';
import { TaskCondition } from '#config/tables/TaskCondition';
import { PB_CSFetchTaskRewardReq, PB_SCTaskProgressInfo } from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { progressListeners } from '../progress';
import { addItems } from './bag';
import { boxLevel } from './box';
import { wornEquip } from './equip';
import { role } from './role';
import { levelListeners } from './roleGrowth';

const taskReward = 14;

enum Refusal {
  NotDone = 539,
}

/** What the player has done of the current task since it became current. */
const quest = new PlayerState('task', () => ({ id: 0, count: 0 }));

/** How far a task has come that looks at what the player has; of all others, the deeds are counted. */
export const taskStates = new Map<TaskCondition, (player: Player, task: TaskRow) => number>([
  [TaskCondition.RoleLevel, (player) => role.of(player).level],
  [TaskCondition.BoxLevel, boxLevel],
  [
    TaskCondition.WearEquipment,
    (player, { param_1 }) =>
      [...wornEquip(player).values()].filter(({ itemId }) => Cfg.CfgEquipData![itemId]!.quality >= param_1)
        .length,
  ],
]);

/**
 * Undefined when no row has the current id, as happens after the last task; rewards are then
 * refused.
 */
const taskOf = (player: Player): TaskRow | undefined =>
  Cfg.CfgTaskData!.task_list.find(({ task_id }) => task_id === quest.of(player).id);

function progressOf(player: Player): number {
  const task = taskOf(player);
  const state = task && taskStates.get(task.condition);
  // A state reader wins over the count. A task for level 8 is thus done at once for a player at
  // level 10, whatever was counted.
  return state === undefined ? quest.of(player).count : state(player, task!);
}

function sendTask(player: Player): void {
  player.send(PB_SCTaskProgressInfo.create({ id: quest.of(player).id, progress: progressOf(player) }));
}

progressListeners.push((player, condition, count) => {
  // Deeds for other conditions are dropped, not saved for later tasks. For a task read from state,
  // the report mainly serves to send the new progress.
  if (taskOf(player)?.condition !== condition) return;
  quest.of(player).count += count;
  sendTask(player);
});
// A level change reaches the task through this listener, as the role level is read and not
// counted.
levelListeners.push((player) => {
  if (taskOf(player)?.condition === TaskCondition.RoleLevel) sendTask(player);
});

function fetchReward(player: Player): void {
  const task = taskOf(player);
  if (task === undefined || progressOf(player) < task.param) {
    player.refuse(Refusal.NotDone);
    return;
  }
  addItems(player, task.reward, taskReward);
  beginTask(player, task.task_id + 1);
}

export function beginTask(player: Player, id: number): void {
  // The count starts at 0, so a surplus from the previous task is not carried over.
  Object.assign(quest.of(player), { id, count: 0 });
  sendTask(player);
}

/** The main quest: task after task, each with its reward. */
export const taskFeature: Feature = {
  name: 'task',
  handlers: [on(PB_CSFetchTaskRewardReq, fetchReward)],
  onLogin: sendTask,
};
