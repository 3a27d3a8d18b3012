/*
 * Connects the battle pass with the server and the activity hub. Its info message goes to
 * WarOrderData, which also refreshes the hub's red point, and reward requests leave through the
 * general activity request under this activity's type.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaWarOrderInfo } from '#proto';
import type { WarOrder_OP_TYPE } from './WarOrder_OP_TYPE';
import { WarOrderData } from './WarOrderData';

export class WarOrderCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaWarOrderInfo, this.OnWarOrderInfo)];
  }

  protected override initCtrl(): void {
    const data = WarOrderData.Inst();
    joinHub(this.handleCollector, Mod.ServerActivity.WarOrder, {
      type: ACTIVITY_TYPE.WarOrder,
      record: data.WarOrderSmartData,
      // Passed as functions, so the hub gets the state of the moment it asks; red answers 0 or 1,
      // not a count of rewards.
      isOpen: () => data.GetIsActiveOver(),
      red: () => data.GetAllRed(),
    });
  }

  private OnWarOrderInfo(message: PB_SCRaWarOrderInfo): void {
    WarOrderData.Inst().OnWarOrderInfo(message);
  }

  SendWarOrderReward(operation: WarOrder_OP_TYPE, param = 0): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.WarOrder, operation, param);
  }
}
