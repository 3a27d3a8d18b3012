/*
 * Hands the mystery shop's offer from the server to MysteryShopeData, and sends the shop's
 * requests, which share one message and differ by `opType`.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { PB_CSMysteryShopReq, PB_SCMysteryShopInfo } from '#proto';
import { MysteryShopeData } from './MysteryShopeData';
import type { MysteryShopReq } from './MysteryShopReq';

export class MysteryShopCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCMysteryShopInfo, this.recvMysteryShopInfo)];
  }

  private recvMysteryShopInfo(info: PB_SCMysteryShopInfo): void {
    MysteryShopeData.Inst().setMysteryShopInfo(info);
  }

  /**
   * `param` matters for a purchase, where it is the place of the offer; the other requests leave
   * it at 0.
   */
  SendMysteryShopReq(type: MysteryShopReq, param = 0): void {
    const message = this.GetProtocol(PB_CSMysteryShopReq);
    message.opType = type;
    message.param = param;
    this.SendToServer(message);
  }
}
