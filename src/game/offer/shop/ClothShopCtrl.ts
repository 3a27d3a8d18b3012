/*
 * Receives which costume shop goods are bought for good, and sends purchases. A purchase looks up
 * its row by `seq` and goes through `askPurchase`, which gets the sending as a callback.
 */
import { Cfg } from '#config/tables/index';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { PB_CSClothShopBuyReq, PB_SCClothShopInfo } from '#proto';
import { askPurchase } from './askPurchase';
import { ClothShopData, purchaseOf } from './ClothShopData';

export class ClothShopCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCClothShopInfo, this.OnClothShopInfo)];
  }

  private OnClothShopInfo(info: PB_SCClothShopInfo): void {
    ClothShopData.Inst().SetClothShopInfo(info);
  }

  /** Buys goods, once for each answer. */
  SendBuyReq(seq: number, num = 1): void {
    const row = Cfg.CfgClothShopData?.shop.find((goods) => goods.seq === seq);
    // An unknown `seq`, or a table that is not there, ends the purchase without a request.
    if (row === undefined) return;
    const { FlushData } = ClothShopData.Inst();
    const bought = () => ClothShopData.Inst().GetIsBuySeq(seq);
    // Goods with a permanent limit also hand over the record and a test that turns true once the
    // server lists their `seq`.
    const limited = row.permanent_buy > 0 ? { record: FlushData, bought } : undefined;
    askPurchase(purchaseOf(row), row.buy_item, limited, () => {
      const message = this.GetProtocol(PB_CSClothShopBuyReq);
      message.seq = seq;
      message.num = num;
      this.SendToServer(message);
    });
  }
}
