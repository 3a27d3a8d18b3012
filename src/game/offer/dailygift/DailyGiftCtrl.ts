/*
 * Passes each message about the offer to DailyGiftData and enters the offer in the activity hub,
 * with the red dot and the request that asks for its state.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaDailyGiftInfo } from '#proto';
import { DailyGiftData } from './DailyGiftData';

const askInfo = 0;

export class DailyGiftCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaDailyGiftInfo, (message) => DailyGiftData.Inst().SetInfo(message))];
  }

  protected override initCtrl(): void {
    const data = DailyGiftData.Inst();
    joinHub(this.handleCollector, Mod.ServerActivity.DailyGift, {
      type: data.type,
      record: data.ResultData,
      // HasFree gives a boolean, and the dot is a number: 1 while a free pack can be taken, else
      // 0.
      red: () => Number(data.HasFree()),
      ask: () => ActivityCtrl.Inst().SendAngelReq(data.type, askInfo),
    });
  }
}
