/*
 * Passes guild goods messages to CommodityGuildData, joins the page to the hub with a red dot from
 * that data, and sends the request that draws the discount. The result of the draw is not set
 * here; the data reads it from the record.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaCommodityGuildInfo } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { CommodityGuildData } from './CommodityGuildData';
import { CommodityGuildType } from './CommodityGuildType';

export class CommodityGuildCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaCommodityGuildInfo, (message) => CommodityGuildData.Inst().SetInfo(message))];
  }

  protected override initCtrl(): void {
    const data = CommodityGuildData.Inst();
    joinHub(this.handleCollector, Mod.MoreServer.CommodityGuild, {
      type: data.type,
      record: data.ResultData,
      red: () => data.GetAllRed(),
    });
  }

  /** Draws the discount. */
  SendCommodityChouQu(): void {
    const data = CommodityGuildData.Inst();
    // The check counts any discount other than 0 as drawn, the same rule that puts out the red
    // dot.
    askOnce(
      'guild discount',
      data.ResultData,
      () => data.GetIsChouqu(),
      () => ActivityCtrl.Inst().SendAngelReq(data.type, CommodityGuildType.REQ_TYPE_LOTTRY_DISCOUNT),
    );
  }
}
