/*
 * Follows tasks of the day and the month and serves a wheel, a shop and red packets beside them.
 * The same counts are kept twice, in `today` and `thisMonth`, and `progress` reads the one that a
 * task's `task_refresh` asks for. Logins, payments and red packets write to both, so a change to
 * one has to be made to the other as well. Claims go through `daily` or `monthly`, and the client
 * gets the state again after each successful one.
 */
import type { FuLiBiTaskRow } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { REQ_TYPE } from '#game/activity/coins/REQ_TYPE';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { PB_SCRaFiLiBi, PB_SCRaFiLiBiDraw } from '#proto';
import { dayOf, monthOf } from '../calendar';
import { draw } from '../chance';
import type { Feature } from '../Feature';
import { PeriodState } from '../PeriodState';
import type { Player } from '../Player';
import { time } from '../time';
import { activityOperations } from './activity';
import { addItems, pay } from './bag';
import { onlineToday } from './onlineTime';
import { servePeriodRewards } from './periodRewards';
import { moneyItems, offers, paymentListeners } from './recharge';

const onlineTask = 2;
const everyMonth = 2;

const newPeriod = () => ({
  signIns: new Set<number>(),
  packets: 0,
  payments: 0,
  paid: 0,
  /** Days in a row with a payment, the last of them, and the longest row there was. */
  row: 0,
  lastPaid: 0,
  longestRow: 0,
});
const today = new PeriodState('welfareCoinsDay', () => ({ ...newPeriod(), hasFreeTurn: true }));
const thisMonth = new PeriodState('welfareCoinsMonth', newPeriod, monthOf);

const table = () => Cfg.CfgFuLiBi!;

const isMonthly = ({ task_refresh }: FuLiBiTaskRow) => task_refresh === everyMonth;

function progress(player: Player, task: FuLiBiTaskRow): number {
  const period = isMonthly(task) ? thisMonth : today;
  const { signIns, payments, paid, packets, row, lastPaid, longestRow } = period.of(player);
  // A finished row stays finished: with a parameter of 3, a longest row of 3 counts even after a
  // gap. Otherwise the running row counts if the last payment was today or yesterday, so a day
  // that is not paid yet does not break it. After a longer gap the result is 0.
  const day = dayOf(player);
  // A day without a payment breaks a row, but undoes nothing that a row has reached.
  const days = longestRow >= task.parameter ? longestRow : lastPaid >= day - 1 ? row : 0;
  // In the order of the `task_type`, which begins with 1.
  const counts = [signIns.size, onlineToday(player), payments, paid, days, packets];
  // A `task_type` of 1 reads index 0; a type outside the list counts as 0.
  return counts[task.task_type - 1] ?? 0;
}

/**
 * The filter and the period have to belong together: `period` sets how long a claim lasts, so a
 * monthly task served with `dayOf` could be claimed day after day.
 */
const serveTasks = (name: string, isWanted: (task: FuLiBiTaskRow) => boolean, period: typeof dayOf) =>
  servePeriodRewards({
    name,
    period,
    reached: (player) =>
      table()
        .reward.filter((task) => isWanted(task) && progress(player, task) >= task.parameter)
        .map(({ type, reward_item }) => [type, reward_item]),
  });
const daily = serveTasks('福利币每日任务', (task) => !isMonthly(task), dayOf);
const monthly = serveTasks('福利币每月任务', isMonthly, monthOf);
const rewardsOf = (task: FuLiBiTaskRow) => (isMonthly(task) ? monthly : daily);

function sendCoins(player: Player): void {
  const { hasFreeTurn, packets } = today.of(player);
  player.send(
    PB_SCRaFiLiBi.create({
      taskProgress: table().reward.map((task) => progress(player, task)),
      taskFetch: table().reward.map((task) => rewardsOf(task).claimed(player).has(task.type)),
      isRedPacket: packets > 0,
      firstDraw: hasFreeTurn,
    }),
  );
}

function fetch(player: Player, type: number): void {
  const task = table().reward.find((row) => row.type === type);
  if (task !== undefined && rewardsOf(task).claim(player, type)) sendCoins(player);
}

/** The first turn of a day is free. */
function turn(player: Player): void {
  const day = today.of(player);
  const { item_id, first_consume_item_num } = table().other[0]!;
  // `pay` is reached only when the free turn is gone. If it fails, nothing is drawn and the state
  // stays as it was.
  if (!day.hasFreeTurn && !pay(player, [{ item_id, num: first_consume_item_num }])) return;
  day.hasFreeTurn = false;
  const { seq, reward } = draw(table().draw_reward);
  player.send(PB_SCRaFiLiBiDraw.create({ seq }));
  addItems(player, reward, GET_TYPE.PUT_REASON_FU_LI_BI_ZHUAN_PAN);
  sendCoins(player);
}

function exchange(player: Player, index: number): void {
  const row = table().jifen_shop.find((one) => one.index === index);
  if (row === undefined) return;
  const { item_id, item_num, exchange_item_id, exchange_item_num } = row;
  // `exchange_item_id` is what the player pays and `item_id` what comes back for it.
  if (pay(player, [{ item_id: exchange_item_id, num: exchange_item_num }]))
    addItems(player, [{ item_id, num: item_num }]);
}

/** One red packet a day. */
offers.set(ACTIVITY_TYPE.FuLiBi, (player, group) => {
  const packet = table().gift_configuration.find(({ reward_group }) => reward_group === group);
  if (packet === undefined) return undefined;
  const deliver = () => {
    // The count of the day closes the offer through `isOver`, while that of the month serves the
    // monthly tasks.
    for (const period of [today, thisMonth]) period.of(player).packets++;
    // The prize is drawn on delivery, from the rows of the bought group alone.
    const { reward } = draw(table().gift_reward.filter(({ reward_group }) => reward_group === group));
    addItems(player, [reward], GET_TYPE.PUR_REASON_FU_LI_BI_HONG_BAO);
  };
  return { price: packet.price, isOver: today.of(player).packets > 0, deliver };
});

moneyItems.push((itemId, orderType) => {
  const { other, use_pay } = table();
  return itemId === other[0]!.flbi_item_id && use_pay.some(({ act_type }) => act_type === orderType);
});

paymentListeners.push((player, price) => {
  const day = dayOf(player);
  for (const one of [today, thisMonth]) {
    const period = one.of(player);
    period.payments++;
    period.paid += price;
    // Only the first payment of a day moves the row: payments on days 10 and 11 make 2, another on
    // day 11 leaves it at 2, and one on day 13 starts again at 1. `lastPaid` has to be set after
    // this line, or every payment would look like a repeated one.
    if (period.lastPaid !== day) period.row = period.lastPaid === day - 1 ? period.row + 1 : 1;
    period.lastPaid = day;
    period.longestRow = Math.max(period.longestRow, period.row);
  }
  sendCoins(player);
});

activityOperations.set(ACTIVITY_TYPE.FuLiBi, (player, { operaType, param1 }) => {
  if (operaType === REQ_TYPE.INFO) sendCoins(player);
  else if (operaType === REQ_TYPE.COMMIT_TASK) fetch(player, param1);
  else if (operaType === REQ_TYPE.DRAW) turn(player);
  else if (operaType === REQ_TYPE.BUY) exchange(player, param1);
});

/** Counts the day and tells the tasks, and again when the player has been online long enough for one. */
function followTasks(player: Player): void {
  // The set holds days, so a second login on the same day adds nothing.
  for (const period of [today, thisMonth]) period.of(player).signIns.add(dayOf(player));
  sendCoins(player);
  for (const { task_type, parameter } of table().reward) {
    // With a parameter of 600 and 450 spent online, the state is sent again after 150, when the
    // task is just reached. A task already reached needs no timer, as it was told by the call
    // before the loop.
    const left = parameter - onlineToday(player);
    if (task_type === onlineTask && left > 0) time.later(left, () => sendCoins(player));
  }
}

/** The welfare coins: tasks, a wheel, a shop and red packets bring them; they pay for some offers. */
export const welfareCoinsFeature: Feature = {
  name: 'welfareCoins',
  handlers: [],
  onLogin: followTasks,
  onDay: followTasks,
};
