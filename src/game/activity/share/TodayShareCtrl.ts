/*
 * Links the daily share reward to the server, the host and the activity hub. Share asks the host
 * to share the game, onShare records the success in TodayShareData, and SendReq can then fetch the
 * reward; the server's message brings the count of rewards taken.
 */
import { CommonEvent } from '#framework/CommonEvent';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { EventCtrl } from '#framework/EventCtrl';
import { Mod } from '#framework/mod/Mod';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { PB_SCRaDailySharingInfo } from '#proto';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityCtrl } from '../ActivityCtrl';
import { joinHub } from '../hub/joinHub';
import type { TodayShare_OP_TYPE } from './TodayShare_OP_TYPE';
import { TodayShareData } from './TodayShareData';

export class TodayShareCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaDailySharingInfo, (message) => TodayShareData.Inst().OnDailyShareInfo(message))];
  }

  protected override initCtrl(): void {
    const data = TodayShareData.Inst();
    joinHub(this.handleCollector, Mod.ServerActivity.TodayShare, {
      type: ACTIVITY_TYPE.TodayShare,
      record: data.flush_info,
      // Passed as functions, so that the answer is worked out from the data at the time of the
      // call.
      isOpen: () => data.GetIsOpen(),
      red: () => data.GetRedNum(),
    });
    EventCtrl.Inst().on(CommonEvent.PACK_WX_AROUSESHARESUC, this.onShare, this);
  }

  SendReq(operation: TodayShare_OP_TYPE): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.TodayShare, operation);
  }

  /** Lets the player share the game through the channel. */
  Share(): void {
    // The type goes out as text; the host's payload is compared with it in onShare.
    ChannelAgent.Inst().OnMessage(GameToChannel.arouseShare, String(ACTIVITY_TYPE.TodayShare));
  }

  /** The host tells of every share that has succeeded, with what was shared. */
  private onShare(payload: string | number): void {
    // Only marks the share as done, which redraws an open page; the reward waits for the player's
    // next tap.
    if (Number(payload) === ACTIVITY_TYPE.TodayShare) TodayShareData.Inst().flush_info.shared_mark = true;
  }
}
