import Long from 'long';
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { GiftEntry, GiftItemRow } from '#config/tables/items';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { ItemData } from '#game/bag/ItemData';
import { KNAPSACK_REQ_TYPE } from '#game/bag/KNAPSACK_REQ_TYPE';
import {
  PB_CSKnapsackReq,
  PB_ItemData,
  PB_SCGetItemNotice,
  PB_SCItemNotEnoughNotice,
  PB_SCKnapsackAllInfo,
  PB_SCKnapsackSingleInfo,
} from '#proto';
import { draw } from '../chance';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { sampleItems } from './sampleItems';

const NOT_USABLE = 102;
const WRONG_COUNT = 104;
const NOTHING_CHOSEN = 109;

const bag = new PlayerState('bag', () => new Map(sampleItems()));

/** What the player owns, by item id. */
export function items(player: Player): ReadonlyMap<number, number> {
  return bag.of(player);
}

export function itemNum(player: Player, id: number): number {
  return bag.of(player).get(id) ?? 0;
}

/** Grants items: the bag gets the new totals, and the player is told what came and why. */
export function addItems(
  player: Player,
  list: readonly ItemAmount[],
  reason: number = GET_TYPE.common,
): void {
  const granted = list.filter(({ num }) => num > 0);
  if (granted.length === 0) return;
  for (const { item_id, num } of granted) {
    if (storeOf(item_id) === undefined) change(player, item_id, num);
  }
  player.send(
    PB_SCGetItemNotice.create({
      getType: reason,
      itemList: granted.map((item) => entry(item.item_id, item.num)),
    }),
  );
  for (const { item_id, num } of granted) storeOf(item_id)?.(player, item_id, num);
}

/** Each item once, with all that there is of it. */
export function summed(list: readonly ItemAmount[]): ItemAmount[] {
  const total = new Map<number, number>();
  for (const { item_id, num } of list) total.set(item_id, (total.get(item_id) ?? 0) + num);
  return [...total].map(([item_id, num]) => ({ item_id, num }));
}

/** Takes the costs, all or none; what is missing is told to the player. */
export function pay(player: Player, costs: readonly ItemAmount[]): boolean {
  const total = summed(costs);
  const missing = total.find(({ item_id, num }) => itemNum(player, item_id) < num);
  if (missing !== undefined) {
    player.send(PB_SCItemNotEnoughNotice.create({ itemId: missing.item_id }));
    return false;
  }
  for (const { item_id, num } of total) if (num > 0) change(player, item_id, -num);
  return true;
}

type ItemStore = (player: Player, id: number, num: number) => void;

/** Where granted items go, for the kinds of which the bag keeps no count. */
export const itemStores = new Map<ITEM_BIG_TYPE, ItemStore>();

/** The same for single items of other kinds: each answers for those that it knows. */
export const itemFinders: ((id: number) => ItemStore | undefined)[] = [];

function storeOf(id: number): ItemStore | undefined {
  const kind = ItemData.Inst().GetBigType(id);
  const store = kind === null ? undefined : itemStores.get(kind);
  return store ?? itemFinders.map((find) => find(id)).find((found) => found !== undefined);
}

/** What using an item does, for the kinds that other features own. */
export const itemUses = new Map<ITEM_BIG_TYPE, (player: Player, id: number, count: number) => void>();

/** What bag requests do beside using items. */
export const knapsackOperations = new Map<KNAPSACK_REQ_TYPE, (player: Player, ...param: number[]) => void>();

/** Told of every item of which the bag counts more or less, and by how much. */
export const bagListeners: ((player: Player, id: number, by: number) => void)[] = [];

/** Changes what the bag counts; the player is not told why. */
export function change(player: Player, id: number, by: number): void {
  const total = itemNum(player, id) + by;
  bag.of(player).set(id, total);
  player.send(PB_SCKnapsackSingleInfo.create({ item: entry(id, total) }));
  for (const listener of bagListeners) listener(player, id, by);
}

function entry(id: number, num: number): PB_ItemData {
  return PB_ItemData.create({ itemId: id, num: Long.fromNumber(num) });
}

// ---- using items

function use(player: Player, id: number, count: number, choices: number): void {
  const kind = ItemData.Inst().GetBigType(id);
  const own = kind === null ? undefined : itemUses.get(kind);
  if (!(count > 0)) player.refuse(WRONG_COUNT);
  else if (kind === ITEM_BIG_TYPE.Gift) openGift(player, id, count, choices);
  else if (kind === ITEM_BIG_TYPE.DEBRIS) compose(player, id, count);
  else if (own !== undefined) own(player, id, count);
  else player.refuse(NOT_USABLE);
}

function openGift(player: Player, id: number, count: number, choices: number): void {
  const row = Cfg.CfgGiftData![id]!;
  const chosen = row.gift.filter((_, index) => choices & (1 << index));
  if (row.gift_type === 3 && chosen.length !== 1) player.refuse(NOTHING_CHOSEN);
  else if (pay(player, [{ item_id: id, num: count }])) {
    addItems(player, giftContent(row, chosen, count), GET_TYPE.common);
  }
}

/** What so many gifts have in them. */
export function giftContent(row: GiftItemRow, chosen: readonly GiftEntry[], count: number): ItemAmount[] {
  if (row.gift_type !== 2) {
    const given = row.gift_type === 3 ? chosen : row.gift;
    return given.map(({ item_id, num }) => ({ item_id, num: num * count }));
  }
  return summed(Array.from({ length: count * row.rand_num }, () => draw(row.gift)));
}

/** So many fragments make what they are fragments of; what is left over stays. */
function compose(player: Player, id: number, count: number): void {
  const { param_0, param_1 } = Cfg.CfgDebrisData![id]!;
  const made = Math.floor(count / param_0);
  if (made === 0) player.refuse(WRONG_COUNT);
  else if (pay(player, [{ item_id: id, num: param_0 * made }])) {
    addItems(player, [{ item_id: param_1, num: made }], GET_TYPE.PUT_REASON_DEBRIS_ITEM);
  }
}

export const bagFeature: Feature = {
  name: 'bag',
  handlers: [
    on(PB_CSKnapsackReq, (player, { reqType, param }) => {
      const [id = 0, count = 0, choices = 0] = param;
      if (reqType === KNAPSACK_REQ_TYPE.USE) use(player, id, count, choices);
      else knapsackOperations.get(reqType)?.(player, ...param);
    }),
  ],
  onLogin(player) {
    const itemList = [...items(player)].map(([id, num]) => entry(id, num));
    player.send(PB_SCKnapsackAllInfo.create({ itemList }));
  },
};
