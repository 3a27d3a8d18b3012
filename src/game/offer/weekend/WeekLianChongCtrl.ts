/*
 * Stores each server message about the recharge days in WeekLianChongData and joins the activity
 * hub with that data's smart data as the record.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaWeekendLianChongInfo } from '#proto';
import { WeekLianChongData } from './WeekLianChongData';

export class WeekLianChongCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCRaWeekendLianChongInfo, (message) =>
        WeekLianChongData.Inst().SetWeekendLianChongInfo(message),
      ),
    ];
  }

  protected override initCtrl(): void {
    const data = WeekLianChongData.Inst();
    joinHub(this.handleCollector, Mod.MoreServer.WeekLianChong, {
      type: ACTIVITY_TYPE.WeekLianChong,
      record: data.WeekLianChongSmartData,
      // Reads the data at each call, so the result follows the latest message: 1 while some reward
      // can be claimed, otherwise 0.
      red: () => data.GetRedNum(),
    });
  }
}
