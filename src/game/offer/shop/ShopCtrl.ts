import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { PB_CSShopBuyReq, PB_SCShopInfo } from '#proto';
import { ShopData } from './ShopData';

export class ShopCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCShopInfo, this.recvSCShopInfo)];
  }

  /** Buys goods by their place in the shop's table. */
  SendBuyReq(index: number, num = 1): void {
    const message = this.GetProtocol(PB_CSShopBuyReq);
    message.index = index;
    message.num = num;
    this.SendToServer(message);
  }

  private recvSCShopInfo(info: PB_SCShopInfo): void {
    ShopData.Inst().SetSCShopInfo(info);
  }
}
