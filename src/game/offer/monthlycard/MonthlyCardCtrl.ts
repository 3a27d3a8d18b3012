/*
 * Links the monthly cards to the server and the hub: incoming messages go into MonthlyCardData,
 * whose record and red-dot count the hub is given, and requests go out through SendReq.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaMonthCardInfo } from '#proto';
import { MonthlyCard_OP_TYPE } from './MonthlyCard_OP_TYPE';
import { MonthlyCardData } from './MonthlyCardData';

export class MonthlyCardCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaMonthCardInfo, this.recvMonthCardInfo)];
  }

  protected override initCtrl(): void {
    const data = MonthlyCardData.Inst();
    joinHub(this.handleCollector, Mod.ServerActivity.MonthlyCard, {
      type: ACTIVITY_TYPE.MonthlyCard,
      record: data.ResultData,
      red: () => data.GetRed(),
      ask: () => this.SendReq(MonthlyCard_OP_TYPE.INFO),
    });
  }

  private recvMonthCardInfo(message: PB_SCRaMonthCardInfo): void {
    MonthlyCardData.Inst().SetMonthlyCardInfo(message);
  }

  /**
   * INFO concerns no single card, so the type may be left out. FETCH needs it, as the default
   * would ask for the gift of card 0.
   */
  SendReq(operation: MonthlyCard_OP_TYPE, cardType = 0): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.MonthlyCard, operation, cardType);
  }
}
