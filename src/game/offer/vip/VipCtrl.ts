/*
 * Connects the VIP messages with VipData and lends the VIP level to the boxes and the hub through
 * their source objects. Incoming info is stored in VipData, whose flush counter then tells the
 * views.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { boxSources } from '#game/box/boxSources';
import { hubSources } from '#game/main/hubSources';
import { PB_CSVipReq, PB_SCVipInfo } from '#proto';
import { VIP_PRIVILEGE_TYPE, VipData } from './VipData';
import type { VipReqType } from './VipReqType';

export class VipCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCVipInfo, this.recvSCVipInfo)];
  }

  protected override initCtrl(): void {
    const data = VipData.Inst();
    // GetVipPrivilegeParam answers 0 without the privilege; the lower bound of 1 keeps that from
    // becoming a speed of 0.
    boxSources.vipSpeed = () => Math.max(1, data.GetVipPrivilegeParam(VIP_PRIVILEGE_TYPE.BOX_SEPPE));
    hubSources.vipLevel = { get: () => data.GetVipLevel(), record: data.FlushData };
  }

  private recvSCVipInfo(message: PB_SCVipInfo): void {
    VipData.Inst().SetSCVipInfo(message);
  }

  SendVipReq(reqType: VipReqType, param: number): void {
    const message = this.GetProtocol(PB_CSVipReq);
    message.reqType = reqType;
    message.param1 = param;
    this.SendToServer(message);
  }
}
