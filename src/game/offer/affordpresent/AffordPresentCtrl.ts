/*
 * Puts the server's info message into AffordPresentData, joins the activity to the hub with its
 * red count, and sends the claim of a day's gift.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaChaoZhiXianLiInfo } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { AffordPresentData } from './AffordPresentData';

/**
 * The operation that goes ahead of the gift's seq in the request.
 */
const claim = 1;

export class AffordPresentCtrl extends BaseCtrl {
  protected override MsgCfg() {
    const data = AffordPresentData.Inst();
    return [receive(PB_SCRaChaoZhiXianLiInfo, (message) => data.SetAffordPresentInfo(message))];
  }

  protected override initCtrl(): void {
    const data = AffordPresentData.Inst();
    joinHub(this.handleCollector, Mod.MoreServer.AffordPresent, {
      type: ACTIVITY_TYPE.ChaoZhiXianLi,
      record: data.ResultData,
      red: () => data.GetRedNum(),
    });
  }

  /** Claims a day's gift. */
  SendAffordPresentReq(seq: number): void {
    const data = AffordPresentData.Inst();
    // The key contains the seq, which keeps the claims of different days apart. The claim counts
    // as done when the entry with this seq has its got_flag, that is, a received amount above 0.
    askOnce(
      `afford present ${seq}`,
      data.ResultData,
      () => data.GetPresentDetail().some(({ row, got_flag }) => row.seq === seq && got_flag),
      () => ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.ChaoZhiXianLi, claim, seq),
    );
  }
}
