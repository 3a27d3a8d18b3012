import type { ItemAmount } from '#config/tables/cells';
import type { BoxGoalRow, NeoServerRow } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { bit } from '#framework/helpers/bit';
import { Mod } from '#framework/mod/Mod';
import {
  BOX_OPEN_REQ_TYPE,
  CELEBRATE_REQ_TYPE,
  NEO_SERVER_REQ_TYPE,
  SEVEN_DAY_REQ_TYPE,
} from '#game/activity/carnival/requestTypes';
import { currencyOf, PriceType } from '#game/offer/PriceType';
import { RechargeType } from '#game/orders/RechargeType';
import {
  PB_CSKaiFuQingDianOper,
  PB_CSLuckUnpackingReq,
  PB_CSNewAreaPreferentialReq,
  PB_CSSevenDaySignReq,
  PB_SCKaiFuQingDianInfo,
  PB_SCLuckUnpackingInfo,
  PB_SCNewAreaPreferentialInfo,
  PB_SCSevenDaySignInfo,
} from '#proto';
import { dayOf, startOf } from '../calendar';
import { type Feature, on } from '../Feature';
import { loginDays } from '../loginDays';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { progressListeners } from '../progress';
import { addItems, pay } from './bag';
import { boxLevel } from './box';
import { servePeriodRewards } from './periodRewards';
import { offers } from './recharge';
import { role } from './role';
import { levelListeners } from './roleGrowth';

enum Refusal {
  NotForSale = 102,
  Over = 543,
}

const daysOpen = 14;
const dailyLimit = 2;
/** The tasks' rewards hold this item, and every one of it counts for the score. */
const scoreItem = 40063;

/** The carnival begins with the player's first login. */
const carnival = new PlayerState('carnival', (player) => ({
  start: dayOf(player),
  boxes: 0,
  fights: 0,
  stages: 0,
  exchanged: new Map<number, number>(),
  bought: new Map<number, number>(),
}));
const today = new PeriodState('carnivalOffers', () => new Map<number, number>());

export const carnivalEnd = (player: Player) => startOf(carnival.of(player).start + daysOpen);
const isOpen = (player: Player) => player.now() < carnivalEnd(player);

/** Whether the carnival still runs; otherwise the player hears that it is over. */
export function checkCarnival(player: Player): boolean {
  if (!isOpen(player)) player.refuse(Refusal.Over);
  return isOpen(player);
}

// ---- rewards: what is claimed stays so when the carnival is over

const untilEnd = { period: () => 0, end: (player: Player) => Number(isOpen(player)) };

const daily = servePeriodRewards({
  ...untilEnd,
  name: '七日登录',
  mod: Mod.OpenServer.ServerDays,
  reached: (player) =>
    Cfg.CfgSevenDaysData!.reward.filter(({ login_days }) => login_days <= loginDays(player)).map(
      ({ login_days, reward_item }) => [login_days, [reward_item]],
    ),
});

const goals = servePeriodRewards({
  ...untilEnd,
  name: '开箱大吉',
  mod: Mod.OpenServer.OpenBox,
  reached(player) {
    const { boxes } = carnival.of(player);
    const isReached = ({ type_box_num, type_num }: BoxGoalRow) =>
      (type_box_num === 1 ? boxes : boxLevel(player)) >= type_num;
    return Cfg.CfgServerBoxOpenData!.reward.filter(isReached).map(({ type, reward_item }) => [
      type,
      [reward_item],
    ]);
  },
});

const tasks = servePeriodRewards({
  ...untilEnd,
  name: '开服庆典任务',
  mod: Mod.OpenServer.Celebrate,
  reached: (player) =>
    Cfg.CfgCelebrateData!.reward.filter(
      ({ task_type, parameter }) => counts(player)[task_type - 1]! >= parameter,
    ).map(({ seq, reward_item }) => [seq, reward_item]),
  late: exchangeScore,
});

const scoreIn = (items: readonly ItemAmount[]) =>
  items.reduce((sum, { item_id, num }) => (item_id === scoreItem ? sum + num : sum), 0);

/** The exchange ends with the tasks: what it could still give comes in place of its item, the first goods first. */
function exchangeScore(player: Player, items: readonly ItemAmount[]): ItemAmount[] {
  const { exchanged } = carnival.of(player);
  let score = scoreIn(items);
  const goods = Cfg.CfgCelebrateData!.exchange.map((row) => {
    const left = row.limit - (exchanged.get(row.index) ?? 0);
    const paid = Math.min(score, left * row.item_num);
    score -= paid;
    return { item_id: row.exchange_item_id, num: Math.floor((paid * row.exchange_item_num) / row.item_num) };
  });
  return [...items.filter(({ item_id }) => item_id !== scoreItem), ...goods.filter(({ num }) => num > 0)];
}

/** What the claimed tasks have brought of the item that counts for it. */
const scoreOf = (player: Player) =>
  scoreIn(
    Cfg.CfgCelebrateData!.reward.filter(({ seq }) => tasks.claimed(player).has(seq)).flatMap(
      ({ reward_item }) => reward_item,
    ),
  );

/** They stand after the tasks, which still raise the score when all is over. */
const scoreRewards = servePeriodRewards({
  ...untilEnd,
  name: '开服庆典积分',
  mod: Mod.OpenServer.Celebrate,
  reached: (player) =>
    Cfg.CfgCelebrateData!.acc_reward.filter(({ jifen }) => scoreOf(player) >= jifen).map(
      ({ seq, reward_item }) => [seq, reward_item],
    ),
});

// ---- messages

function sendSevenDays(player: Player): void {
  const receiveFlag = bit.flag([...daily.claimed(player)]);
  player.send(
    PB_SCSevenDaySignInfo.create({ endTimestamp: carnivalEnd(player), days: loginDays(player), receiveFlag }),
  );
}

function sendGoals(player: Player): void {
  player.send(
    PB_SCLuckUnpackingInfo.create({
      endTimestamp: carnivalEnd(player),
      receiveFlag: bit.flag([...goals.claimed(player)]),
      openBoxNum: carnival.of(player).boxes,
      boxLevel: boxLevel(player),
    }),
  );
}

const purchases = (player: Player, { limit_type }: NeoServerRow) =>
  limit_type === dailyLimit ? today.of(player) : carnival.of(player).bought;

function sendOffers(player: Player): void {
  const buyTimes: number[] = [];
  for (const row of Cfg.CfgNeoServerData!.reward)
    buyTimes[row.seq] = purchases(player, row).get(row.seq) ?? 0;
  player.send(PB_SCNewAreaPreferentialInfo.create({ endTimestamp: carnivalEnd(player), buyTimes }));
}

/** What the celebration's tasks count, by their type less 1. */
function counts(player: Player): number[] {
  const { boxes, fights, stages } = carnival.of(player);
  return [loginDays(player), boxes, role.of(player).level, fights, stages];
}

function sendCelebration(player: Player): void {
  const { exchanged } = carnival.of(player);
  const { reward, exchange, acc_reward } = Cfg.CfgCelebrateData!;
  player.send(
    PB_SCKaiFuQingDianInfo.create({
      endTime: carnivalEnd(player),
      taskFetchFlag: reward.map(({ seq }) => Number(tasks.claimed(player).has(seq))),
      taskProgress: counts(player),
      exchangeCount: exchange.map(({ index }) => exchanged.get(index) ?? 0),
      accRewardFetchFlag: acc_reward.map(({ seq }) => Number(scoreRewards.claimed(player).has(seq))),
      totalScore: scoreOf(player),
    }),
  );
}

levelListeners.push((player) => {
  sendOffers(player);
  sendCelebration(player);
});
progressListeners.push((player, condition, count) => {
  const state = carnival.of(player);
  if (!isOpen(player)) return;
  if (condition === TaskCondition.OpenBoxes) state.boxes += count;
  else if (condition === TaskCondition.FightArena) state.fights += count;
  else if (condition === TaskCondition.AdventureStage) state.stages += count;
  else if (condition !== TaskCondition.BoxLevel) return;
  sendGoals(player);
  sendCelebration(player);
});

// ---- requests

/** Whether the player can buy the pack now. */
function isOnSale(player: Player, row: NeoServerRow): boolean {
  const { level } = role.of(player);
  const isLeft = row.buy_times === 0 || (purchases(player, row).get(row.seq) ?? 0) < row.buy_times;
  return isLeft && isOpen(player) && row.level_min <= level && level <= row.level_max;
}

function deliverPack(player: Player, row: NeoServerRow): void {
  const bought = purchases(player, row);
  bought.set(row.seq, (bought.get(row.seq) ?? 0) + 1);
  addItems(player, row.reward_item);
  sendOffers(player);
}

function buyPack(player: Player, type: number): void {
  const row = Cfg.CfgNeoServerData!.reward.find((pack) => pack.type === type);
  if (row === undefined || row.price_type === PriceType.Money || !isOnSale(player, row))
    player.refuse(Refusal.NotForSale);
  else if (pay(player, [{ item_id: currencyOf(row.price_type), num: row.buy_money }]))
    deliverPack(player, row);
}

offers.set(RechargeType.NEW_AREA_PREFERENTIAL, (player, seq) => {
  const row = Cfg.CfgNeoServerData!.reward.find((pack) => pack.seq === seq);
  if (row?.price_type !== PriceType.Money) return undefined;
  return {
    price: row.buy_money,
    isOver: !isOnSale(player, row),
    deliver: () => deliverPack(player, row),
  };
});

function exchange(player: Player, index: number): void {
  const { exchanged } = carnival.of(player);
  const row = Cfg.CfgCelebrateData!.exchange.find((entry) => entry.index === index);
  const count = exchanged.get(index) ?? 0;
  if (row === undefined || count >= row.limit) player.refuse(Refusal.NotForSale);
  else if (pay(player, [{ item_id: row.item_id, num: row.item_num }])) {
    exchanged.set(index, count + 1);
    addItems(player, [{ item_id: row.exchange_item_id, num: row.exchange_item_num }]);
  }
}

const celebrationOperations: Record<number, (player: Player, param: number) => unknown> = {
  [CELEBRATE_REQ_TYPE.FETCH_TASK_REWARD]: tasks.claim,
  [CELEBRATE_REQ_TYPE.EXCHANGE]: exchange,
  [CELEBRATE_REQ_TYPE.ACC_REWARD]: scoreRewards.claim,
};

function sendCarnival(player: Player): void {
  sendSevenDays(player);
  sendGoals(player);
  sendOffers(player);
  sendCelebration(player);
}

/** The carnival of a player's first days. */
export const carnivalFeature: Feature = {
  name: 'carnival',
  handlers: [
    on(PB_CSSevenDaySignReq, (player, { operaType, param1 }) => {
      if (operaType === SEVEN_DAY_REQ_TYPE.RECEIVE && checkCarnival(player) && daily.claim(player, param1))
        sendSevenDays(player);
    }),
    on(PB_CSLuckUnpackingReq, (player, { operaType, param1 }) => {
      if (operaType === BOX_OPEN_REQ_TYPE.RECEIVE && checkCarnival(player) && goals.claim(player, param1))
        sendGoals(player);
    }),
    on(PB_CSNewAreaPreferentialReq, (player, { operaType, param1 }) => {
      if (operaType === NEO_SERVER_REQ_TYPE.BUY_GIFT && checkCarnival(player)) buyPack(player, param1);
    }),
    on(PB_CSKaiFuQingDianOper, (player, { type, param1 }) => {
      if (checkCarnival(player)) celebrationOperations[type]?.(player, param1);
      sendCelebration(player);
    }),
  ],
  onLogin: sendCarnival,
  onDay: sendCarnival,
};
