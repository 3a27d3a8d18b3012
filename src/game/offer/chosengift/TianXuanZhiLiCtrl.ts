/*
 * Connects the packs opened for a few hours to the server and to the recharge hub. Messages go to
 * TianXuanZhiLiData, and the hub gets functions that read the same data for visibility and red
 * dot, plus one that requests the record.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaTianXuanGift } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { TianXuan_OP_TYPE } from './TianXuan_OP_TYPE';
import { TianXuanZhiLiData } from './TianXuanZhiLiData';

export class TianXuanZhiLiCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaTianXuanGift, (message) => TianXuanZhiLiData.Inst().SetInfo(message))];
  }

  protected override initCtrl(): void {
    const data = TianXuanZhiLiData.Inst();
    joinHub(this.handleCollector, Mod.LeiChong.TianXuanZhiLi, {
      type: data.type,
      record: data.ResultData,
      // Passed as functions because the answers change with the clock and the record.
      isOpen: () => data.IsTianXuanActShow(),
      red: () => data.GetRed(),
      ask: () => this.SendReq(TianXuan_OP_TYPE.INFO),
    });
  }

  private SendReq(operation: TianXuan_OP_TYPE): void {
    ActivityCtrl.Inst().SendAngelReq(TianXuanZhiLiData.Inst().type, operation);
  }

  /**
   * The check compares with true, so a record that has not arrived counts as a gift not yet
   * fetched.
   */
  SendFetchFree(): void {
    const data = TianXuanZhiLiData.Inst();
    askOnce(
      'chosen free gift',
      data.ResultData,
      () => data.ResultData.info?.hasFetchFreeGift === true,
      () => this.SendReq(TianXuan_OP_TYPE.FETCH_FREE_GIFT),
    );
  }
}
