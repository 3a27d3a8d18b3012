import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { eventSources } from '#game/dialogs/GetWayData';
import { PB_CSRandActivityOperaReq, PB_SCActivityStatus } from '#proto';
import type { ACTIVITY_TYPE } from './ACTIVITY_TYPE';
import { ActivityData } from './ActivityData';
import { ActivityRandData } from './ActivityRandData';

export class ActivityCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCActivityStatus, this.recvActivityStatus)];
  }

  protected override initCtrl(): void {
    eventSources.isActivityOpen = (type) => ActivityRandData.Inst().IsACtOpen(type);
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
