import Long from 'long';
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { bit } from '#framework/helpers/bit';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { CaveLootReqType } from '#game/activity/caveloot/CaveLootReqType';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { currencyOf } from '#game/offer/PriceType';
import { PB_SCRaCaveLootInfo } from '#proto';
import { draw } from '../chance';
import { PeriodState } from '../PeriodState';
import type { Player } from '../Player';
import { progressListeners } from '../progress';
import { activityOperations, periodStart } from './activity';
import { addItems, pay } from './bag';
import { claim } from './claims';
import { LimitPeriod, servePacks } from './packs';
import { paymentListeners } from './recharge';
import { role } from './role';

const { PUT_REASON_CAVE_LOOT, PUT_REASON_CAVE_LOOT_LOTTERY } = PUT_REASON_TYPE;

const event = new PeriodState(
  'caveLoot',
  () => ({ draws: 0, recharged: 0, tiers: new Set<number>() }),
  periodStart,
);
/** By the type of the tasks, what was done today; who is here has logged in. */
const today = new PeriodState('caveLootTasks', () => ({ done: [1, 0, 0], tasks: new Set<number>() }));
const deeds = [undefined, TaskCondition.FightArena, TaskCondition.SendShips];

const table = () => Cfg.CfgCaveLootData!;
const levelOf = (player: Player) => role.of(player).level;

const { send } = servePacks({
  activity: ACTIVITY_TYPE.CaveLoot,
  reason: PUT_REASON_CAVE_LOOT,
  operation: CaveLootReqType.BUY,
  rows: () => table().gift_configuration,
  pack: (row) => ({
    id: row.seq,
    price: row.price,
    currency: currencyOf(row.price_type),
    rewards: [row.reward_item],
    limit: row.limit_type === 1 ? 0 : row.limit_convert_count,
    period: row.limit_type === 2 ? LimitPeriod.Day : LimitPeriod.Activity,
  }),
  tell(player, buyTimes) {
    const { draws, recharged, tiers } = event.of(player);
    const { done, tasks } = today.of(player);
    return PB_SCRaCaveLootInfo.create({
      openLevel: levelOf(player),
      lotteryCount: draws,
      taskParam: done,
      rewardReceive: done.map((_, type) => Number(tasks.has(type))),
      totalChongzhi: Long.fromNumber(recharged),
      chongzhiReceiveFlag: bit.flag([...tiers]),
      buyTimes,
    });
  },
});

/** Every so many draws one is from the rare prizes. */
function drawOne(player: Player) {
  const state = event.of(player);
  state.draws++;
  const isRare = state.draws % table().luck_draw_base_configuration[0]!.bao_di_times === 0;
  return draw(isRare ? table().floor_reward : table().luck_draw_reward).reward_id;
}

function play(player: Player, times: number, price: number): void {
  if (!pay(player, [{ item_id: table().luck_draw_configuration[0]!.item_id, num: price }])) return;
  const prizes = Array.from({ length: times }, () => drawOne(player));
  send(player);
  addItems(player, prizes, PUT_REASON_CAVE_LOOT_LOTTERY);
}

const operations: Partial<Record<CaveLootReqType, (player: Player, param: number) => void>> = {
  [CaveLootReqType.DRAW_ONE]: (player) =>
    play(player, 1, table().luck_draw_configuration[0]!.first_consume_item_num),
  [CaveLootReqType.DRAW_TEN]: (player) =>
    play(player, 10, table().luck_draw_configuration[0]!.ten_consume_item_num),
  [CaveLootReqType.TASK](player, type) {
    const { done, tasks } = today.of(player);
    const task = table().reward.find(({ task_type }) => task_type === type);
    const isDone = task !== undefined && done[type]! >= task.parameter;
    if (claim(player, tasks, type, isDone, task?.reward_item ?? [])) send(player);
  },
  [CaveLootReqType.RECHARGE](player, seq) {
    const { recharged, tiers } = event.of(player);
    const tier = table().recharge.find((row) => row.seq === seq);
    const isReached = tier !== undefined && recharged >= tier.diamond;
    if (claim(player, tiers, seq, isReached, tier?.reward_item ?? [])) send(player);
  },
};

const sell = activityOperations.get(ACTIVITY_TYPE.CaveLoot)!;
activityOperations.set(ACTIVITY_TYPE.CaveLoot, (player, request) => {
  const operation = operations[request.operaType as CaveLootReqType];
  if (operation === undefined) sell(player, request);
  else operation(player, request.param1);
});

progressListeners.push((player, condition, count) => {
  const type = deeds.indexOf(condition);
  if (type < 0) return;
  today.of(player).done[type]! += count;
  send(player);
});
paymentListeners.push((player, price) => {
  event.of(player).recharged += price;
  send(player);
});
