import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { askOnce } from '#ui/popups/askOnce';

/** Sends a request that uses up gems, unless the one before is still unanswered. */
export function askGems(itemId: number, send: () => void): void {
  const before = Item.GetNum(itemId);
  askOnce('gems', BagData.Inst().BagItemData, () => Item.GetNum(itemId) !== before, send);
}
