/*
 * Carries the wheel's messages both ways: server states go into IntegralTurntableData, draw and
 * collect requests go out through ActivityCtrl. Both requests pass through askOnce, which judges
 * by the pending slots whether the answer has come.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { PB_SCRaJifenZhuanpan } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityCtrl } from '../ActivityCtrl';
import { joinHub } from '../hub/joinHub';
import { IntegralTurntableData } from './IntegralTurntableData';
import { IntegralTurntableReqType } from './IntegralTurntableReqType';

export class IntegralTurntableCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCRaJifenZhuanpan, (message) => IntegralTurntableData.Inst().OnTurntableInfo(message)),
    ];
  }

  protected override initCtrl(): void {
    const data = IntegralTurntableData.Inst();
    joinHub(this.handleCollector, Mod.MoreServer.JiFenChouJiang, {
      type: ACTIVITY_TYPE.JiFenChouJiang,
      record: data.ResultData,
      red: () => data.GetAllRed(),
    });
  }

  /** The answer brings the slots that were won. */
  SendChouJiang(count: number): void {
    const data = IntegralTurntableData.Inst();
    askOnce(
      'integral turntable',
      data.ResultData,
      () => data.Pending.length > 0,
      () => {
        // Set before the request leaves, so a second tap is refused while the answer is still
        // under way.
        data.IsDrawing = true;
        this.send(IntegralTurntableReqType.DRAW, count);
      },
      (isDrawn) => {
        // After a successful draw the flag stays set, because the page clears it when the prizes
        // are shown. Without an answer no spin follows, so it is cleared here.
        if (!isDrawn) data.IsDrawing = false;
      },
    );
  }

  /** Takes the prizes that were shown. */
  SendGetAward(): void {
    const data = IntegralTurntableData.Inst();
    // Collecting counts as done once the server's state lists no won slots.
    const isTaken = () => data.Pending.length === 0;
    const send = () => this.send(IntegralTurntableReqType.COLLECT);
    askOnce('integral turntable prizes', data.ResultData, isTaken, send);
  }

  private send(operation: IntegralTurntableReqType, param = 0): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.JiFenChouJiang, operation, param);
  }
}
