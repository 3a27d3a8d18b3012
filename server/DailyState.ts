import { type Player, PlayerState } from './Player';

export const secondsOfDay = 86_400;

/** The day that it is on the player's server, counted from 1970. */
export const dayOf = (player: Player): number => Math.floor(player.now() / secondsOfDay);

/** The week that it is there, from Monday on, and the day with which a week begins. */
export const weekOf = (player: Player): number => Math.floor((dayOf(player) + 3) / 7);
export const firstDayOf = (week: number): number => week * 7 - 3;

/** The month that it is on the player's server. */
export function monthOf(player: Player): number {
  const date = new Date(player.now() * 1000);
  return date.getUTCFullYear() * 12 + date.getUTCMonth();
}

/** A feature's state of one player that begins anew every day, or with each new value of `periodOf`. */
export class DailyState<T extends object> {
  private readonly kept: PlayerState<{ period: number; value: T }>;

  constructor(
    name: string,
    private readonly create: (player: Player) => T,
    private readonly periodOf: (player: Player) => number = dayOf,
  ) {
    this.kept = new PlayerState(name, (player) => ({ period: periodOf(player), value: create(player) }));
  }

  of(player: Player): T {
    const kept = this.kept.of(player);
    const period = this.periodOf(player);
    if (kept.period !== period) Object.assign(kept, { period, value: this.create(player) });
    return kept.value;
  }
}
