/*
 * Brings the lucky packs into the activity hub, takes in the server's list of them and sends
 * requests about them. Messages go straight into LuckyGiftData, and the hub entry, its countdown
 * and its icon are all derived from there.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { joinHub } from '#game/activity/hub/joinHub';
import { MainActIconTitle } from '#game/activity/MainActIconTitle';
import { PB_SCRaLuckCourtesyInfo } from '#proto';
import { LuckyGift_OP_TYPE } from './LuckyGift_OP_TYPE';
import { LuckyGiftData } from './LuckyGiftData';

export class LuckyGiftCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaLuckCourtesyInfo, this.recvLuckCourtesyInfo)];
  }

  protected override initCtrl(): void {
    const { View } = Mod.LuckyGift;
    const data = LuckyGiftData.Inst();
    const { ResultData } = data;
    joinHub(this.handleCollector, View, {
      type: ACTIVITY_TYPE.LuckyGift,
      record: ResultData,
      isOpen: () => data.IsLuckyGiftShow(),
      // Sends the INFO request with the default index 0, since it concerns no single pack.
      ask: () => this.SendReq(LuckyGift_OP_TYPE.INFO),
    });
    ActivityRandData.Inst().RegisterCountDown(View, () => data.ActTimeShow());
    // Tied to the same ResultData as the hub entry, because icon and title come from the first
    // pack and change when that pack does.
    MainActIconTitle.set(View, { origin: ResultData, show: () => data.ActIconTitleShow() });
  }

  private recvLuckCourtesyInfo(message: PB_SCRaLuckCourtesyInfo): void {
    LuckyGiftData.Inst().SetInfo(message);
  }

  /**
   * For a purchase the index is the pack's place in the server's full list, which is the pack's
   * id, and not its place among the packs on show.
   */
  SendReq(operation: LuckyGift_OP_TYPE, index = 0): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.LuckyGift, operation, index);
  }
}
