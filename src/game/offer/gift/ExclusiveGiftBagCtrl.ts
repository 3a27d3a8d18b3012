/*
 * Brings the exclusive packs into the activity hub and hands the server's messages to their data.
 * The hub gets functions rather than values, so whether the entry shows, its dot and its countdown
 * are worked out when they are asked for.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaExclusiveGift } from '#proto';
import { ExclusiveGiftBagData } from './ExclusiveGiftBagData';

export class ExclusiveGiftBagCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaExclusiveGift, this.recvExclusiveGift)];
  }

  protected override initCtrl(): void {
    const { View } = Mod.ExclusiveGiftBag;
    const data = ExclusiveGiftBagData.Inst();
    joinHub(this.handleCollector, View, {
      type: ACTIVITY_TYPE.ZhuanShuLiBaoRuKou,
      record: data.ResultData,
      isOpen: () => data.IsGiftBagActShow(),
      red: () => data.GetAllRed(),
    });
    ActivityRandData.Inst().RegisterCountDown(View, () => data.ActTimeShow());
  }

  /**
   * Goes through OnExclusiveInfo instead of SetInfo, because that is where the new list is
   * compared with the known one to find a pack to show.
   */
  private recvExclusiveGift(message: PB_SCRaExclusiveGift): void {
    ExclusiveGiftBagData.Inst().OnExclusiveInfo(message);
  }
}
