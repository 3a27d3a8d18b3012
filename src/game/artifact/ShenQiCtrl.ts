/*
 * Connects the artifact store with the server, the bag and the red dots. Server messages go
 * straight into ShenQiData, and views follow the store rather than this class. The send methods
 * change nothing locally: a new level or worn artifact shows up when the server's message arrives.
 * All of them go through SendShenQiReq, which fills the one request message.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { openFeature } from '#game/unlocks/openFeature';
import {
  PB_CSShenQiReq,
  PB_SCShenQiDrawInfo,
  PB_SCShenQiListInfo,
  PB_SCShenQiOneInfo,
  PB_SCShenQiOtherInfo,
  PB_SCShenQiRecordInfo,
} from '#proto';
import { GetShenQiRollRedNum, GetShenQiWearRedNum } from './artifacts';
import { ReqType } from './ShenQiConfig';
import { ShenQiData } from './ShenQiData';

export class ShenQiCtrl extends BaseCtrl {
  protected override MsgCfg() {
    // The handlers are passed without binding and reach the store through ShenQiData.Inst(), so
    // they don't depend on `this`.
    return [
      receive(PB_SCShenQiListInfo, this.OnShenQiListInfo),
      receive(PB_SCShenQiOneInfo, this.OnShenQiOneInfo),
      receive(PB_SCShenQiOtherInfo, this.OnShenQiOtherInfo),
      receive(PB_SCShenQiDrawInfo, this.OnShenQiDrawInfo),
      receive(PB_SCShenQiRecordInfo, this.OnShenQiRecordInfo),
    ];
  }

  protected override ModCfg() {
    // Decided at each opening, not at registration: with nothing worn, wearingId is below 0 and
    // the full view opens directly. Id 0 is a real artifact, so the test must not be for a falsy
    // id.
    const open = () => openFeature(ShenQiData.Inst().wearingId < 0 ? 'ShenQiView' : 'ShenQiEnterView');
    return [{ modKey: Mod.ShenQi.Main, open }];
  }

  protected override initCtrl(): void {
    const { handleCollector } = this;
    const data = ShenQiData.Inst();
    const onBagChange = () => data.onBagChange();
    handleCollector.Add(RemindRegister.Create(Mod.ShenQi.Main, data.ResultData, GetShenQiWearRedNum));
    handleCollector.Add(RemindRegister.Create(Mod.ShenQi.Roll, data.ResultData, GetShenQiRollRedNum));
    // Red dots hang on ResultData, which a bag change alone doesn't touch; onBagChange notifies
    // there so that they are counted again.
    handleCollector.Add(SMDHandle.Create(BagData.Inst().BagItemData, onBagChange, 'OtherChange'));
  }

  private OnShenQiListInfo(message: PB_SCShenQiListInfo): void {
    ShenQiData.Inst().SetShenQiListInfo(message);
  }

  private OnShenQiOneInfo(message: PB_SCShenQiOneInfo): void {
    ShenQiData.Inst().SetShenQiOneInfo(message);
  }

  private OnShenQiOtherInfo(message: PB_SCShenQiOtherInfo): void {
    ShenQiData.Inst().SetShenQiOtherInfo(message);
  }

  private OnShenQiDrawInfo(message: PB_SCShenQiDrawInfo): void {
    ShenQiData.Inst().SetShenQiDrawInfo(message);
  }

  private OnShenQiRecordInfo(message: PB_SCShenQiRecordInfo): void {
    ShenQiData.Inst().SetShenQiRecordInfo(message);
  }

  SendShenQiReqRecordInfo(): void {
    this.SendShenQiReq(ReqType.record_info);
  }

  /** With `useChips` universal shards make up for missing ones. */
  SendShenQiReqLevelUp(id: number, useChips: boolean): void {
    // The flag travels as a number in param2: true becomes 1, false becomes 0.
    this.SendShenQiReq(ReqType.level_up, id, Number(useChips));
  }

  SendShenQiReqWearing(id: number): void {
    this.SendShenQiReq(ReqType.wearing, id);
  }

  SendShenQiReqDraw(): void {
    this.SendShenQiReq(ReqType.draw);
  }

  /**
   * Parameters a request doesn't use go out as 0; wearing artifact 5, for example, sends type 2
   * with 5 and 0.
   */
  private SendShenQiReq(type: ReqType, param1 = 0, param2 = 0): void {
    const message = this.GetProtocol(PB_CSShenQiReq);
    message.reqType = type;
    message.param1 = param1;
    message.param2 = param2;
    this.SendToServer(message);
  }
}
