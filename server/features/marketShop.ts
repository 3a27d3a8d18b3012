/*
 * Runs a shop whose slots are filled at random for the player's level and refilled by time, for
 * free or for a price. Every filling is also kept in a list, because an order for real money names
 * only a slot and may be paid after the goods there have changed. The present shop and its entry
 * in that list share one array of purchase counts. Requests first let an overdue shop renew
 * itself, except for a refresh, which replaces the goods anyway.
 */
import type { NeoShopGoodRow } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { NEO_SHOP_REQ_TYPE } from '#game/activity/carnival/requestTypes';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { currencyOf, PriceType } from '#game/offer/PriceType';
import { RechargeType } from '#game/orders/RechargeType';
import { PB_CSMarketShopReq, PB_SCMarketShopInfo } from '#proto';
import { someOf } from '../chance';
import { type Feature, on } from '../Feature';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { time } from '../time';
import { addItems, pay } from './bag';
import { carnivalEnd, checkCarnival } from './carnival';
import { offers } from './recharge';
import { role } from './role';

enum Refusal {
  NotForSale = 102,
  TodayDone = 100028,
  SoldOut = 546,
}

const table = () => Cfg.CfgNeoShopData!;
const rules = () => table().other[0]!;

/** What lies in the slots since then, and how often each was bought. */
interface Stock {
  /**
   * Tells which filling an order belongs to, by comparison with the time of the order.
   */
  since: number;
  goods: readonly NeoShopGoodRow[];
  /**
   * Runs parallel to goods: bought[2] counts the purchases of goods[2].
   */
  bought: number[];
}

/** An order names its slot alone, and may be paid when other goods lie there. */
const stocks = new PlayerState('marketShopStocks', (): Stock[] => []);
/** The present goods, and when others come for free and by themselves. */
const shops = new PlayerState('marketShop', (player) => ({
  ...stock(player),
  nextFree: player.now(),
}));
const refreshes = new PeriodState('marketShopRefreshes', () => ({ paid: 0 }));

function slotsOf(player: Player) {
  const { level } = role.of(player);
  return table().shop_configuration.filter(
    ({ level_min, level_max }) => level_min <= level && level <= level_max,
  );
}

function stock(player: Player) {
  const slots = slotsOf(player);
  // The group of the first fitting row decides for all slots, while the number of fitting rows
  // tells how many goods are drawn. At least one row must fit the level.
  const group = slots[0]!.item_group;
  const goods = someOf(
    table().item_group.filter(({ group_id }) => group_id === group),
    slots.length,
  );
  // The same goods and bought arrays go into the list and into the returned shop, so a purchase
  // counted in one shows in the other. Copying them would part the two.
  const present: Stock = { since: player.now(), goods, bought: goods.map(() => 0) };
  stocks.of(player).push(present);
  // Each filling sets its own timer, and none is cancelled. With an auto_time of 3600, goods from
  // 0 that are refreshed at 1000 are due at 4600; the timer at 3600 then finds them too young and
  // does nothing.
  time.later(rules().auto_time, () => renew(player));
  return { ...present, group, nextAuto: player.now() + rules().auto_time };
}

/** Puts other goods into the slots when it is time, and tells so: purchases name a slot, not what lies there. */
function renew(player: Player): boolean {
  const shop = shops.of(player);
  if (player.now() < shop.nextAuto) return false;
  // New arrays replace the old ones in the shop, so the earlier filling keeps its counts in the
  // list. The field nextFree is not part of a filling and stays as it was.
  Object.assign(shop, stock(player));
  sendShop(player);
  return true;
}

function sendShop(player: Player): void {
  const { group, goods, bought, nextFree, nextAuto } = shops.of(player);
  player.send(
    PB_SCMarketShopInfo.create({
      endTimestamp: carnivalEnd(player),
      nextFreeRefreshTimestamp: nextFree,
      nextAutoRefreshTimestamp: nextAuto,
      curShopGroup: group,
      shopGoodsSeq: goods.map(({ seq }) => seq),
      shopBuyTimes: bought,
      randomCnts: refreshes.of(player).paid,
    }),
  );
}

function tellShop(player: Player): void {
  // A renewal has already sent the shop, so it is sent here only if none took place.
  if (!renew(player)) sendShop(player);
}

/** Free when it is time again; otherwise for a price, a few times a day. */
function refresh(player: Player): void {
  const shop = shops.of(player);
  const today = refreshes.of(player);
  const { daily_refresh_times, manual_price_type, manual_price, time_refresh_free } = rules();
  // The wait runs from now, not from when the free refresh came due, so unused ones do not pile
  // up. A free refresh is not counted among the paid ones of the day.
  if (shop.nextFree <= player.now()) shop.nextFree = player.now() + time_refresh_free;
  else if (today.paid >= daily_refresh_times) {
    player.refuse(Refusal.TodayDone);
    return;
  } else if (pay(player, [{ item_id: currencyOf(manual_price_type), num: manual_price }])) today.paid++;
  else return;
  Object.assign(shop, stock(player));
  sendShop(player);
}

/** The good in a slot, unless it is bought up or has just made room for another one. */
function goodIn(player: Player, slot: number) {
  // The player chose by what lay there before, so after a renewal the slot counts as gone and the
  // client has just been sent the new goods.
  if (renew(player)) return undefined;
  const { goods, bought } = shops.of(player);
  const good = goods[slot];
  return good !== undefined && bought[slot]! < good.limit_convert_count ? good : undefined;
}

/**
 * Without a given filling the present one is meant. A paid order passes its own, whose count may
 * no longer be on show.
 */
function deliver(player: Player, slot: number, { goods, bought }: Stock = shops.of(player)): void {
  bought[slot]!++;
  sendShop(player);
  addItems(player, [goods[slot]!.item], PUT_REASON_TYPE.PUT_REASON_MARKET_SHOP);
}

function buy(player: Player, slot: number): void {
  const good = goodIn(player, slot);
  if (good === undefined) player.refuse(Refusal.SoldOut);
  else if (good.price_type === PriceType.Money) player.refuse(Refusal.NotForSale);
  else if (pay(player, [{ item_id: currencyOf(good.price_type), num: good.price }])) deliver(player, slot);
}

offers.set(RechargeType.MARKET_SHOP, (player, slot, _, orderedAt = 0) => {
  // This looks at the present shop and may renew it, so it says whether a new order can be placed,
  // not what an earlier one bought.
  const isOver = goodIn(player, slot) === undefined || player.now() >= carnivalEnd(player);
  // With fillings from 100 and 200, an order of 150 gets the goods from 100. Without an order time
  // the 0 matches none, and the present shop is used.
  const stock = stocks.of(player).findLast(({ since }) => since < orderedAt) ?? shops.of(player);
  const good = stock.goods[slot];
  if (good?.price_type !== PriceType.Money) return undefined;
  return { price: good.price, isOver, deliver: () => deliver(player, slot, stock) };
});

/** The market shop of the carnival. */
export const marketShopFeature: Feature = {
  name: 'marketShop',
  handlers: [
    on(PB_CSMarketShopReq, (player, { operaType, param1 }) => {
      // The state is told even when the carnival check would fail; refreshing and buying need it
      // to pass.
      if (operaType === NEO_SHOP_REQ_TYPE.INFO) tellShop(player);
      else if (!checkCarnival(player)) return;
      else if (operaType === NEO_SHOP_REQ_TYPE.REFRESH) refresh(player);
      else if (operaType === NEO_SHOP_REQ_TYPE.BUY_GIFT) buy(player, param1);
    }),
  ],
  onLogin: tellShop,
  onDay: tellShop,
};
