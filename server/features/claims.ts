import type { ItemAmount } from '#config/tables/cells';
import type { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import type { Player } from '../Player';
import { addItems } from './bag';

enum Refusal {
  Claimed = 544,
  NotDone = 545,
}

/** Grants a reward once; false when it was refused. */
export function claim<Key>(
  player: Player,
  claimed: Set<Key>,
  key: Key,
  isDone: boolean,
  rewards: readonly ItemAmount[] = [],
  reason?: PUT_REASON_TYPE,
): boolean {
  if (!isDone) player.refuse(Refusal.NotDone);
  else if (claimed.has(key)) player.refuse(Refusal.Claimed);
  else {
    claimed.add(key);
    addItems(player, rewards, reason);
    return true;
  }
  return false;
}
