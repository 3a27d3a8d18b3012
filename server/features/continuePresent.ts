import Long from 'long';
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { PB_SCRaLianChongZengLiInfo } from '#proto';
import { dayOf } from '../calendar';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { claim } from './claims';
import { paymentListeners } from './recharge';
import { role } from './role';
import { levelListeners } from './roleGrowth';

const claimDay = 1;
/** Progress counts tenths of money, prices thousandths. */
const pricePerProgress = 100;

/** Lists go by the task day, which counts from 1. The level is that of the first payment, 0 before it. */
const run = new PlayerState('continuePresent', () => ({
  level: 0,
  taskDay: 1,
  /** The day on which the task was finished; 0 while it is open. */
  finished: 0,
  paid: [0, 0],
  claimed: new Set<number>(),
}));

const levelOf = (player: Player) => run.of(player).level || role.of(player).level;
const tasks = (player: Player) =>
  ActivityFuncsData.GetLevelCfg(Cfg.CfgLianChongZengLi!.gift_configure, levelOf(player));

/** The run of the player; the day after a finished task brings the next one. */
function runNow(player: Player) {
  const state = run.of(player);
  const isLast = state.taskDay >= tasks(player).length;
  if (state.finished > 0 && state.finished < dayOf(player) && !isLast) {
    state.taskDay++;
    state.finished = 0;
    state.paid.push(0);
  }
  return state;
}

function sendRun(player: Player): void {
  const { taskDay, finished, paid, claimed } = runNow(player);
  const days = Array.from({ length: tasks(player).length + 1 }, (_, day) => day);
  player.send(
    PB_SCRaLianChongZengLiInfo.create({
      level: levelOf(player),
      curTaskDay: taskDay,
      todayTaskFinish: Number(finished > 0),
      chongzhiTaskProceed: days.map((day) => Long.fromNumber(paid[day] ?? 0)),
      friendTaskProceed: days.map(() => 0),
      receiveRewardsFlag: days.map((day) => Number(claimed.has(day))),
    }),
  );
}

paymentListeners.push((player, price) => {
  const state = runNow(player);
  state.level = levelOf(player);
  const target = tasks(player).find(({ day }) => day === state.taskDay)?.price ?? 0;
  state.paid[state.taskDay]! += price / pricePerProgress;
  if (state.finished === 0 && state.paid[state.taskDay]! >= target) state.finished = dayOf(player);
  sendRun(player);
});

levelListeners.push(sendRun);

activityOperations.set(ACTIVITY_TYPE.LianChongZengLi, (player, { operaType, param1 }) => {
  if (operaType !== claimDay) return;
  const { paid, claimed } = runNow(player);
  const task = tasks(player).find(({ day }) => day === param1);
  const isDone = task !== undefined && (paid[param1] ?? 0) >= task.price;
  const rewards = task && [...task.reward1_item, ...task.reward2_item];
  const { PUT_REASON_RA_LIAN_CHONG_ZENG_LI } = PUT_REASON_TYPE;
  if (claim(player, claimed, param1, isDone, rewards, PUT_REASON_RA_LIAN_CHONG_ZENG_LI)) sendRun(player);
});

/** A run of days with a task each; nobody can be invited to this server, so its tasks are recharges. */
export const continuePresentFeature: Feature = {
  name: 'continuePresent',
  handlers: [],
  onLogin: sendRun,
  onDay: sendRun,
};
