import { Item } from '#game/bag/Item';
import { expItems } from './petConfig';

/** How much of the first food in the bag gives the experience, or all of it. Nothing when none is needed or held. */
export function levelFood(exp: number): { slot: number; num: number } | undefined {
  const foods = expItems();
  const slot = foods.findIndex(({ item_id }) => Item.GetNum(item_id) > 0);
  const food = foods[slot];
  if (food === undefined || exp <= 0) return undefined;
  return { slot, num: Math.min(Item.GetNum(food.item_id), Math.ceil(exp / food.exp)) };
}
