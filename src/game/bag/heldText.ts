import type { ItemAmount } from '#config/tables/cells';
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';
import { Item } from './Item';

/** "held/needed" for rich text: what is held stands in green, or in red while it is too little. */
export function heldText({ item_id, num }: ItemAmount): string {
  const held = Item.GetNum(item_id);
  return `${ColorStr(held, held >= num ? COLORSTR.Green3 : COLORSTR.Red1)}/${num}`;
}
