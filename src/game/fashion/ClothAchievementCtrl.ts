/*
 * Carries the messages of the skin ladder: an incoming one goes whole into ClothAchievementData,
 * which tells its watchers, and outgoing ones carry a type with one parameter.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { PB_CSClothAchievementReq, PB_SCClothAchievementInfo } from '#proto';
import { ClothAchievementConfig } from './ClothAchievementConfig';
import { ClothAchievementData } from './ClothAchievementData';

export class ClothAchievementCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCClothAchievementInfo, this.OnClothAchievementInfo)];
  }

  private OnClothAchievementInfo(message: PB_SCClothAchievementInfo): void {
    ClothAchievementData.Inst().SetClothAchievementInfo(message);
  }

  SendClothAchievementReq(type: number, p1 = 0): void {
    const message = this.GetProtocol(PB_CSClothAchievementReq);
    message.type = type;
    message.p1 = p1;
    this.SendToServer(message);
  }

  /**
   * Changes nothing locally: the row counts as active once an info message brings an `activeSeq`
   * of at least `seq`.
   */
  SendClothAchievementReqActive(seq: number): void {
    this.SendClothAchievementReq(ClothAchievementConfig.ReqType.active, seq);
  }
}
