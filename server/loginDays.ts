import { dayOf } from './calendar';
import { type Player, PlayerState } from './Player';

const logins = new PlayerState('loginDays', () => ({ last: 0, days: 0 }));

/** The days on which the player has been here, today included. */
export const loginDays = (player: Player): number => logins.of(player).days;

/** The player is here today. */
export function countDay(player: Player): void {
  const state = logins.of(player);
  const today = dayOf(player);
  if (state.last !== today) Object.assign(state, { last: today, days: state.days + 1 });
}
