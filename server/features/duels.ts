import type { RankAwardRow } from '#config/tables/contests';
import { weekOf, weekOfDay } from '../calendar';
import { someOf } from '../chance';
import type { Player } from '../Player';
import { rewardPlaces } from './rankRewards';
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

/** Changes a score, which never falls below 0, and answers by how much it has changed. */
export function addScore(state: { score: number }, by: number): number {
  const before = state.score;
  state.score = Math.max(0, before + by);
  return state.score - before;
}

interface ArenaEnd {
  name: string;
  places: ReadonlyMap<Player, number>;
  daily: readonly RankAwardRow[];
  weekly: readonly RankAwardRow[];
  /** Begins the next week for a player. */
  renew(player: Player): void;
}

/** Rewards the places of the day that is over, and those of the week when it is over, too. */
export function closeArena(someone: Player, lastDay: number, arena: ArenaEnd): void {
  const { name, places, daily, weekly, renew } = arena;
  const bands = (rows: readonly RankAwardRow[]) =>
    rows.map(({ paihang_2, item_list }) => ({ last: paihang_2, items: item_list }));
  rewardPlaces(`${name}每日排名`, places, bands(daily));
  if (weekOfDay(lastDay) === weekOf(someone)) return;
  rewardPlaces(`${name}每周排名`, places, bands(weekly));
  for (const player of someone.everybody()) renew(player);
}
