import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { bit } from '#framework/helpers/bit';
import { Mod } from '#framework/mod/Mod';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { Item } from '#game/bag/Item';
import {
  WaBaoItemType,
  WaBaoMapConditionType,
  WaBaoReqType,
  WaBaoResultType,
} from '#game/digging/FishConfig';
import {
  PB_CSWaBaoReq,
  PB_CSWaBaoSetReq,
  PB_SCWaBaoCollectionListInfo,
  PB_SCWaBaoIntegrityInfo,
  PB_SCWaBaoItemInfo,
  PB_SCWaBaoMapInfo,
  PB_SCWaBaoSetingInfo,
  PB_SCWaBaoTaskInfo,
  PB_WaBaoCollectionNode,
  PB_WaBaoIntegrityNode,
  PB_WaBaoItemData,
  PB_WaBaoSet,
} from '#proto';
import { between, draw, happens, oneOf, someOf } from '../chance';
import { type Feature, on } from '../Feature';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { progressListeners, tellProgress } from '../progress';
import { time } from '../time';
import { change, itemNum, pay } from './bag';
import { ToolUse, toolBonus } from './diggingGrowth';
import { digging, diggingRequests, findListeners, sendDiggingInfo } from './diggingState';
import { servePeriodRewards } from './periodRewards';
import { role } from './role';
import { attributeSources, levelListeners, sendAttributes } from './roleGrowth';
import { stages } from './stages';

enum Refusal {
  NoStamina = 520,
  MapLocked = 521,
  NoOtherOrder = 528,
}

/** Stamina comes back up to a limit, one at a time. */
const stamina = { most: 60, seconds: 300 };
/** Of 100 digs, so many fail in each way, and so many bring a collectible. */
const chances = { failure: 3, collectible: 3 };
/** Some ways to fail have a tool against them. */
const failures = [
  { result: WaBaoResultType.no_unlucky, tool: undefined },
  { result: WaBaoResultType.no_robben, tool: ToolUse.strength },
  { result: WaBaoResultType.no_lose, tool: ToolUse.guard },
] as const;
/** Sizes in centimetres by colour; half of it or up to half more. */
const sizePerColor = 20;
const slotsOfRow = 6;
/** What finds add of each attribute, beside as much life: roles have less of the others. */
const shares = [
  { type: BATTLE_ATTR.HP, share: 1 },
  { type: BATTLE_ATTR.ATTACK, share: 1 / 4 },
  { type: BATTLE_ATTR.ARMOR, share: 1 / 10 },
  { type: BATTLE_ATTR.SPEED, share: 1 / 30 },
] as const;
const ordersPerDay = 4;

const digs = new PlayerState('digs', () => ({
  map: 1,
  unlocked: 1,
  /** The outcome whose find waits for the player to sell or to show it. */
  waiting: undefined as PB_SCWaBaoItemInfo | undefined,
  /** What the showcase holds, by kind of find and slot. */
  showcase: new Map<number, PB_WaBaoCollectionNode>(),
  settings: PB_WaBaoSet.create({ eqalityMark: 1, eqality: 4, newRecord: 0, newBook: 1 }),
}));

/** The orders of the day, of rising worth. */
export const orders = new PeriodState('digOrders', () => ({
  list: Array.from({ length: ordersPerDay }, (_, index) => newOrder(index + 1)),
}));

const other = () => Cfg.CfgOrbData!.other[0]!;

attributeSources.push((player) =>
  [...digs.of(player).showcase.values()].flatMap(({ itemData }) => attributesOf(itemData)),
);

function attributesOf(find: PB_WaBaoItemData | null | undefined) {
  const { attrType1 = 0, attrValue1 = 0, attrType2 = 0, attrValue2 = 0 } = find ?? {};
  return [
    { type: attrType1, add: attrValue1 },
    { type: attrType2, add: attrValue2 },
  ].filter(({ type }) => type > 0);
}

// ---- stamina

function recover(player: Player): void {
  const state = digging.of(player);
  const item = other().tili_item;
  while (state.staminaEnd > 0 && state.staminaEnd <= player.now()) {
    if (itemNum(player, item) < stamina.most) change(player, item, 1);
    state.staminaEnd = itemNum(player, item) < stamina.most ? state.staminaEnd + stamina.seconds : 0;
  }
}

/** Begins to count when the first stamina is missing, and tells the player of each that arrives. */
function awaitStamina(player: Player): void {
  const state = digging.of(player);
  if (state.staminaEnd > 0 || itemNum(player, other().tili_item) >= stamina.most) return;
  state.staminaEnd = player.now() + stamina.seconds;
  const check = () => {
    recover(player);
    sendDiggingInfo(player);
    if (state.staminaEnd > 0) time.later(stamina.seconds, check);
  };
  time.later(stamina.seconds, check);
}

// ---- maps

/** What the conditions of the next map ask for, each as far as it has come. */
function mapProgress(player: Player): number[] {
  const { map_cfg, map_unlock } = Cfg.CfgOrbData!;
  const next = map_cfg.find(({ orb_map }) => orb_map === digs.of(player).unlocked + 1);
  const conditions = map_unlock.filter(({ orb_map }) => orb_map === next?.condition_id);
  return conditions.map(({ condition }) => {
    if (condition === WaBaoMapConditionType.level) return role.of(player).level;
    if (condition === WaBaoMapConditionType.mao_xian) return stages.of(player).level;
    return digging.of(player).finds[condition - WaBaoMapConditionType.mineral] ?? 0;
  });
}

function sendMap(player: Player): void {
  const { map, unlocked } = digs.of(player);
  player.send(
    PB_SCWaBaoMapInfo.create({ curMap: map, unlockedMap: unlocked, mapConditionNum: mapProgress(player) }),
  );
}

function unlockMap(player: Player, map: number): void {
  const state = digs.of(player);
  const row = Cfg.CfgOrbData!.map_cfg.find(({ orb_map }) => orb_map === map);
  const conditions = Cfg.CfgOrbData!.map_unlock.filter(({ orb_map }) => orb_map === row?.condition_id);
  const progress = mapProgress(player);
  const isDone = conditions.every(({ param }, index) => (progress[index] ?? 0) >= param);
  if (row === undefined || map !== state.unlocked + 1 || !isDone || !hasFinds(map)) {
    player.refuse(Refusal.MapLocked);
    return;
  }
  state.unlocked = map;
  sendMap(player);
}

/** Some maps are only announced. */
const hasFinds = (map: number) => Cfg.CfgOrbData!.item_group.some(({ orb_map }) => orb_map === map);

function enterMap(player: Player, map: number): void {
  const state = digs.of(player);
  if (!(map >= 1 && map <= state.unlocked)) player.refuse(Refusal.MapLocked);
  else {
    state.map = map;
    sendMap(player);
  }
}

// ---- digging

/** The find waits until the player has sold or shown it. */
function offer(player: Player, result: WaBaoResultType, itemData: PB_WaBaoItemData): void {
  const outcome = PB_SCWaBaoItemInfo.create({ result, itemData });
  digs.of(player).waiting = outcome;
  player.send(outcome);
}

function dig(player: Player): void {
  recover(player);
  const { waiting } = digs.of(player);
  if (waiting !== undefined) player.send(waiting);
  else if (itemNum(player, other().tili_item) === 0) player.refuse(Refusal.NoStamina);
  else if (pay(player, [{ item_id: other().tili_item, num: 1 }])) {
    awaitStamina(player);
    tellProgress(player, TaskCondition.Dig);
    const failure = failures.find(({ tool }) =>
      happens((chances.failure / 100) * (1 - toolBonus(player, tool))),
    );
    if (failure !== undefined) player.send(PB_SCWaBaoItemInfo.create({ result: failure.result }));
    else unearth(player, findItem(player, happens(chances.collectible / 100)));
    sendDiggingInfo(player);
  }
}

function findItem(player: Player, isCollectible: boolean): number {
  if (isCollectible) {
    return oneOf(Object.values(Cfg.CfgWaBaoData!).filter((row) => row.wabao_type === WaBaoItemType.sundrise))
      .id;
  }
  const kind = between(WaBaoItemType.mineral, WaBaoItemType.biology);
  const { map } = digs.of(player);
  const rows = Cfg.CfgOrbData!.item_group.filter((row) => row.orb_map === map && row.wabao_type === kind);
  const luck = toolBonus(player, ToolUse.luck);
  const weigh = (id: number) => 1 + luck * (Item.GetColor(id) - 1);
  return draw(rows.map((row) => ({ ...row, rate: row.rate * weigh(row.item_id) }))).item_id;
}

function unearth(player: Player, itemId: number): void {
  const { records, finds } = digging.of(player);
  const kind = Item.GetWaBaoType(itemId);
  const color = Item.GetColor(itemId);
  const usualSize = between((color * sizePerColor) / 2, (color * sizePerColor * 3) / 2);
  const size = Math.round(usualSize * (1 + toolBonus(player, ToolUse.size)));
  const best = records.get(itemId);
  finds[kind]!++;
  if (best === undefined || size > best) {
    records.set(itemId, size);
    sendRecords(player, [itemId]);
  }
  countOrders(player, kind, itemId);
  const find = PB_WaBaoItemData.create({
    itemId,
    ...(kind < WaBaoItemType.sundrise && drawAttributes(color)),
  });
  for (const listener of findListeners) listener(player);
  sendMap(player);
  const { yes, yes_new_get, yes_new_record } = WaBaoResultType;
  offer(player, best === undefined ? yes_new_get : size > best ? yes_new_record : yes, find);
}

function drawAttributes(color: number): Partial<PB_WaBaoItemData> {
  const row = Cfg.CfgOrbData!.att_num.find((entry) => entry.color === color);
  if (row === undefined || row.num === 0) return {};
  const [first, second] = someOf(shares, 2).map(({ type, share }) => ({
    type,
    add: Math.round(between(row.att_min, row.att_max) * share),
  }));
  return {
    attrType1: first!.type,
    attrValue1: first!.add,
    ...(row.num > 1 && { attrType2: second!.type, attrValue2: second!.add }),
  };
}

function sendRecords(player: Player, ids: readonly number[], isLogin = 0): void {
  const { records } = digging.of(player);
  const dataList = ids.map((itemId) =>
    PB_WaBaoIntegrityNode.create({ itemId, maxIntegrity: records.get(itemId)! }),
  );
  player.send(PB_SCWaBaoIntegrityInfo.create({ isLogin, dataList }));
}

const priceOf = (player: Player, itemId: number) =>
  Math.round(Item.GetSfbPrice(itemId) * (1 + toolBonus(player, ToolUse.price)));

function sell(player: Player): void {
  const state = digs.of(player);
  const { itemId } = state.waiting?.itemData ?? {};
  if (itemId === undefined) return;
  change(player, other().box_up_item, priceOf(player, itemId));
  state.waiting = undefined;
}

// ---- showcase

const slotKey = (type: number, index: number) => type * slotsOfRow + index;

function sendShowcase(player: Player, dataList: PB_WaBaoCollectionNode[], isLogin = 0): void {
  player.send(PB_SCWaBaoCollectionListInfo.create({ isLogin, dataList }));
}

/** What stood in the slot becomes the find that waits. */
function show(player: Player, itemType: number, index: number): void {
  const state = digs.of(player);
  const row = Cfg.CfgOrbData!.gather.find(({ level }) => level === digging.of(player).showcase.level)!;
  const open = [row.num_1, row.num_2, row.num_3, row.num_4][itemType] ?? 0;
  const find = state.waiting?.itemData;
  if (!find || Item.GetWaBaoType(find.itemId) !== itemType || index >= open) return;
  const before = state.showcase.get(slotKey(itemType, index))?.itemData ?? undefined;
  const node = PB_WaBaoCollectionNode.create({ itemType, index, itemData: find });
  state.showcase.set(slotKey(itemType, index), node);
  state.waiting = undefined;
  if (before !== undefined) offer(player, WaBaoResultType.yes, before);
  sendShowcase(player, [node]);
  sendAttributes(player);
}

function sellShown(player: Player, itemType: number, index: number): void {
  const { showcase } = digs.of(player);
  const itemId = showcase.get(slotKey(itemType, index))?.itemData?.itemId ?? 0;
  if (!showcase.delete(slotKey(itemType, index))) return;
  change(player, other().box_up_item, priceOf(player, itemId));
  sendShowcase(player, [PB_WaBaoCollectionNode.create({ itemType, index })]);
  sendAttributes(player);
}

// ---- orders

function newOrder(color: number, without: readonly number[] = []): { seq: number; count: number } {
  const rows = Cfg.CfgOrbData!.task.filter((row) => row.color === color && !without.includes(row.seq));
  return { seq: oneOf(rows).seq, count: 0 };
}

const orderRow = (seq: number) => Cfg.CfgOrbData!.task.find((row) => row.seq === seq)!;

/** By the orders' places in the list. */
const orderRewards = servePeriodRewards({
  name: '考古订单',
  mod: Mod.Fish.View,
  reached: (player) =>
    [...orders.of(player).list.entries()]
      .filter(([, { seq, count }]) => count >= orderRow(seq).param_1)
      .map(([index, { seq }]) => [index, orderRow(seq).task_item]),
});

function sendOrders(player: Player): void {
  const { list } = orders.of(player);
  player.send(
    PB_SCWaBaoTaskInfo.create({
      taskList: list.map(({ seq }) => seq),
      taskTypeNum: list.map(({ count }) => count),
      taskFlag: bit.flag([...orderRewards.claimed(player)]),
    }),
  );
}

function countOrders(player: Player, kind: number, itemId: number): void {
  for (const order of orders.of(player).list) {
    const { param_0, param_1 } = orderRow(order.seq);
    if ((param_0 === kind || param_0 === itemId) && order.count < param_1) order.count++;
  }
  sendOrders(player);
}

function replaceOrder(player: Player, index: number): void {
  const { list } = orders.of(player);
  const order = list[index];
  if (order === undefined || order.count >= orderRow(order.seq).param_1) {
    player.refuse(Refusal.NoOtherOrder);
    return;
  }
  if (!pay(player, [{ item_id: other().shuaxin_item, num: 1 }])) return;
  list[index] = newOrder(orderRow(order.seq).color, [order.seq]);
  sendOrders(player);
}

function fetchOrder(player: Player, index: number): void {
  if (orderRewards.claim(player, index, GET_TYPE.PUT_REASON_NO_NOTICE)) sendOrders(player);
}

for (const [operation, handler] of [
  [WaBaoReqType.unlock_map, unlockMap],
  [WaBaoReqType.enter_map, enterMap],
  [WaBaoReqType.wa_bao, dig],
  [WaBaoReqType.sell, sell],
  [WaBaoReqType.put_collection, show],
  [WaBaoReqType.collection_sell, sellShown],
  [WaBaoReqType.fresh_task, replaceOrder],
  [WaBaoReqType.fetch_task, fetchOrder],
] as const) {
  diggingRequests.set(operation, handler);
}

levelListeners.push(sendMap);
progressListeners.push((player, condition) => {
  if (condition === TaskCondition.AdventureStage) sendMap(player);
});

/** Digging for finds: they are sold or shown, and whoever finds much may dig elsewhere. */
export const diggingFeature: Feature = {
  name: 'digging',
  handlers: [
    on(PB_CSWaBaoReq, (player, { opType, param1, param2 }) =>
      diggingRequests.get(opType)?.(player, param1, param2),
    ),
    on(PB_CSWaBaoSetReq, (player, { wabaoSet }) => {
      if (!wabaoSet) return;
      digs.of(player).settings = wabaoSet;
      player.send(PB_SCWaBaoSetingInfo.create({ boxSet: wabaoSet }));
    }),
  ],
  onDay: sendOrders,
  onLogin(player) {
    const { showcase, settings, waiting } = digs.of(player);
    recover(player);
    sendDiggingInfo(player);
    sendMap(player);
    sendRecords(player, [...digging.of(player).records.keys()], 1);
    sendShowcase(player, [...showcase.values()], 1);
    sendOrders(player);
    player.send(PB_SCWaBaoSetingInfo.create({ boxSet: settings }));
    player.send(waiting ?? PB_SCWaBaoItemInfo.create());
  },
};
