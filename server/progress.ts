import type { TaskCondition } from '#config/tables/TaskCondition';
import type { Player } from './Player';

type Listener = (player: Player, condition: TaskCondition, count: number) => void;

/** Quests listen here to what players do. */
export const progressListeners: Listener[] = [];

/** A player did something `count` times, or something that quests look at has changed. */
export function tellProgress(player: Player, condition: TaskCondition, count = 1): void {
  for (const listener of progressListeners) listener(player, condition, count);
}
