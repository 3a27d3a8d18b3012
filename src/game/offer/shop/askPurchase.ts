import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { askChange } from '#ui/popups/askOnce';

/**
 * Buys goods of a shop unless their last purchase is unanswered. Limited goods are known to be bought by the shop's
 * record of them, all others only by what is left of the currency.
 */
export function askPurchase(
  name: string,
  currency: number,
  limited: { record: object; bought: () => unknown } | undefined,
  send: () => void,
): void {
  if (limited !== undefined) askChange(name, limited.record, limited.bought, send);
  else askChange(name, BagData.Inst().BagItemData, () => Item.GetNum(currency), send);
}
