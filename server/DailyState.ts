import { type Player, PlayerState } from './Player';

export const secondsOfDay = 86_400;

const millisecondsOfDay = 1000 * secondsOfDay;

/** Whether somebody has asked for the date: what depends on it is told again when the next day begins. */
export const dateReads = { isAsked: false };

/** The date on the player's server, in the time zone that its clients count in. */
function dateOf(player: Player): Date {
  dateReads.isAsked = true;
  return new Date(player.now() * 1000);
}

/** Numbers the days from 1970 on. */
export const dayNumber = (date: Date): number =>
  Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / millisecondsOfDay;

/** When a day begins, in seconds. */
export function startOf(day: number): number {
  const date = new Date(day * millisecondsOfDay);
  return new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate()).getTime() / 1000;
}

/** The day that it is on the player's server. */
export const dayOf = (player: Player): number => dayNumber(dateOf(player));

/** The week that it is there, from Monday on, and the day with which a week begins. */
export const weekOf = (player: Player): number => Math.floor((dayOf(player) + 3) / 7);
export const firstDayOf = (week: number): number => week * 7 - 3;

/** The month that it is on the player's server. */
export function monthOf(player: Player): number {
  const date = dateOf(player);
  return date.getFullYear() * 12 + date.getMonth();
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
