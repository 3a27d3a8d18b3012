import type { Player } from './Player';

export const secondsOfDay = 86_400;

const millisecondsOfDay = 1000 * secondsOfDay;

/** The date on the player's server, in the time zone that its clients count in. */
const dateOf = (player: Player): Date => new Date(player.now() * 1000);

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

/** Weeks count from Monday on: the one in which a day lies, and the day with which one begins. */
export const weekOfDay = (day: number): number => Math.floor((day + 3) / 7);
export const firstDayOf = (week: number): number => week * 7 - 3;

/** The week that it is on the player's server. */
export const weekOf = (player: Player): number => weekOfDay(dayOf(player));

/** The month that it is on the player's server. */
export function monthOf(player: Player): number {
  const date = dateOf(player);
  return date.getFullYear() * 12 + date.getMonth();
}
