/*
 * Hands each weekend pack message from the server to WeekHaoLiData and joins the activity hub with
 * the type and the record that the same data object holds.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaWeekendHaoLiInfo } from '#proto';
import { WeekHaoLiData } from './WeekHaoLiData';

export class WeekHaoLiCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaWeekendHaoLiInfo, (message) => WeekHaoLiData.Inst().SetInfo(message))];
  }

  protected override initCtrl(): void {
    const { type, ResultData } = WeekHaoLiData.Inst();
    joinHub(this.handleCollector, Mod.MoreServer.WeekHaoLi, { type, record: ResultData });
  }
}
