import { Language } from '#config/Language';
import { CommonId } from '#framework/enums/CommonId';
import { Format } from '#framework/helpers/Format';
import { Singleton } from '#framework/Singleton';
import { gameClock } from '#framework/time/gameClock';
import { FuLiBiData } from '#game/activity/coins/FuLiBiData';
import { FuLiBiOrderView } from '#game/activity/coins/FuLiBiOrderView';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { WanNengKaView } from '#game/dialogs/WanNengKaView';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { LoginData } from '#game/login/LoginData';
import type { BaseView } from '#ui/BaseView';
import { askOnce, isUnanswered } from '#ui/popups/askOnce';
import { ViewManager } from '#ui/ViewManager';
import type { Order_Data } from './Order_Data';
import { RechargeCtrl } from './RechargeCtrl';

/** Seconds in which the same purchase is not paid again. */
const repeatPause = 10;

/** Finds the way in which an order is paid: with items that stand for money, or with money. */
export class OrderCtrl extends Singleton {
  /** Until when a purchase may not be paid again, by its point. */
  private readonly pauses = new Map<string, number>();

  /**
   * Nothing comes back: the server tells the buyer's features what has changed. Until then the same purchase is not
   * paid with items again.
   */
  static generateOrder(order: Order_Data): void {
    if (isUnanswered(paymentOf(order))) return;
    const cost_num = Math.ceil(order.moneyAmount);
    const pay = once((itemId?: number) => {
      if (itemId === undefined) OrderCtrl.Inst().payMoney(order);
      else payItems(order, cost_num, itemId);
    });
    const coins = FuLiBiData.Inst();
    if (Item.GetNum(CommonId.WanNengKa) >= cost_num) {
      ask(WanNengKaView, { cost_num, call_Func: () => pay(CommonId.WanNengKa) });
    } else if (coins.ValidUse(order.type)) {
      const item_id = coins.CoinItemId;
      ask(FuLiBiOrderView, { cost_num, item_id, sure: () => pay(item_id), cancel: () => pay() });
    } else {
      pay();
    }
  }

  private payMoney(order: Order_Data): void {
    if (!LoginData.GetUrlParm()?.param_list.switch_list?.open_chongzhi) {
      PublicPopupCtrl.Inst().Center(Language.Recharge.noOpen);
    } else if (this.CheckOrder(order)) {
      ChannelAgent.Inst().Mai(order);
    }
  }

  /** False, with a word to the player, while the same purchase is under way. */
  CheckOrder({ type, param1, param2 }: Order_Data): boolean {
    const point = [type, param1, param2].join('-');
    const now = gameClock.server;
    const end = this.pauses.get(point) ?? 0;
    if (end < now) {
      this.pauses.set(point, now + repeatPause);
      return true;
    }
    PublicPopupCtrl.Inst().Center(Format(Language.Common.OrderExe, Math.floor(end - now)));
    return false;
  }
}

/** A double tap asks one question; another offer's question takes the place of the one that was not answered. */
function ask<Param>(view: new () => BaseView<Param>, param: Param): void {
  if (ViewManager.Inst().getView(view)?.isFilled !== false) ViewManager.Inst().OpenView(view, param);
}

/** What a payment with items is asked by. */
const paymentOf = ({ point }: Order_Data): string => `order ${point}`;

/** How many items the unanswered payments take. */
const owed = new Map<number, number>();

/** Each item stands for one unit of money. */
function payItems(order: Order_Data, num: number, itemId: number): void {
  const { currencyAmount, type, param1, param2 } = order;
  const owe = (more: number) => owed.set(itemId, (owed.get(itemId) ?? 0) + more);
  const left = Item.GetNum(itemId) - (owed.get(itemId) ?? 0) - num;
  // The answer to another payment takes its own items only.
  const isPaid = () => Item.GetNum(itemId) <= left;
  const pay = () => {
    owe(num);
    RechargeCtrl.Inst().SendBuyByItem(num, num, currencyAmount, type, param1, param2, itemId);
  };
  askOnce(paymentOf(order), BagData.Inst().BagItemData, isPaid, pay, () => owe(-num));
}

/** However often the player taps, an order is paid in one way and once. */
function once<Values extends unknown[]>(pay: (...values: Values) => void): (...values: Values) => void {
  let isDone = false;
  return (...values) => {
    if (isDone) return;
    isDone = true;
    pay(...values);
  };
}
