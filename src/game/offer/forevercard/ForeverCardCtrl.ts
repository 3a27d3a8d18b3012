/*
 * Enters the card's offer in the activity hub and hands the server's messages to ForeverCardData,
 * whose record the hub is given. Requests go out through the shared activity controller.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaZhongShenCardInfo } from '#proto';
import { ForeverCard_OP_TYPE } from './ForeverCard_OP_TYPE';
import { ForeverCardData } from './ForeverCardData';

export class ForeverCardCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaZhongShenCardInfo, this.recvForeverCardInfo)];
  }

  protected override initCtrl(): void {
    const data = ForeverCardData.Inst();
    joinHub(this.handleCollector, Mod.ServerActivity.ForeverCard, {
      type: ACTIVITY_TYPE.ForeverCard,
      record: data.ResultData,
      // Also 1 for a period the player has not looked at yet, even without a card.
      red: () => data.GetRed(),
      ask: () => this.SendReq(ForeverCard_OP_TYPE.INFO),
    });
  }

  private recvForeverCardInfo(message: PB_SCRaZhongShenCardInfo): void {
    ForeverCardData.Inst().SetForeverCardInfo(message);
  }

  /**
   * The card type goes along as the request's parameter; asking for the state leaves it at 0.
   */
  SendReq(operation: ForeverCard_OP_TYPE, cardType = 0): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.ForeverCard, operation, cardType);
  }
}
