/*
 * Passes the server's word on the day gifts to ShouChongDingZhiData and sends the requests for
 * them. The hub gets callbacks for whether the page is open and for its red dot, and one that asks
 * for the info.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaCustomizedGift } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { GiftState, SHOUCHONGDINGZHI_REQ_TYPE } from './SHOUCHONGDINGZHI_REQ_TYPE';
import { ShouChongDingZhiData } from './ShouChongDingZhiData';

export class ShouChongDingZhiCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaCustomizedGift, this.recvSCDingZhiInfo)];
  }

  protected override initCtrl(): void {
    const data = ShouChongDingZhiData.Inst();
    joinHub(this.handleCollector, Mod.LeiChong.ShouChongDingZhi, {
      type: ACTIVITY_TYPE.ShouChongDingZhi,
      record: data.ResultData,
      isOpen: () => data.IsDingZhiActShow(),
      red: () => data.AllRed(),
      ask: () => this.SendReq(SHOUCHONGDINGZHI_REQ_TYPE.INFO),
    });
  }

  private recvSCDingZhiInfo(message: PB_SCRaCustomizedGift): void {
    ShouChongDingZhiData.Inst().SetResultInfo(message);
  }

  /**
   * The seq matters for fetching a gift; a request for the info goes out with 0.
   */
  SendReq(operation: SHOUCHONGDINGZHI_REQ_TYPE, seq = 0): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.ShouChongDingZhi, operation, seq);
  }

  /** Claims the gift of a day. */
  SendFetch(seq: number): void {
    // The state is looked up on each call, so the check turns true once a message marks the gift
    // Claimed. It is also true for a seq without a flag, and before the first info.
    const data = ShouChongDingZhiData.Inst();
    askOnce(
      `day gift ${seq}`,
      data.ResultData,
      () => data.GetState(seq) === GiftState.Claimed,
      () => this.SendReq(SHOUCHONGDINGZHI_REQ_TYPE.FETCH_GIFT, seq),
    );
  }
}
