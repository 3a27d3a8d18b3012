import type { ItemAmount } from '#config/tables/cells';
import type { Player } from '../Player';
import { addItems } from './bag';

enum Refusal {
  Claimed = 544,
  NotDone = 545,
}

/** Grants a reward once; false when it was refused. */
export function claim(
  player: Player,
  claimed: Set<number>,
  key: number,
  isDone: boolean,
  rewards: readonly ItemAmount[],
): boolean {
  if (!isDone) player.refuse(Refusal.NotDone);
  else if (claimed.has(key)) player.refuse(Refusal.Claimed);
  else {
    claimed.add(key);
    addItems(player, rewards);
    return true;
  }
  return false;
}
