import { Cfg } from '#config/tables/index';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { PB_CSClothShopBuyReq, PB_SCClothShopInfo } from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems, pay } from './bag';

enum Refusal {
  NotForSale = 100,
  WrongCount = 104,
  SoldOut = 546,
}

/** The goods that were bought and are sold only once. */
const purchases = new PlayerState('clothShop', () => new Set<number>());

function sendBought(player: Player): void {
  player.send(PB_SCClothShopInfo.create({ buySeq: [...purchases.of(player)] }));
}

function buy(player: Player, seq: number, num: number): void {
  const row = Cfg.CfgClothShopData!.shop.find((entry) => entry.seq === seq);
  const bought = purchases.of(player);
  if (row === undefined) player.refuse(Refusal.NotForSale);
  else if (num < 1) player.refuse(Refusal.WrongCount);
  else if (row.permanent_buy > 0 && (num > 1 || bought.has(seq))) player.refuse(Refusal.SoldOut);
  else if (pay(player, [{ item_id: row.buy_item, num: Math.ceil(row.buy_item_num * row.discount * num) }])) {
    if (row.permanent_buy > 0) bought.add(seq);
    sendBought(player);
    addItems(player, [{ item_id: row.item_id, num: row.item_num * num }], GET_TYPE.PUT_REASON_SHOP);
  }
}

export const clothShopFeature: Feature = {
  name: 'clothShop',
  handlers: [on(PB_CSClothShopBuyReq, (player, { seq, num }) => buy(player, seq, num))],
  onLogin: sendBought,
};
