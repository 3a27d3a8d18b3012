import type { ItemAmount } from '#config/tables/cells';
import { COLORS, COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';
import type { UIText } from '#platform/ui/UIText';
import { UH } from '#ui/UH';
import { Item } from './Item';

/** "held/needed" for rich text: what is held has one colour when it suffices, another while it is too little. */
export function heldText(
  { item_id, num }: ItemAmount,
  enough: string = COLORSTR.Green3,
  short: string = COLORSTR.Red1,
): string {
  const held = Item.GetNum(item_id);
  return `${ColorStr(held, held >= num ? enough : short)}/${num}`;
}

/** Writes "held/needed" in green, or in red while it is too little, and answers whether it suffices. */
export function showHeld(text: UIText, { item_id, num }: ItemAmount): boolean {
  const { Green1, Green2, Red1, Red2 } = COLORS;
  const held = Item.GetNum(item_id);
  const isEnough = held >= num;
  UH.SetText(text, `${held}/${num}`, isEnough ? Green1 : Red1);
  text.outline = { color: isEnough ? Green2 : Red2, width: 2 };
  return isEnough;
}
