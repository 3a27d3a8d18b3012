import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { BoxData } from '#game/box/BoxData';
import { PB_CSRandActivityOperaReq, PB_SCActivityStatus } from '#proto';
import type { ACTIVITY_TYPE } from './ACTIVITY_TYPE';
import { ActivityData } from './ActivityData';
import { ActivityRandData } from './ActivityRandData';

/** Welfare coins lie in the third box at the latest. */
const boxesBeforeCoins = 3;

export class ActivityCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCActivityStatus, this.recvActivityStatus)];
  }

  protected override initCtrl(): void {
    const boxes = BoxData.Inst();
    const hasCoins = () => (boxes.GetBoxInfo()?.openNum ?? 0) >= boxesBeforeCoins;
    ActivityRandData.Inst().Register(Mod.FuLiBi.View, hasCoins, boxes.GetboxResultData());
  }

  private recvActivityStatus(message: PB_SCActivityStatus): void {
    ActivityData.Inst().SetActivityStatus(message);
  }

  /** A player's operation in an activity: by custom 0 asks for its information and 1 claims. */
  SendAngelReq(type: ACTIVITY_TYPE, operation: number, param1 = 0, param2 = 0, param3 = 0): void {
    const message = this.GetProtocol(PB_CSRandActivityOperaReq);
    message.randActivityType = type;
    message.operaType = operation;
    message.param1 = param1;
    message.param2 = param2;
    message.param3 = param3;
    this.SendToServer(message);
  }
}
