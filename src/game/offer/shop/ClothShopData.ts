import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import type { ClothShopRow } from '#config/tables/shops';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { Item } from '#game/bag/Item';
import { mayPay } from '#game/bag/lacks';
import { ShopBuyConfirmView } from '#game/dialogs/ShopBuyConfirmView';
import { ShopConfirmData } from '#game/dialogs/ShopConfirmData';
import { FashionData } from '#game/fashion/FashionData';
import type { PB_SCClothShopInfo } from '#proto';
import { isUnanswered } from '#ui/popups/askOnce';
import { ViewManager } from '#ui/ViewManager';
import { ClothShopCtrl } from './ClothShopCtrl';
import { grouped, inRows } from './shopPages';

/** The tabs, by `shop_type`. */
export enum ClothShopTab {
  Costume = 0,
  Mount = 1,
  Angel = 2,
}

/** Texts name the qualities from the third colour on. */
const colorsBeforeQuality = 2;

export class ClothShopFlushData {
  /** Grows with every message. */
  @smartdata ShopInfoFlush = 0;
}

/** What the player has bought for good, and what the costume shop sells. */
export class ClothShopData extends DataBase {
  readonly FlushData = CreateSMD(ClothShopFlushData);
  private readonly bought = new Set<number>();

  /** The server may tell only what is new. */
  SetClothShopInfo({ buySeq }: PB_SCClothShopInfo): void {
    for (const seq of buySeq) this.bought.add(seq);
    this.flush();
  }

  GetIsBuySeq(seq: number): boolean {
    return this.bought.has(seq);
  }

  /** The groups' titles, each before its goods in rows. */
  GetShopDataByPage(tab: ClothShopTab): (string | ClothShopRow[])[] {
    const rows = (Cfg.CfgClothShopData?.shop ?? []).filter(({ shop_type }) => shop_type === tab);
    return grouped(rows, ({ group_id }) => group_id).flatMap(([, goods]) => [
      this.GetGroupTitle(goods[1] ?? goods[0]!),
      ...inRows(goods),
    ]);
  }

  /** Costumes stand under their suit, all else under its quality. */
  GetGroupTitle({ shop_type, item_id }: ClothShopRow): string {
    if (shop_type === ClothShopTab.Costume) {
      return FashionData.Inst().CfgClothesItem(item_id)?.suit_name ?? '';
    }
    return Language.ClothShop.QuaDesc[Item.GetColor(item_id) - colorsBeforeQuality] ?? '';
  }

  /** Asks before it buys, not before the last purchase of the goods is answered. */
  sendBuy(row: ClothShopRow): void {
    const { seq, item_id, item_num, buy_item } = row;
    const price = priceOf(row);
    if (isUnanswered(purchaseOf(row)) || !mayPay(buy_item, price)) return;
    const buy = (count?: number) => ClothShopCtrl.Inst().SendBuyReq(seq, count);
    ViewManager.Inst().OpenView(
      ShopBuyConfirmView,
      new ShopConfirmData(item_id, item_num, buy_item, price, buy, 1),
    );
  }

  override onSwitch(): void {
    this.bought.clear();
    this.flush();
  }

  private flush(): void {
    this.FlushData.ShopInfoFlush++;
  }
}

/** What the purchase of goods is asked by. */
export const purchaseOf = ({ seq }: ClothShopRow): string => `costume shop ${seq}`;

/** What one purchase costs, to the hundredth. */
export const priceOf = ({ buy_item_num, discount }: ClothShopRow): number =>
  Math.round(buy_item_num * discount * 100) / 100;
