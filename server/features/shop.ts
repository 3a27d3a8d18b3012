/*
 * Sells the goods of the shop table against quotas. A request passes the checks in buy, is paid,
 * noted in purchases and answered with fresh counts before the goods are handed over. Counts of a
 * past period are not deleted; they just stop matching the current one, so the counts are sent
 * again at login and on a new day.
 */
import { Cfg } from '#config/tables/index';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { PB_CSShopBuyReq, PB_SCShopInfo, PB_ShopData } from '#proto';
import { dayOf, weekOf } from '../calendar';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems, giftContent, pay } from './bag';

const NOT_FOR_SALE = 100;
const WRONG_COUNT = 104;
const SOLD_OUT = 546;

const blockPage = 3;
/** The period in which a quota counts, by its type; others never begin anew. */
const quotaPeriods: Readonly<Record<number, ((player: Player) => number) | undefined>> = {
  1: dayOf,
  2: weekOf,
};

/** What was bought, by the goods' place in the table. */
const purchases = new PlayerState('shop', () => new Map<number, { period: number; num: number }>());

const periodOf = (player: Player, index: number): number =>
  quotaPeriods[Cfg.CfgShopData!.shop[index]!.quota_type]?.(player) ?? 0;

function boughtOf(player: Player, index: number): number {
  // An entry from an earlier period reads as 0: 4 bought in week 7 no longer count in week 8.
  const bought = purchases.of(player).get(index);
  return bought?.period === periodOf(player, index) ? bought.num : 0;
}

function sendCounts(player: Player): void {
  const dataList = [...purchases.of(player).keys()].map((index) =>
    PB_ShopData.create({ index, buyNum: boughtOf(player, index) }),
  );
  player.send(PB_SCShopInfo.create({ dataList }));
}

function buy(player: Player, index: number, num: number): void {
  const row = Cfg.CfgShopData!.shop[index];
  // A param of 0 sets no limit. With a param of 5 and 3 already bought, asking for 3 more makes 6
  // and is refused, while 2 still pass.
  if (row === undefined) player.refuse(NOT_FOR_SALE);
  else if (num < 1) player.refuse(WRONG_COUNT);
  else if (row.param > 0 && boughtOf(player, index) + num > row.param) player.refuse(SOLD_OUT);
  else if (pay(player, [{ item_id: row.exchange_item_id, num: row.exchange_item_num * num }])) {
    purchases.of(player).set(index, { period: periodOf(player, index), num: boughtOf(player, index) + num });
    sendCounts(player);
    // The block shop's gifts are opened at once.
    const gift = row.page === blockPage ? Cfg.CfgGiftData![row.item_id] : undefined;
    // Buying 3 of a row with an item_num of 5 gives 15.
    const count = row.item_num * num;
    const goods = gift === undefined ? [{ item_id: row.item_id, num: count }] : giftContent(gift, [], count);
    addItems(player, goods, GET_TYPE.PUT_REASON_SHOP);
  }
}

export const shopFeature: Feature = {
  name: 'shop',
  handlers: [on(PB_CSShopBuyReq, (player, { index, num }) => buy(player, index, num))],
  onLogin: sendCounts,
  onDay: sendCounts,
};
