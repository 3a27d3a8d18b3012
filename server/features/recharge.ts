import Long from 'long';
import { CommonId } from '#framework/enums/CommonId';
import { RechargeType } from '#game/orders/RechargeType';
import {
  PB_ChongzhiInfo,
  PB_CSBuyCmdReq,
  PB_CSChongZhiConfigReq,
  PB_SCChongZhiConfigInfo,
  PB_SCChongZhiInfo,
} from '#proto';
import { dayOf, firstDayOf, weekOf } from '../calendar';
import { type Feature, on } from '../Feature';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { addItems, change, pay } from './bag';

/** Prices and totals count in thousandths of money, which is also what a top-up gives in diamonds. */
export const goldPerMoney = 1000;
const centsPerMoney = 100;
/** Items that pay for other orders only are as useless here as any other item. */
const notUsable = 102;
const notForSale = 100_038;
/** Each unit of real money brings one; the welfare hub exchanges them. */
const fragment = 40040;

const tiers = [6, 30, 68, 128, 198, 328, 648];

/** Which items pay in place of money, one for a unit of it, and for which types of orders. */
export const moneyItems: ((itemId: number, orderType: number) => boolean)[] = [
  (itemId) => itemId === CommonId.WanNengKa,
];

/** What an order buys. */
export interface Offer {
  /** In thousandths of money. */
  price: number;
  /** Not on sale to the player now. Who pays an order with money pays later than it was made, and still gets it. */
  isOver?: boolean;
  /** The player has it, and it can't be had twice: another payment brings its price in diamonds. */
  isOwned?: boolean;
  deliver(): void;
}

/**
 * What orders buy, by their type: the row that they name, whatever the player's level and the day. Rows that only some
 * orders can mean are found by when the order was made, which a purchase without money doesn't tell.
 */
export const offers = new Map<
  number,
  (player: Player, param1: number, param2: number, orderedAt?: number) => Offer | undefined
>();

/** What the player has paid, in all and by day, and how often for each tier of the top-up list. */
export const recharge = new PlayerState('recharge', () => ({
  total: 0,
  count: 0,
  days: new Map<number, number>(),
  times: tiers.map(() => 0),
  orders: new Set<string>(),
}));

/** Whether the player can buy it now. */
export const isForSale = (offer?: Offer): offer is Offer =>
  offer !== undefined && !offer.isOver && !offer.isOwned;

/** What was paid today with money alone. */
export const realMoney = new PeriodState('realMoney', () => ({ paid: 0 }));

/** What the player has paid today. */
export function rechargedToday(player: Player): number {
  return recharge.of(player).days.get(dayOf(player)) ?? 0;
}

/** What the player has paid on each day of this week, from Monday on. */
export function rechargedInWeek(player: Player): number[] {
  const monday = firstDayOf(weekOf(player));
  return Array.from({ length: 7 }, (_, day) => recharge.of(player).days.get(monday + day) ?? 0);
}

export const rechargedThisWeek = (player: Player): number =>
  rechargedInWeek(player).reduce((sum, amount) => sum + amount, 0);

function sendRecharge(player: Player): void {
  const { total, count, times } = recharge.of(player);
  player.send(
    PB_SCChongZhiInfo.create({
      historyChongzhi: Long.fromNumber(total),
      historyChongzhiCount: count,
      todayChongzhi: Long.fromNumber(rechargedToday(player)),
      chongzhiRewardTimes: times,
    }),
  );
}

/** Told of every payment, once it is counted. */
export const paymentListeners: ((player: Player, price: number) => void)[] = [];

/** Delivers what was paid for, and counts the payment. */
export function complete(player: Player, { price, deliver }: Offer): void {
  const state = recharge.of(player);
  state.days.set(dayOf(player), rechargedToday(player) + price);
  state.total += price;
  state.count++;
  deliver();
  sendRecharge(player);
  for (const listener of paymentListeners) listener(player, price);
}

/** An order that was paid with money: "server_role_..._time_resources_type-param1-param2". Each is delivered once. */
export function payOrder(player: Player, orderId: string): boolean {
  const { orders } = recharge.of(player);
  const [point = '', , time] = orderId.split('_').reverse();
  const [type = 0, param1 = 0, param2 = 0] = point.split('-').map(Number);
  const offer = orders.has(orderId) ? undefined : offers.get(type)?.(player, param1, param2, Number(time));
  if (offer === undefined) return false;
  orders.add(orderId);
  const { price, isOwned } = offer;
  const deliver = () => addItems(player, [{ item_id: CommonId.Diamond, num: price }]);
  realMoney.of(player).paid += price;
  complete(player, isOwned ? { price, deliver } : offer);
  // What was bought is what the player wants to see now.
  change(player, fragment, Math.ceil(price / goldPerMoney));
  return true;
}

/** The price is the server's own, whatever the request says. */
function payByItem(player: Player, { buyType, buyParam_1, buyParam_2, itemId }: PB_CSBuyCmdReq): void {
  const offer = offers.get(buyType)?.(player, buyParam_1, buyParam_2);
  if (!moneyItems.some((pays) => pays(itemId, buyType))) player.refuse(notUsable);
  else if (!isForSale(offer)) player.refuse(notForSale);
  else if (pay(player, [{ item_id: itemId, num: Math.ceil(offer.price / goldPerMoney) }]))
    complete(player, offer);
}

/** The first purchase of a tier gives twice as much. */
offers.set(RechargeType.BUY_TIME_TYPE_CHONGZHI, (player, seq) => {
  const money = tiers[seq];
  if (money === undefined) return undefined;
  const price = money * goldPerMoney;
  const deliver = () => {
    const { times } = recharge.of(player);
    addItems(player, [{ item_id: CommonId.Diamond, num: times[seq] === 0 ? 2 * price : price }]);
    times[seq]!++;
  };
  return { price, deliver };
});

export const rechargeFeature: Feature = {
  name: 'recharge',
  handlers: [
    on(PB_CSBuyCmdReq, payByItem),
    on(PB_CSChongZhiConfigReq, (player, { currency }) => {
      const infoList = tiers.map((money, seq) =>
        PB_ChongzhiInfo.create({ seq, moneyShow: money * centsPerMoney, addGold: money * goldPerMoney }),
      );
      player.send(PB_SCChongZhiConfigInfo.create({ infoList, currencyType: currency }));
    }),
  ],
  onLogin: sendRecharge,
  onDay: sendRecharge,
};
