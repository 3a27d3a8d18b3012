import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActStatusType } from '#game/activity/ActStatusType';
import { PB_CSRandActivityOperaReq, PB_SCActivityStatus } from '#proto';
import { dayOf, firstDayOf, startOf, weekOf } from '../calendar';
import { type Feature, on } from '../Feature';
import type { Player } from '../Player';

/** What players do in activities, by activity; each takes part here with its own. */
export const activityOperations = new Map<
  ACTIVITY_TYPE,
  (player: Player, request: PB_CSRandActivityOperaReq) => void
>();

/** When the present period of all activities began, and when it ends. */
export const periodStart = (player: Player): number => startOf(firstDayOf(weekOf(player)));
export const periodEnd = (player: Player): number => startOf(firstDayOf(weekOf(player) + 1));

/** The day of that period, from 1 on. */
export const activityDay = (player: Player): number => dayOf(player) - firstDayOf(weekOf(player)) + 1;

function sendStatuses(player: Player): void {
  const start = periodStart(player);
  const end = periodEnd(player);
  for (const activityType of Object.values(ACTIVITY_TYPE)) {
    if (typeof activityType === 'string') continue;
    player.send(
      PB_SCActivityStatus.create({
        activityType,
        status: ActStatusType.Open,
        param_1: start,
        param_2: end,
        nextStatusSwitchTime: end,
      }),
    );
  }
}

/** Each activity of this server runs all the time, in periods of a week. */
export const activityFeature: Feature = {
  name: 'activity',
  handlers: [
    on(PB_CSRandActivityOperaReq, (player, request) => {
      const { randActivityType: type } = request;
      const operate = activityOperations.get(type);
      if (operate === undefined)
        console.error(`[server] nothing serves the activity ${ACTIVITY_TYPE[type] ?? type}`);
      else operate(player, request);
    }),
  ],
  onLogin: sendStatuses,
  onDay: sendStatuses,
};
