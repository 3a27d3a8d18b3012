/*
 * Connects the welfare coin event to the server, the hub and the bag. Incoming messages are
 * written to FuLiBiData, whose records drive the red dot. Prizes arrive separately as bag notices
 * and are stored there too, until they can be shown. Outgoing requests share SendActInfo, except
 * for red packets, which are bought through an order.
 */
import { Language } from '#config/Language';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { BagNoticeFun } from '#game/bag/BagNoticeFun';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { BoxData } from '#game/box/BoxData';
import { buyOffer } from '#game/orders/buyOffer';
import { PB_SCRaFiLiBi, PB_SCRaFiLiBiDraw } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityCtrl } from '../ActivityCtrl';
import { ActivityRandData } from '../ActivityRandData';
import { joinHub } from '../hub/joinHub';
import { FuLiBiData } from './FuLiBiData';
import { FuLiBiHongBaoEffectView } from './FuLiBiHongBaoEffectView';
import { showWheelPrize } from './keptRewards';
import { REQ_TYPE } from './REQ_TYPE';

/** Coins lie in the third box at the latest. */
const boxesBeforeCoins = 3;

export class FuLiBiCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaFiLiBi, this.onFuLiBiInfo), receive(PB_SCRaFiLiBiDraw, this.onFuLiBiDraw)];
  }

  protected override initCtrl(): void {
    const data = FuLiBiData.Inst();
    const boxes = BoxData.Inst();
    const { View } = Mod.FuLiBi;
    // Missing box data counts as 0 opened boxes, so the condition fails until it arrives: 2 boxes
    // are too few, 3 are enough.
    const hasCoins = () => (boxes.GetBoxInfo()?.openNum ?? 0) >= boxesBeforeCoins;
    const red = () => data.GetRemindNum();
    const ask = () => this.SendGetInfo();
    ActivityRandData.Inst().Register(View, hasCoins, boxes.GetboxResultData());
    joinHub(this.handleCollector, View, { type: ACTIVITY_TYPE.FuLiBi, record: data.ActInfo, red, ask });
    // Tickets for the wheel lie in the bag.
    this.handleCollector.Add(RemindRegister.Create(View, BagData.Inst().BagItemData, red, 'OtherChange'));
    BagNoticeFun.set(GET_TYPE.PUT_REASON_FU_LI_BI_ZHUAN_PAN, (notice) => {
      // Stored in either case; while the wheel turns, the notice just stays in the data and
      // nothing is shown from here.
      data.SetRewardInfo(notice);
      // It comes late, or nobody looks at the wheel.
      if (!data.isTurning) showWheelPrize();
    });
    BagNoticeFun.set(GET_TYPE.PUR_REASON_FU_LI_BI_HONG_BAO, (notice) => {
      // The view is opened without arguments, so the reward has to be in the data beforehand.
      data.SetHongBaoReward(notice);
      ViewManager.Inst().OpenView(FuLiBiHongBaoEffectView);
    });
  }

  private onFuLiBiInfo(message: PB_SCRaFiLiBi): void {
    FuLiBiData.Inst().SetActInfo(message);
  }

  /**
   * Decides how the prize notice will be treated: with the wheel's view open, `isTurning` holds
   * the prize back; with it closed, the notice shows the prize as soon as it comes. A reward
   * window that is still open is closed as the new result arrives.
   */
  private onFuLiBiDraw(message: PB_SCRaFiLiBiDraw): void {
    const data = FuLiBiData.Inst();
    data.OnFuLiBiDrawRet(message);
    data.isTurning = ViewManager.Inst().IsOpened('FuLiBiZhuanPanView');
    ViewManager.Inst().CloseView('CommonRewardView');
  }

  /**
   * `param1` stays 0 for operations that need no detail; otherwise it carries a task's type or a
   * shop index.
   */
  SendActInfo(operation: REQ_TYPE, param1 = 0): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.FuLiBi, operation, param1);
  }

  SendGetInfo(): void {
    this.SendActInfo(REQ_TYPE.INFO);
  }

  SendCommitTask(type: number): void {
    this.SendActInfo(REQ_TYPE.COMMIT_TASK, type);
  }

  SendDraw(): void {
    this.SendActInfo(REQ_TYPE.DRAW);
  }

  SendBuyItem(index: number): void {
    this.SendActInfo(REQ_TYPE.BUY, index);
  }

  /**
   * Goes through buyOffer with a price and an order name, as this is a purchase and not a plain
   * activity request; the reward group tells which packet is meant.
   */
  SendBuyHongBao(rewardGroup: number, price: number): void {
    buyOffer(ACTIVITY_TYPE.FuLiBi, price, Language.FuLiBi.OrderName, rewardGroup);
  }
}
