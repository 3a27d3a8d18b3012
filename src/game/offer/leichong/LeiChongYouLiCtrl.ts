import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { RechargeData } from '#game/orders/RechargeData';
import { PB_SCRaLeiChongInfo } from '#proto';
import { FirstChargeData } from '../firstcharge/FirstChargeData';
import type { LeiChong_OP_TYPE } from './LeiChong_OP_TYPE';
import { LeiChongData } from './LeiChongData';
import { LeiChongYouLiData } from './LeiChongYouLiData';

export class LeiChongYouLiCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaLeiChongInfo, this.recvSCLeiChongInfo)];
  }

  protected override initCtrl(): void {
    const { View, LeiChongYouLi } = Mod.LeiChong;
    const data = LeiChongYouLiData.Inst();
    const { ResultData } = data;
    const entries = ActivityRandData.Inst();
    entries.Register(View, () => LeiChongData.Inst().GetLeiChongIsOPen());
    entries.Register(LeiChongYouLi, () => data.IsLeiChongActShow(), ResultData);
    const { handleCollector } = this;
    handleCollector.Add(
      SMDHandle.Create(FirstChargeData.Inst().ResultData, () => data.FlushIconShow(), 'info'),
    );
    handleCollector.Add(SMDHandle.Create(RechargeData.Inst().ResultData, () => data.FlushSMD(), 'is_change'));
    handleCollector.Add(RemindRegister.Create(LeiChongYouLi, ResultData, () => data.GetRed()));
  }

  private recvSCLeiChongInfo(message: PB_SCRaLeiChongInfo): void {
    LeiChongYouLiData.Inst().SetLeiChongInfo(message);
  }

  SendReq(operation: LeiChong_OP_TYPE, seq = 0): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.LeiChong, operation, seq);
  }
}
