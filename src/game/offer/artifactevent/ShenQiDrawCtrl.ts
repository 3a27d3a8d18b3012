/*
 * Puts the server's message into ShenQiDrawData, joins the activity to the hub with its red count,
 * and sends claims of task rewards.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaShenqiDuobao } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { SHENQIDRAW_REQ_TYPE } from './SHENQIDRAW_REQ_TYPE';
import { ShenQiDrawData } from './ShenQiDrawData';

export class ShenQiDrawCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaShenqiDuobao, (message) => ShenQiDrawData.Inst().SetInfo(message))];
  }

  protected override initCtrl(): void {
    const data = ShenQiDrawData.Inst();
    joinHub(this.handleCollector, Mod.MoreServer.ShenQiDuoBao, {
      type: data.type,
      record: data.ResultData,
      // Passed as a function, so that the count comes from the data as it is at the call.
      red: () => data.GetRedNum(),
    });
  }

  /** Claims a task's reward. */
  SendFetchTask(seq: number): void {
    const data = ShenQiDrawData.Inst();
    // The seq in the key keeps the claims of different tasks apart; a claim counts as done when
    // the task with this seq has is_got.
    askOnce(
      `artifact task ${seq}`,
      data.ResultData,
      () => data.GetTaskList().some((task) => task.seq === seq && task.is_got),
      () => ActivityCtrl.Inst().SendAngelReq(data.type, SHENQIDRAW_REQ_TYPE.FETCH_TASK_REWARD, seq),
    );
  }
}
