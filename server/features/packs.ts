import type { ItemAmount } from '#config/tables/cells';
import type { AdType } from '#framework/enums/AdType';
import type { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { dayOf, monthOf, weekOf } from '../calendar';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { activityOperations, periodStart } from './activity';
import { advertRewards } from './adverts';
import { addItems, pay } from './bag';
import { type Offer, offers } from './recharge';
import { role } from './role';
import { levelListeners } from './roleGrowth';

enum Refusal {
  NotForSale = 100_038,
  SoldOut = 546,
}

/** After what time a pack can be bought anew, as often as its limit says. */
export enum LimitPeriod {
  /** The activity's own period. */
  Activity = 0,
  Day = 1,
  Week = 2,
  Month = 3,
}

/** A pack as the server sells it. */
export interface PackForSale {
  /** What requests, orders and counts name it by. */
  id: number;
  /** 0 for a free pack. */
  price: number;
  /** The item that pays; 0 for money. */
  currency: number;
  rewards: readonly ItemAmount[];
  /** 0 for no limit. */
  limit: number;
  period: LimitPeriod;
}

/** What is particular to one offer of packs. */
interface PackService<Row extends object> {
  activity: ACTIVITY_TYPE;
  reason?: number;
  /** All rows of the table: an order may be paid when the player has another level, or the day other packs. */
  rows(): readonly Row[];
  pack(row: Row, player: Player): PackForSale;
  /** What has to be true for a row to be on sale, beside the level that it names. */
  isOnSale?(player: Player, row: Row): boolean;
  /** The offer's message; `bought` counts the purchases by the packs' ids. */
  tell(player: Player, bought: number[]): object;
  /** The operation that buys a pack without money. */
  operation?: number;
  /** What else can be done in the offer, by operation. The player is told of the offer after any of them. */
  others?: Readonly<Record<number, (player: Player, param: number) => void>>;
  /** The advert that brings a free pack. */
  advert?: AdType;
}

const needsMoney = ({ price, currency }: PackForSale): boolean => price > 0 && currency === 0;

/** The offers that players are told of when they log in. */
const senders: ((player: Player) => void)[] = [];

function periodOf(player: Player, period: LimitPeriod): number {
  switch (period) {
    case LimitPeriod.Day:
      return dayOf(player);
    case LimitPeriod.Week:
      return weekOf(player);
    case LimitPeriod.Month:
      return monthOf(player);
    default:
      return periodStart(player);
  }
}

/**
 * Sells the packs of an offer and keeps their limits. Answers what else an offer may need: how it tells a player of
 * itself, and the purchase of a pack for money.
 */
export function servePacks<Row extends object>(service: PackService<Row>) {
  const { activity, reason, rows, pack: packOf, isOnSale = () => true } = service;
  const { tell, operation = 1, others = {}, advert } = service;
  const purchases = new PlayerState(
    `packs ${activity}`,
    () => new Map<number, { period: number; count: number }>(),
  );

  function boughtOf(player: Player, { id, period }: PackForSale): number {
    const bought = purchases.of(player).get(id);
    return bought?.period === periodOf(player, period) ? bought.count : 0;
  }

  const isSoldOut = (player: Player, pack: PackForSale) =>
    pack.limit > 0 && boughtOf(player, pack) >= pack.limit;

  const packsOnSale = (player: Player): PackForSale[] =>
    ActivityFuncsData.GetLevelCfg(rows(), role.of(player).level)
      .filter((row) => isOnSale(player, row))
      .map((row) => packOf(row, player));

  function send(player: Player): void {
    const bought: number[] = [];
    for (const pack of packsOnSale(player)) bought[pack.id] = boughtOf(player, pack);
    player.send(
      tell(
        player,
        Array.from(bought, (count = 0) => count),
      ),
    );
  }

  function deliver(player: Player, delivered: readonly PackForSale[]): void {
    for (const pack of delivered) {
      const count = boughtOf(player, pack) + 1;
      purchases.of(player).set(pack.id, { period: periodOf(player, pack.period), count });
    }
    send(player);
    addItems(
      player,
      delivered.flatMap(({ rewards }) => rewards),
      reason,
    );
  }

  /** Packs that are paid with money in one order, for the sum of their prices if no other is given. */
  function order(player: Player, ids: readonly number[], price?: number): Offer | undefined {
    const onSale = packsOnSale(player);
    const forMoney = [...onSale, ...rows().map((row) => packOf(row, player))].filter(needsMoney);
    const found = ids.flatMap((id) => forMoney.find((pack) => pack.id === id) ?? []);
    if (found.length < ids.length) return undefined;
    return {
      price: price ?? found.reduce((total, pack) => total + pack.price, 0),
      isOver: found.some((pack) => !onSale.includes(pack) || isSoldOut(player, pack)),
      deliver: () => deliver(player, found),
    };
  }

  function buy(player: Player, id: number): void {
    const pack = packsOnSale(player).find((one) => one.id === id);
    if (pack === undefined || needsMoney(pack)) player.refuse(Refusal.NotForSale);
    else if (isSoldOut(player, pack)) player.refuse(Refusal.SoldOut);
    else if (pay(player, [{ item_id: pack.currency, num: pack.price }])) deliver(player, [pack]);
  }

  activityOperations.set(activity, (player, { operaType, param1 }) => {
    if (operaType === operation) {
      buy(player, param1);
      return;
    }
    others[operaType]?.(player, param1);
    send(player);
  });
  offers.set(activity, (player, id) => order(player, [id]));
  if (advert !== undefined) advertRewards.set(advert, (player, id) => buy(player, id));
  senders.push(send);
  return { send, order };
}

/** Another level may have other packs. */
levelListeners.push((player) => {
  for (const send of senders) send(player);
});

function sendPacks(player: Player): void {
  for (const send of senders) send(player);
}

export const packsFeature: Feature = {
  name: 'packs',
  handlers: [],
  onLogin: sendPacks,
  onDay: sendPacks,
};
