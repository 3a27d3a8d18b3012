/*
 * Puts the page for the total recharge into its hub and keeps it current. The server's message is
 * stored in `LeiChongYouLiData`, while `joinHub` gets the questions whether the page is open and
 * has a red dot, and the request for its info. Two more records are watched, because the answers
 * also depend on the first charge and on the recharged total.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { joinHub } from '#game/activity/hub/joinHub';
import { RechargeData } from '#game/orders/RechargeData';
import { PB_SCRaLeiChongInfo } from '#proto';
import { FirstChargeData } from '../firstcharge/FirstChargeData';
import { LeiChong_OP_TYPE } from './LeiChong_OP_TYPE';
import { LeiChongData } from './LeiChongData';
import { LeiChongYouLiData } from './LeiChongYouLiData';

export class LeiChongYouLiCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaLeiChongInfo, this.recvSCLeiChongInfo)];
  }

  protected override initCtrl(): void {
    const { View, LeiChongYouLi } = Mod.LeiChong;
    const data = LeiChongYouLiData.Inst();
    const { handleCollector } = this;
    // The hub itself has no activity of its own, so it is open when one of its pages is.
    ActivityRandData.Inst().Register(View, () => LeiChongData.Inst().GetLeiChongIsOPen());
    joinHub(handleCollector, LeiChongYouLi, {
      type: ACTIVITY_TYPE.LeiChong,
      record: data.ResultData,
      isOpen: () => data.IsLeiChongActShow(),
      red: () => data.GetRed(),
      ask: () => this.SendReq(LeiChong_OP_TYPE.INFO),
    });
    handleCollector.Add(
      SMDHandle.Create(FirstChargeData.Inst().ResultData, () => data.FlushIconShow(), 'info'),
    );
    handleCollector.Add(SMDHandle.Create(RechargeData.Inst().ResultData, () => data.FlushSMD(), 'is_change'));
  }

  private recvSCLeiChongInfo(message: PB_SCRaLeiChongInfo): void {
    LeiChongYouLiData.Inst().SetLeiChongInfo(message);
  }

  /**
   * `seq` matters for FETCH, where it names the tier; INFO leaves it at 0.
   */
  SendReq(operation: LeiChong_OP_TYPE, seq = 0): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.LeiChong, operation, seq);
  }
}
