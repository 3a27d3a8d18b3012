import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { PB_SCRaWarOrderInfo } from '#proto';
import type { WarOrder_OP_TYPE } from './WarOrder_OP_TYPE';
import { WarOrderData } from './WarOrderData';

export class WarOrderCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaWarOrderInfo, this.OnWarOrderInfo)];
  }

  protected override initCtrl(): void {
    const { WarOrder } = Mod.ServerActivity;
    const data = WarOrderData.Inst();
    ActivityRandData.Inst().Register(WarOrder, () => data.GetIsActiveOver(), data.WarOrderSmartData);
    this.handleCollector.Add(RemindRegister.Create(WarOrder, data.WarOrderSmartData, () => data.GetAllRed()));
  }

  private OnWarOrderInfo(message: PB_SCRaWarOrderInfo): void {
    WarOrderData.Inst().OnWarOrderInfo(message);
  }

  SendWarOrderReward(operation: WarOrder_OP_TYPE, param = 0): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.WarOrder, operation, param);
  }
}
