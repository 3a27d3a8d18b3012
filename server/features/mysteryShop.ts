/*
 * Sells a random choice of goods for the player's level, drawn at first use and again on a paid
 * refresh. The offer stores row numbers and one bit for each place already bought, so a purchase
 * goes from place to row number to table row. Any request that is neither a refresh nor a purchase
 * gets the present offer.
 */
import { Cfg } from '#config/tables/index';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { MysteryShopReq } from '#game/offer/shop/MysteryShopReq';
import { PB_CSMysteryShopReq, PB_SCMysteryShopInfo } from '#proto';
import { someOf } from '../chance';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems, pay } from './bag';
import { role } from './role';

enum Refusal {
  NotForSale = 100,
  SoldOut = 546,
}

const other = () => Cfg.CfgShenMiData!.other[0]!;

/** New goods out of those for the player's level. */
function offer(player: Player): { rows: number[]; buyFlag: number } {
  const { level } = role.of(player);
  const pool = Cfg.CfgShenMiData!.shop.filter((row) => row.level_min <= level && level <= row.level_max);
  return { rows: someOf(pool, other().shuaxin_item_num).map(({ index }) => index), buyFlag: 0 };
}

const offers = new PlayerState('mysteryShop', offer);

function sendOffer(player: Player): void {
  const { rows, buyFlag } = offers.of(player);
  player.send(PB_SCMysteryShopInfo.create({ indexList: rows, buyFlag }));
}

function refresh(player: Player): void {
  const { shuaxinjuan_id, shuaxinjuan_num } = other();
  if (!pay(player, [{ item_id: shuaxinjuan_id, num: shuaxinjuan_num }])) return;
  // Rows and buyFlag are replaced together, as old bits would mark new goods as sold.
  Object.assign(offers.of(player), offer(player));
  sendOffer(player);
}

function buy(player: Player, place: number): void {
  const current = offers.of(player);
  // The stored index is used as a position in the shop table, so the two must agree. A place
  // outside the offer becomes -1, which finds no row and is refused.
  const row = Cfg.CfgShenMiData!.shop[current.rows[place] ?? -1];
  if (row === undefined) player.refuse(Refusal.NotForSale);
  else if (current.buyFlag & (1 << place)) player.refuse(Refusal.SoldOut);
  else if (pay(player, [{ item_id: row.exchange_item_id, num: row.exchange_item_num }])) {
    // Buying places 0 and 2 gives 1 | 4 = 5. Shifts wrap at 32 bits, so an offer must not have
    // more than 32 places.
    current.buyFlag |= 1 << place;
    sendOffer(player);
    addItems(player, [{ item_id: row.item_id, num: row.item_num }], GET_TYPE.PUT_REASON_SHOP);
  }
}

export const mysteryShopFeature: Feature = {
  name: 'mysteryShop',
  handlers: [
    on(PB_CSMysteryShopReq, (player, { opType, param }) => {
      if (opType === MysteryShopReq.Refresh) refresh(player);
      else if (opType === MysteryShopReq.Buy) buy(player, param);
      else sendOffer(player);
    }),
  ],
};
