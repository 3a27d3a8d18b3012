import Long from 'long';
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { bit } from '#framework/helpers/bit';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { CaveLootReqType } from '#game/activity/caveloot/CaveLootReqType';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { currencyOf } from '#game/offer/PriceType';
import { PB_SCRaCaveLootInfo } from '#proto';
import { draw } from '../chance';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { progressListeners } from '../progress';
import { activityOperations, periodStart } from './activity';
import { addItems, pay } from './bag';
import { LimitPeriod, servePacks } from './packs';
import { servePeriodRewards } from './periodRewards';
import { paymentListeners } from './recharge';
import { role } from './role';

const { PUT_REASON_CAVE_LOOT, PUT_REASON_CAVE_LOOT_LOTTERY } = PUT_REASON_TYPE;

/** They go on counting towards the next rare prize while one period follows the other. */
const draws = new PlayerState('caveLootDraws', () => ({ count: 0 }));
const event = new PeriodState('caveLoot', () => ({ recharged: 0 }), periodStart);
/** By the type of the tasks, what was done today; who is here has logged in. */
const today = new PeriodState('caveLootTasks', () => ({ done: [1, 0, 0] }));
const deeds = [undefined, TaskCondition.FightArena, TaskCondition.SendShips];

const table = () => Cfg.CfgCaveLootData!;
const levelOf = (player: Player) => role.of(player).level;

const tiers = servePeriodRewards({
  name: '洞穴夺宝累充',
  mod: Mod.MoreServer.CaveLoot,
  period: periodStart,
  reached: (player) =>
    table()
      .recharge.filter(({ diamond }) => event.of(player).recharged >= diamond)
      .map(({ seq, reward_item }) => [seq, reward_item]),
});
const tasks = servePeriodRewards({
  name: '洞穴夺宝任务',
  mod: Mod.MoreServer.CaveLoot,
  reached: (player) =>
    table()
      .reward.filter(({ task_type, parameter }) => today.of(player).done[task_type]! >= parameter)
      .map(({ task_type, reward_item }) => [task_type, reward_item]),
});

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
    const { done } = today.of(player);
    return PB_SCRaCaveLootInfo.create({
      openLevel: levelOf(player),
      lotteryCount: draws.of(player).count,
      taskParam: done,
      rewardReceive: done.map((_, type) => Number(tasks.claimed(player).has(type))),
      totalChongzhi: Long.fromNumber(event.of(player).recharged),
      chongzhiReceiveFlag: bit.flag([...tiers.claimed(player)]),
      buyTimes,
    });
  },
});

/** Every so many draws one is from the rare prizes. */
function drawOne(player: Player) {
  const state = draws.of(player);
  state.count++;
  const isRare = state.count % table().luck_draw_base_configuration[0]!.bao_di_times === 0;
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
    if (tasks.claim(player, type)) send(player);
  },
  [CaveLootReqType.RECHARGE](player, seq) {
    if (tiers.claim(player, seq)) send(player);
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
