/*
 * Turns a pack's price, currency and stock into the look of its buy button. Being sold out is
 * settled first and overrides the rest; otherwise the pack is free, costs real money (currency 0)
 * or costs an item.
 */
import { Language } from '#config/Language';
import { Item } from '#game/bag/Item';
import { RechargeData } from '#game/orders/RechargeData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import { isSoldOut, type Pack } from './Pack';

/** Shows on a pack's button what a tap costs, or that there is nothing left to buy. */
export function showPrice(button: CommonButtonBuy, pack: Pack): void {
  const { offer, price, currency, advert } = pack;
  const { Free, YiLingQu, YiGouMai } = Language.ActCommon;
  const isDone = isSoldOut(pack);
  button.greyed = isDone;
  button.ShowRedPoint(price === 0 && !isDone);
  // Real money has no item count to compare. With a price of 50, holding 30 marks the button and
  // holding 50 does not.
  button.MarkLack(!isDone && currency !== 0 && Item.GetNum(currency) < price);
  if (isDone) {
    button.SetIcon(false);
    button.SetTitle(offer.soldOutTitle ?? (price === 0 ? YiLingQu : YiGouMai));
  } else if (price === 0) {
    button.SetIcon(advert !== undefined, 'GuangGaoTuBiao');
    button.SetTitle(Free);
  } else if (currency === 0) {
    button.SetIcon(true, 'RenMinBiZhongLv', 'CommonButton');
    button.SetTitle(String(RechargeData.GoldToMoney(price)));
  } else {
    button.SetIcon(true, `Item${currency}`);
    button.SetTitle(String(price));
  }
}
