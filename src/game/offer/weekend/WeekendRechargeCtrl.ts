/*
 * Hands each weekend recharge message to WeekendRechargedData and joins the activity hub with that
 * data's smart data as the record.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaWeekendRechargeInfo } from '#proto';
import { WeekendRechargedData } from './WeekendRechargedData';

export class WeekendRechargeCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCRaWeekendRechargeInfo, (message) =>
        WeekendRechargedData.Inst().OnWeekendRechargeInfo(message),
      ),
    ];
  }

  protected override initCtrl(): void {
    const data = WeekendRechargedData.Inst();
    joinHub(this.handleCollector, Mod.MoreServer.WeekendRecharge, {
      type: ACTIVITY_TYPE.WeekendRecharge,
      record: data.WeekendRechargedSmartData,
      // Evaluated at each call, so it follows the latest message: 1 while some tier is claimable,
      // otherwise 0.
      red: () => data.GetAllRed(),
    });
  }
}
