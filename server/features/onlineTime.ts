import { dayOf, startOf } from '../calendar';
import type { Feature } from '../Feature';
import { countDay } from '../loginDays';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';

/** Since when the player is here; nothing counts while they are away. */
const visit = new PlayerState('visit', () => ({ begin: Number.POSITIVE_INFINITY }));
/** Seconds online today before this visit. */
const earlier = new PeriodState('onlineTime', () => ({ seconds: 0 }));

/** For how many seconds the player has been online today; who stays counts from midnight. */
export function onlineToday(player: Player): number {
  const begin = Math.max(visit.of(player).begin, startOf(dayOf(player)));
  return earlier.of(player).seconds + Math.max(0, player.now() - begin);
}

/** How long and on how many days players are here. */
export const onlineTimeFeature: Feature = {
  name: 'onlineTime',
  handlers: [],
  onLogin(player) {
    visit.of(player).begin = player.now();
    countDay(player);
  },
  onDay: countDay,
  onLogout(player) {
    earlier.of(player).seconds = onlineToday(player);
    visit.of(player).begin = Number.POSITIVE_INFINITY;
  },
};
