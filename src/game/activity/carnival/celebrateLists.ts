/*
 * Turns the server's celebration message and the config tables into the lists that the panel
 * shows. celebrateLists decides once whether the event has ended and hands that to every entry. It
 * picks one task for each kind, then sorts tasks and exchanges so that what can be used now comes
 * first and what is finished comes last. Exchanges also depend on the bag at the moment of the
 * call, so the result goes stale when the bag changes.
 */
import type { ItemAmount } from '#config/tables/cells';
import type { CelebrateExchangeRow, CelebrateTaskRow } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { gameClock } from '#framework/time/gameClock';
import { BagData } from '#game/bag/BagData';
import type { PB_SCKaiFuQingDianInfo } from '#proto';

/**
 * num is the goal and progress the count so far, which is not capped and can exceed num.
 */
export interface CelebrateTask {
  seq: number;
  type: number;
  num: number;
  items: readonly ItemAmount[];
  describe: string;
  fetch: boolean;
  progress: number;
  is_can: boolean;
}

/**
 * item is what the player pays and exchange_item what comes back.
 */
export interface CelebrateExchange {
  index: number;
  seq: number;
  item: ItemAmount;
  exchange_item: ItemAmount;
  limit: number;
  count: number;
  is_over: boolean;
}

/**
 * value is the total score at which the reward can be claimed.
 */
export interface CelebrateScoreReward {
  seq: number;
  value: number;
  is_get: boolean;
  is_can: boolean;
  item: ItemAmount;
}

export interface CelebrateParam {
  timer: number;
  reward_list: CelebrateTask[];
  exchange_list: CelebrateExchange[];
  accReward_list: CelebrateScoreReward[];
  progressCur: number;
  /**
   * Taken from the last row of the score rewards, so that table must rise towards its end.
   */
  progressMax: number;
}

/**
 * One shared object, so its lists must not be sorted or filled in place.
 */
export const noCelebration: CelebrateParam = {
  timer: 0,
  reward_list: [],
  exchange_list: [],
  accReward_list: [],
  progressCur: 0,
  progressMax: 0,
};

/**
 * The numbers are sort keys, and lower ones stand first.
 */
enum Order {
  Ready,
  Waiting,
  Done,
}

/** Whether the end has come that the server has told: nothing can be claimed any more. */
export const hasEnded = (end: number): boolean => end > 0 && end <= gameClock.server;

/**
 * Builds a comparator that falls back to seq when both entries are in the same state, since the
 * difference is then 0.
 */
const inOrder =
  <Entry extends { seq: number }>(orderOf: (entry: Entry) => Order) =>
  (a: Entry, b: Entry): number =>
    orderOf(a) - orderOf(b) || a.seq - b.seq;

/** Each kind of task shows its first row that is not claimed yet, or its last. */
function tasksToShow(rows: readonly CelebrateTaskRow[], claimed: readonly number[]): CelebrateTaskRow[] {
  const chosen = new Map<number, CelebrateTaskRow>();
  for (const row of rows) {
    const current = chosen.get(row.task_type);
    // Moves on while the chosen row is claimed: with rows 0 to 3 and flags for 0 and 1, the choice
    // goes 0, 1, 2 and stays at 2. This needs the rows of a kind in ascending order.
    if (current === undefined || claimed[current.seq]) chosen.set(row.task_type, row);
  }
  return [...chosen.values()];
}

const hasCost = ({ item }: CelebrateExchange): boolean => BagData.Inst().getItemNum(item.item_id) >= item.num;

/** What a tap on the exchange would find. */
export function exchangeState(row: CelebrateExchange): 'done' | 'ready' | 'short' {
  // The limit is checked before the cost, so a used-up exchange is done even with a full bag.
  // After the end, an exchange with uses left counts as short.
  if (row.count >= row.limit) return 'done';
  return hasCost(row) && !row.is_over ? 'ready' : 'short';
}

const exchangeOrder = { done: Order.Done, ready: Order.Ready, short: Order.Waiting };

function taskOrder({ fetch, is_can }: CelebrateTask): Order {
  // A fetched task also has is_can false, so without this check it would sort among the waiting
  // ones.
  if (fetch) return Order.Done;
  return is_can ? Order.Ready : Order.Waiting;
}

/**
 * The count is 0 when the server's list has no entry for the row.
 */
function exchangeOf(row: CelebrateExchangeRow, is_over: boolean, count = 0): CelebrateExchange {
  const { index, seq, limit, item_id, item_num, exchange_item_id, exchange_item_num } = row;
  const item = { item_id, num: item_num };
  return {
    index,
    seq,
    limit,
    count,
    is_over,
    item,
    exchange_item: { item_id: exchange_item_id, num: exchange_item_num },
  };
}

export function celebrateLists(info: PB_SCKaiFuQingDianInfo): CelebrateParam {
  const { reward = [], exchange = [], acc_reward = [] } = Cfg.CfgCelebrateData ?? {};
  const { endTime, taskFetchFlag, taskProgress, exchangeCount, accRewardFetchFlag, totalScore } = info;
  const is_over = hasEnded(endTime);
  const reward_list = tasksToShow(reward, taskFetchFlag).map(
    ({ seq, task_type, parameter, reward_item, describe }): CelebrateTask => {
      const fetch = Boolean(taskFetchFlag[seq]);
      // Task types start at 1 and the list at 0, so type 1 reads entry 0.
      const progress = taskProgress[task_type - 1] ?? 0;
      const is_can = !is_over && !fetch && progress >= parameter;
      return { seq, type: task_type, num: parameter, items: reward_item, describe, fetch, progress, is_can };
    },
  );
  const accReward_list = acc_reward.map(({ seq, jifen, reward_item }, position): CelebrateScoreReward => {
    // Score flags go by the position in the table, unlike task flags, which go by seq.
    const is_get = Boolean(accRewardFetchFlag[position]);
    return {
      seq,
      value: jifen,
      is_get,
      is_can: !is_over && !is_get && totalScore >= jifen,
      item: reward_item[0]!,
    };
  });
  // Exchange counts also go by table position, so the rows are mapped before they are sorted.
  // Score rewards keep the order of the table.
  return {
    timer: endTime,
    reward_list: reward_list.sort(inOrder(taskOrder)),
    exchange_list: exchange
      .map((row, position) => exchangeOf(row, is_over, exchangeCount[position]))
      .sort(inOrder((row) => exchangeOrder[exchangeState(row)])),
    accReward_list,
    progressCur: totalScore,
    progressMax: acc_reward.at(-1)?.jifen ?? 0,
  };
}
