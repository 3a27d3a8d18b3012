/*
 * Connects the task days with the server and the recharge hub. Progress messages go straight into
 * ContinuePresentData, whose open and red rules the hub asks for through callbacks. Claims leave
 * through askOnce, which gets a check against that same data.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaLianChongZengLiInfo } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { ContinuePresentData } from './ContinuePresentData';

const claim = 1;

export class ContinuePresentCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaLianChongZengLiInfo, this.onSCRaLianChongZengLiInfo)];
  }

  protected override initCtrl(): void {
    const data = ContinuePresentData.Inst();
    joinHub(this.handleCollector, Mod.LeiChong.LianChongZengLi, {
      type: ACTIVITY_TYPE.LianChongZengLi,
      record: data.ResultData,
      isOpen: () => data.GetIsOpen(),
      red: () => data.GetRedNum(),
    });
  }

  private onSCRaLianChongZengLiInfo(message: PB_SCRaLianChongZengLiInfo): void {
    ContinuePresentData.Inst().SetContinuePresentInfo(message);
  }

  /** Claims the reward of a task day. */
  SendClaim(day: number): void {
    // The check builds GetGiftList() anew on each call, because a message replaces the info behind
    // the list. A day without a row at the player's level is not found and so doesn't count as
    // claimed.
    const data = ContinuePresentData.Inst();
    askOnce(
      `task day ${day}`,
      data.ResultData,
      () => data.GetGiftList().some(({ row, done }) => row.day === day && done),
      () => ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.LianChongZengLi, claim, day),
    );
  }
}
