import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { MainActIconTitle } from '#game/activity/MainActIconTitle';
import { PB_SCRaFirstChongInfo } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import type { FirstCharge_OP_TYPE } from './FirstCharge_OP_TYPE';
import { FirstChargeData } from './FirstChargeData';
import { FirstChargeView } from './FirstChargeView';

export class FirstChargeCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaFirstChongInfo, this.recvSCFirstChargeInfo)];
  }

  protected override initCtrl(): void {
    const { View } = Mod.FirstCharge;
    const data = FirstChargeData.Inst();
    const { ResultData } = data;
    ActivityRandData.Inst().Register(View, () => data.IsFirstActShow(), ResultData);
    MainActIconTitle.set(View, { origin: ResultData, show: FirstChargeData.BindActIcon() });
    this.handleCollector.Add(RemindRegister.Create(View, ResultData, () => data.GetRed()));
  }

  /** A claimed gear closes the window; what the login tells does not. */
  private recvSCFirstChargeInfo(message: PB_SCRaFirstChongInfo): void {
    const data = FirstChargeData.Inst();
    const before = data.ResultData.info;
    data.SetFirstChargeInfo(message);
    const isClaimed = before !== undefined && message.fetchMark > before.fetchMark;
    if (isClaimed && ViewManager.Inst().IsOpen(FirstChargeView))
      ViewManager.Inst().CloseView(FirstChargeView);
  }

  SendReq(operation: FirstCharge_OP_TYPE): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.FirstCharge, operation);
  }
}
