import { someOf } from '../chance';
import type { Player } from '../Player';
import { role } from './role';
import { powerOf } from './roleGrowth';

// What both arenas do alike.

/** So many of those who are about as strong as the player are candidates for each place. */
const choicesPerPlace = 2;

/** Some of the entries of about the player's power, and others than the last time while there are enough. */
export function drawRivals<Entry>(
  player: Player,
  entries: readonly Entry[],
  power: (entry: Entry) => number,
  count: number,
  last: readonly Entry[] = [],
): Entry[] {
  const own = powerOf(player);
  const fresh = entries.filter((entry) => !last.includes(entry));
  const near = [...(fresh.length < count ? entries : fresh)]
    .sort((a, b) => Math.abs(power(a) - own) - Math.abs(power(b) - own))
    .slice(0, count * choicesPerPlace);
  return someOf(near, count);
}

export const others = (player: Player): Player[] => player.everybody().filter((one) => one !== player);

/** What residents have reached before anybody challenges them. */
export const residentScore = (player: Player, perLevel: number): number => role.of(player).level * perLevel;
