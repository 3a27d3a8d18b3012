import type { ShopRow } from '#config/tables/shops';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { mayPay } from '#game/bag/lacks';
import { ShopBuyConfirmView } from '#game/dialogs/ShopBuyConfirmView';
import { ShopConfirmData } from '#game/dialogs/ShopConfirmData';
import type { PB_SCShopInfo } from '#proto';
import { isUnanswered } from '#ui/popups/askOnce';
import { ViewManager } from '#ui/ViewManager';
import { ShopCtrl } from './ShopCtrl';

/** The most that can be bought at once of goods without a quota. */
const mostAtOnce = 999;

/** What the purchase of goods is asked by. */
export const purchaseOf = ({ index }: ShopRow): string => `shop ${index}`;

export class ShopResultData {
  /** None before the first message. */
  limit_info: PB_SCShopInfo | undefined;
  /** Grows with every message. */
  @smartdata is_limit_change = 0;
}

/** How much the player has bought of the goods with a quota. */
export class ShopData extends DataBase {
  readonly ResultData = CreateSMD(ShopResultData);

  SetSCShopInfo(info: PB_SCShopInfo): void {
    this.ResultData.limit_info = info;
    this.ResultData.is_limit_change++;
  }

  GetBuyCount(index: number): number {
    return this.ResultData.limit_info?.dataList.find((entry) => entry.index === index)?.buyNum ?? 0;
  }

  /**
   * Asks how many of the goods the player wants, not before the last purchase of them is answered. Where the quota is
   * used up, the server says so.
   */
  sendBuy(row: ShopRow): void {
    const { index, param, item_id, item_num, exchange_item_id, exchange_item_num } = row;
    if (isUnanswered(purchaseOf(row))) return;
    const left = param === 0 ? mostAtOnce : param - this.GetBuyCount(index);
    const buy = (count?: number) => ShopCtrl.Inst().SendBuyReq(index, count);
    if (!mayPay(exchange_item_id, exchange_item_num)) return;
    if (left > 0) {
      ViewManager.Inst().OpenView(
        ShopBuyConfirmView,
        new ShopConfirmData(item_id, item_num, exchange_item_id, exchange_item_num, buy, left),
      );
    } else buy();
  }

  override onSwitch(): void {
    ResetSMD(this.ResultData);
  }
}
