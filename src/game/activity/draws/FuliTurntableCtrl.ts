/*
 * Carries the turntable's messages between the server and FuliTurntableData. Each received message
 * goes unchanged to the data, which store it and raise a counter in ResultData that the views
 * watch. Requests leave through SendReq, and initCtrl gives the hub the red point and a way to ask
 * for the current state.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { PB_SCRaZhuanPanDrawRet, PB_SCRaZhuanPanInfo, PB_SCRaZhuanPanOneInfo } from '#proto';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityCtrl } from '../ActivityCtrl';
import { joinHub } from '../hub/joinHub';
import { FuliTurntableData } from './FuliTurntableData';
import { FuliTurntableReqType } from './FuliTurntableReqType';

export class FuliTurntableCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCRaZhuanPanInfo, this.recvSCZhuanPanInfo),
      receive(PB_SCRaZhuanPanOneInfo, this.recvSCZhuanPanOneInfo),
      receive(PB_SCRaZhuanPanDrawRet, this.recvSCZhuanPanDrawRet),
    ];
  }

  protected override initCtrl(): void {
    const data = FuliTurntableData.Inst();
    joinHub(this.handleCollector, Mod.ServerActivity.FuliTurntable, {
      type: ACTIVITY_TYPE.FuliTurntable,
      record: data.ResultData,
      red: () => data.GetRed(),
      ask: () => this.SendReq(),
    });
  }

  private recvSCZhuanPanInfo(message: PB_SCRaZhuanPanInfo): void {
    FuliTurntableData.Inst().SetSCZhuanPanInfo(message);
  }
  private recvSCZhuanPanOneInfo(message: PB_SCRaZhuanPanOneInfo): void {
    FuliTurntableData.Inst().SetSCZhuanPanOneInfo(message);
  }
  /**
   * This one raises draw_ret, which starts the light on the page; the other two raise flush.
   */
  private recvSCZhuanPanDrawRet(message: PB_SCRaZhuanPanDrawRet): void {
    FuliTurntableData.Inst().SetSCZhuanPanDrawRet(message);
  }

  /**
   * Without arguments it asks for the state, as the hub does. For a draw param is the number of
   * draws, for a fetch the seq of the reward.
   */
  SendReq(operation = FuliTurntableReqType.Info, wheel = 0, param = 0): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.FuliTurntable, operation, wheel, param);
  }
}
