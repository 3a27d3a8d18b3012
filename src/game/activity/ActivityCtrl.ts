import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { PB_CSRandActivityOperaReq, PB_SCActivityStatus } from '#proto';
import type { ACTIVITY_TYPE } from './ACTIVITY_TYPE';
import { ActivityData } from './ActivityData';

export class ActivityCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCActivityStatus, this.recvActivityStatus)];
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
