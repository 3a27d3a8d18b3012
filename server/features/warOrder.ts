/*
 * Keeps a pass whose levels rise with task experience or diamonds and bring common rewards, plus
 * senior ones once it is bought. Progress and payments raise the counts of the day and the week;
 * `checkTasks` then completes what has reached its goal, `gain` turns the experience into levels,
 * and the client gets the new state. Reward levels and tasks come from the table rows of the
 * current `round`. Fetching and buying levels arrive as activity operations, while the senior part
 * is sold through `offers`.
 */
import { Cfg } from '#config/tables/index';
import type { WarOrderGradeRow, WarOrderTaskRow } from '#config/tables/offers';
import { TaskCondition } from '#config/tables/TaskCondition';
import { CommonId } from '#framework/enums/CommonId';
import { bit } from '#framework/helpers/bit';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { WarOrder_OP_TYPE } from '#game/offer/warorder/WarOrder_OP_TYPE';
import { PB_SCRaWarOrderInfo } from '#proto';
import { weekOf } from '../calendar';
import type { Feature } from '../Feature';
import { longFlag } from '../longFlag';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { progressListeners } from '../progress';
import { activityOperations } from './activity';
import { addItems, pay } from './bag';
import { goldPerMoney, offers, paymentListeners, rechargedThisWeek } from './recharge';
import { role } from './role';

const notDone = 545;

/** What the tasks count, by their type. */
const dayConditions = [
  TaskCondition.OpenBoxes,
  TaskCondition.ClearChiefs,
  TaskCondition.FightArena,
  TaskCondition.SendShips,
  TaskCondition.Dig,
  TaskCondition.DrawArtifact,
  TaskCondition.SellEquipment,
];
const weekConditions = [
  TaskCondition.OpenBoxes,
  TaskCondition.FightArena,
  TaskCondition.SendShips,
  TaskCondition.ClearChiefs,
];
/** The type after them counts what is recharged. */
const rechargeTask = weekConditions.length;
/**
 * Both periods share one shape, so the longer list decides: 7 daily types against 4 weekly ones
 * plus the recharge make 7 counts.
 */
const taskTypes = Math.max(dayConditions.length, rechargeTask + 1);

const state = new PlayerState('warOrder', () => ({
  level: 0,
  exp: 0,
  isBought: false,
  common: new Set<number>(),
  senior: new Set<number>(),
}));

const newTasks = () => ({ counts: Array<number>(taskTypes).fill(0), done: new Set<number>() });
type Tasks = ReturnType<typeof newTasks>;

const today = new PeriodState('warOrderDay', newTasks);
const thisWeek = new PeriodState('warOrderWeek', newTasks, weekOf);

const table = () => Cfg.CfgWarOrderData!;

/** The last round that has begun. */
const round = (player: Player) =>
  table().reset_time.findLast(({ reset_time }) => reset_time <= player.now()) ?? table().reset_time[0]!;

/**
 * Before any round has begun, `round` falls back to the first in the table, so rows are looked up
 * then, too.
 */
const levels = (player: Player) =>
  table().grade_reward.filter(({ time_seq }) => time_seq === round(player).seq);

function sendWarOrder(player: Player): void {
  const { level, exp, isBought, common, senior } = state.of(player);
  const [day, week] = [today.of(player), thisWeek.of(player)];
  player.send(
    PB_SCRaWarOrderInfo.create({
      level,
      exp,
      openLevel: role.of(player).level,
      timeSeqTimestamp: round(player).reset_time,
      isBuy: isBought,
      commonFetchFalg: longFlag(common),
      seniorFetchFalg: longFlag(senior),
      dayTaskFalg: bit.flag([...day.done]),
      weekTaskFalg: bit.flag([...week.done]),
      dayTaskNum: day.counts,
      weekTaskNum: week.counts,
    }),
  );
}

/**
 * Takes the cost of each level off and carries the rest over: with 90 held, 30 gained and the next
 * level at 100, one level is won and 20 stay. One pass can win several levels, provided that the
 * rows stand in rising order of `open_grade`, since each row is looked at once.
 */
function gain(player: Player, exp: number): void {
  const own = state.of(player);
  own.exp += exp;
  for (const { open_grade, open_exp } of levels(player)) {
    if (open_grade !== own.level + 1 || own.exp < open_exp) continue;
    own.exp -= open_exp;
    own.level++;
  }
}

function completeTasks(player: Player, { counts, done }: Tasks, rows: readonly WarOrderTaskRow[]): void {
  const { level } = role.of(player);
  for (const { time_seq, grade_start, grade_end, seq, type, parameter, open_exp } of rows) {
    const isOffered = time_seq === round(player).seq && grade_start <= level && level <= grade_end;
    // `type` is the index into the counts. `done` keeps a task from giving its experience again
    // while its count stays at or above the goal.
    if (!isOffered || done.has(seq) || counts[type]! < parameter) continue;
    done.add(seq);
    gain(player, open_exp);
  }
}

function checkTasks(player: Player): void {
  completeTasks(player, today.of(player), table().dailytask);
  completeTasks(player, thisWeek.of(player), table().weeklytasks);
  sendWarOrder(player);
}

progressListeners.push((player, condition, count) => {
  // A condition can have different places in the two lists: FightArena is 2 for the day and 1 for
  // the week. Where it is not counted the place is -1, and that period is left alone.
  const [day, week] = [dayConditions.indexOf(condition), weekConditions.indexOf(condition)];
  if (day >= 0) today.of(player).counts[day]! += count;
  if (week >= 0) thisWeek.of(player).counts[week]! += count;
  if (day >= 0 || week >= 0) checkTasks(player);
});

paymentListeners.push((player) => {
  const week = thisWeek.of(player);
  // Set rather than added to, because it is worked out from the total of the week; adding would
  // count earlier payments again. The rounding is done on the total, so small remainders of
  // several payments still add up.
  week.counts[rechargeTask] = Math.floor(rechargedThisWeek(player) / goldPerMoney);
  checkTasks(player);
});

function fetch(player: Player, rows: readonly WarOrderGradeRow[]): void {
  const { level, isBought, common, senior } = state.of(player);
  const rewards = rows
    .filter(({ open_grade }) => open_grade <= level)
    .flatMap(({ seq, ordinary_item, senior_item }) => {
      // The two halves are tracked apart. A level fetched before the purchase has given its common
      // reward only, and a later fetch brings just the senior items.
      const items = [
        ...(common.has(seq) ? [] : [ordinary_item]),
        ...(isBought && !senior.has(seq) ? senior_item : []),
      ];
      common.add(seq);
      if (isBought) senior.add(seq);
      return items;
    });
  // An empty list means that these rows are not reached yet or have nothing left to give.
  if (rewards.length === 0) player.refuse(notDone);
  else {
    addItems(player, rewards);
    sendWarOrder(player);
  }
}

function buyLevels(player: Player, count: number): void {
  const own = state.of(player);
  const { grade_time, get_experience } = table().other[0]!;
  // Levels are bought in full or not at all: at level 28 with a `grade_time` of 30, a count of 3
  // is refused rather than cut to 2.
  if (count < 1 || own.level + count > grade_time) {
    player.refuse(notDone);
    return;
  }
  const rows = levels(player).filter(
    ({ open_grade }) => open_grade > own.level && open_grade <= own.level + count,
  );
  // The price follows the experience that the levels would need: two levels of 100 at 10
  // experience a diamond cost 20. Experience already held gives no discount and is kept after the
  // purchase.
  const price = rows.reduce((sum, { open_exp }) => sum + open_exp / get_experience, 0);
  if (!pay(player, [{ item_id: CommonId.Diamond, num: price }])) return;
  own.level += count;
  sendWarOrder(player);
}

offers.set(ACTIVITY_TYPE.WarOrder, (player) => {
  const own = state.of(player);
  const deliver = () => {
    // This also opens the senior rewards of levels reached earlier, but they still have to be
    // fetched.
    own.isBought = true;
  };
  return { price: table().other[0]!.buy_senior, isOwned: own.isBought, deliver };
});

activityOperations.set(ACTIVITY_TYPE.WarOrder, (player, { operaType, param1 }) => {
  if (operaType === WarOrder_OP_TYPE.INFO) sendWarOrder(player);
  else if (operaType === WarOrder_OP_TYPE.FETCH)
    fetch(
      player,
      levels(player).filter(({ seq }) => seq === param1),
    );
  else if (operaType === WarOrder_OP_TYPE.FETCH_ALL) fetch(player, levels(player));
  else if (operaType === WarOrder_OP_TYPE.BUY_LEVELS) buyLevels(player, param1);
});

/** The battle pass. */
export const warOrderFeature: Feature = {
  name: 'warOrder',
  handlers: [],
  onLogin: sendWarOrder,
  onDay: sendWarOrder,
};
