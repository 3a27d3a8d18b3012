/*
 * Passes the server's manor messages to BoxManorData and joins the page to the hub with that
 * data's type and record, so both work on the same instance.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaChestManorInfo } from '#proto';
import { BoxManorData } from './BoxManorData';

export class BoxManorCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaChestManorInfo, (message) => BoxManorData.Inst().SetInfo(message))];
  }

  protected override initCtrl(): void {
    const data = BoxManorData.Inst();
    joinHub(this.handleCollector, Mod.MoreServer.BoxManor, { type: data.type, record: data.ResultData });
  }
}
