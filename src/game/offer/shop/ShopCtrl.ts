/*
 * Keeps ShopData up to date with the server's purchase counts and sends purchases through
 * `askPurchase`, which gets the sending as a callback.
 */
import { Cfg } from '#config/tables/index';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { PB_CSShopBuyReq, PB_SCShopInfo } from '#proto';
import { askPurchase } from './askPurchase';
import { purchaseOf, ShopData } from './ShopData';

export class ShopCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCShopInfo, this.recvSCShopInfo)];
  }

  /** Buys goods by their place in the shop's table, once for each answer. */
  SendBuyReq(index: number, num = 1): void {
    // `index` is used as a position in the table, while ShopData passes the row's own `index`, so
    // the two have to agree.
    const row = Cfg.CfgShopData?.shop[index];
    if (row === undefined) return;
    const { ResultData } = ShopData.Inst();
    const bought = () => ShopData.Inst().GetBuyCount(index);
    // Only goods with a quota have a count to watch; `bought` reads it afresh from the last
    // message.
    const limited = row.quota_type > 0 ? { record: ResultData, bought } : undefined;
    askPurchase(purchaseOf(row), row.exchange_item_id, limited, () => {
      const message = this.GetProtocol(PB_CSShopBuyReq);
      message.index = index;
      message.num = num;
      this.SendToServer(message);
    });
  }

  private recvSCShopInfo(info: PB_SCShopInfo): void {
    ShopData.Inst().SetSCShopInfo(info);
  }
}
