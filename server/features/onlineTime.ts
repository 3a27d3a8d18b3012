import { dayOf, startOf } from '../calendar';
import type { Feature } from '../Feature';
import { PeriodState } from '../PeriodState';
import type { Player } from '../Player';

/** Seconds online before this login, and since when the player has been online; who stays counts from midnight. */
const today = new PeriodState('onlineTime', (player) => ({
  before: 0,
  since: startOf(dayOf(player)),
}));

/** For how many seconds the player has been online today. */
export function onlineToday(player: Player): number {
  const { before, since } = today.of(player);
  return before + player.now() - since;
}

export const onlineTimeFeature: Feature = {
  name: 'onlineTime',
  handlers: [],
  onLogin(player) {
    today.of(player).since = player.now();
  },
  onLogout(player) {
    const seconds = onlineToday(player);
    Object.assign(today.of(player), { before: seconds, since: player.now() });
  },
};
