import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { askOnce } from '#ui/popups/askOnce';

/** Sends a request that uses up gems, some of these at least, unless one for any of them is still unanswered. */
export function askGems(itemIds: readonly number[], send: () => void): boolean {
  const before = itemIds.map((id) => Item.GetNum(id));
  const isAnswered = () => itemIds.some((id, index) => Item.GetNum(id) < before[index]!);
  // The last one is for a list without gems.
  const names = [...itemIds.map((id) => `gem ${id}`), `gems ${itemIds}`];
  return askOnce(names, BagData.Inst().BagItemData, isAnswered, send);
}
