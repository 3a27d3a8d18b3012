/*
 * Links the spirits' data with the server, the red dots, the bag and the hub. The server's message
 * goes into LingShiData as it is, and that class's FlushData is what the dots, the hub and the
 * windows follow. Requests only send: the data changes when the server answers, not when the
 * player asks. The rewards of a draw take a path of their own, through a notice of the bag.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { BagData } from '#game/bag/BagData';
import { BagNoticeFun } from '#game/bag/BagNoticeFun';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { hubSources } from '#game/main/hubSources';
import { RoleData } from '#game/role/RoleData';
import { PB_CSLingShiReq, PB_SCLingShiInfo } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { ReqType } from './LingShiConfig';
import { LingShiData } from './LingShiData';
import { GetLingShiAllRed, GetLingShiDrawRed, GetLingShiWearRedPoint } from './redDots';

export class LingShiCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCLingShiInfo, this.OnLingShiInfo)];
  }

  protected override initCtrl(): void {
    const data = LingShiData.Inst();
    const { FlushData } = data;
    const dots = (isDue: () => boolean) => () => Number(isDue());
    this.handleCollector.Add(
      RemindRegister.Create(Mod.LingShi.View, FlushData, dots(GetLingShiAllRed), 'FlushLingShiInfo'),
    );
    this.handleCollector.Add(
      RemindRegister.Create(Mod.LingShiDraw.View, RoleData.Inst().AdFlush, dots(GetLingShiDrawRed)),
    );
    // Costs are shown beside what the bag holds of them.
    const follow = () => SMDTriggerNotify(FlushData, 'FlushLingShiInfo');
    this.handleCollector.Add(SMDHandle.Create(BagData.Inst().BagItemData, follow, 'OtherChange'));
    // The rewards are stored before the window opens, because its OpenCallBack reads them. A
    // window that is open already needs no second opening: it watches LingShiDrawRewards and
    // starts over with the new list.
    BagNoticeFun.set(GET_TYPE.PUT_REASON_LINGSHI_DRAW, ({ itemList }) => {
      data.SetDrawRewards(itemList);
      if (!ViewManager.Inst().IsOpen('LingShiDrawResultView'))
        ViewManager.Inst().OpenView('LingShiDrawResultView');
    });
    // An empty slot has the id 0, one that the server has not told of has -1: while only [7, 0] is
    // known, the ids are 7, 0 and -1.
    hubSources.spirits = {
      get: () => ({
        worn: data.GetLingShiWearList().map((id, slot) => ({ slot, id })),
        dots: Number(GetLingShiWearRedPoint()),
      }),
      record: FlushData,
    };
  }

  private OnLingShiInfo(message: PB_SCLingShiInfo): void {
    LingShiData.Inst().SetLingShiInfo(message);
  }

  /**
   * What `param` holds depends on the operation: an id, an id and a slot, a slot alone, or a
   * count. ReqType is numbered apart from SendType: level_up is 0 here and 1 in an answer.
   */
  SendLingShiReq(opType: ReqType, param: number[] = []): void {
    const message = this.GetProtocol(PB_CSLingShiReq);
    message.opType = opType;
    message.param = param;
    this.SendToServer(message);
  }

  SendLingShiReqLevelUp(id: number): void {
    this.SendLingShiReq(ReqType.level_up, [id]);
  }

  SendLingShiReqStarUp(id: number): void {
    this.SendLingShiReq(ReqType.star_up, [id]);
  }

  SendLingShiReqSkillUp(id: number): void {
    this.SendLingShiReq(ReqType.skill_up, [id]);
  }

  /** Also over a spirit that is worn there. */
  SendLingShiReqWearing(id: number, slot: number): void {
    this.SendLingShiReq(ReqType.wearing, [id, slot]);
  }

  SendLingShiReqTakeOff(slot: number): void {
    this.SendLingShiReq(ReqType.take_off, [slot]);
  }

  /** 1 or 10 draws. */
  SendLingShiReqDraw(count: number): void {
    this.SendLingShiReq(ReqType.draw, [count]);
  }
}
