import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { PB_CSClothShopBuyReq, PB_SCClothShopInfo } from '#proto';
import { ClothShopData } from './ClothShopData';

export class ClothShopCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCClothShopInfo, this.OnClothShopInfo)];
  }

  private OnClothShopInfo(info: PB_SCClothShopInfo): void {
    ClothShopData.Inst().SetClothShopInfo(info);
  }

  SendBuyReq(seq: number, num = 1): void {
    const message = this.GetProtocol(PB_CSClothShopBuyReq);
    message.seq = seq;
    message.num = num;
    this.SendToServer(message);
  }
}
