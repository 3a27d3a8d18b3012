/*
 * Brings the first recharge offer into the hub, keeps its state up to date and closes its window
 * after a claim. Requests leave through the shared activity controller, and the answers come back
 * to recvSCFirstChargeInfo.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { joinHub } from '#game/activity/hub/joinHub';
import { MainActIconTitle } from '#game/activity/MainActIconTitle';
import { PB_SCRaFirstChongInfo } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { FirstCharge_OP_TYPE } from './FirstCharge_OP_TYPE';
import { FirstChargeData } from './FirstChargeData';
import { FirstChargeView } from './FirstChargeView';

export class FirstChargeCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaFirstChongInfo, this.recvSCFirstChargeInfo)];
  }

  protected override initCtrl(): void {
    const { View } = Mod.FirstCharge;
    const data = FirstChargeData.Inst();
    joinHub(this.handleCollector, View, {
      type: ACTIVITY_TYPE.FirstCharge,
      record: data.ResultData,
      // Being open is not enough: the offer also leaves the hub once the last gear is claimed.
      isOpen: () => data.IsFirstActShow(),
      red: () => data.GetRed(),
      ask: () => this.SendReq(FirstCharge_OP_TYPE.INFO),
    });
    MainActIconTitle.set(View, { origin: data.ResultData, show: FirstChargeData.BindActIcon() });
  }

  /** A claimed gear closes the window; what the login tells does not. */
  private recvSCFirstChargeInfo(message: PB_SCRaFirstChongInfo): void {
    const data = FirstChargeData.Inst();
    // Has to be read before SetFirstChargeInfo replaces the record, or no claim could be told from
    // the old state.
    const before = data.ResultData.info;
    data.SetFirstChargeInfo(message);
    // A fetchMark that goes from 0 to 1 is a claim. The first message after a login finds no
    // earlier record, so its marks close nothing.
    const isClaimed = before !== undefined && message.fetchMark > before.fetchMark;
    if (isClaimed && ViewManager.Inst().IsOpen(FirstChargeView))
      ViewManager.Inst().CloseView(FirstChargeView);
  }

  SendReq(operation: FirstCharge_OP_TYPE): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.FirstCharge, operation);
  }
}
