import { Language } from '#config/Language';
import type { OrbTaskRow } from '#config/tables/collections';
import { COLORSTR } from '#framework/enums/COLORS';
import { QualityColorOLStr, QualityColorStr } from '#framework/enums/QualityColor';
import { ColorStr, RichTextOutLine } from '#framework/helpers/richText';
import { Item } from '#game/bag/Item';

const outlineWidth = 2;

/** What an order asks for: a kind of find, or one item. */
export function orderSubject({ param_0 }: OrbTaskRow): string {
  return Language.Fish.BoxTypeShows[param_0] ?? Item.GetName(param_0);
}

/** The same in the colours of the order's quality. */
export function orderName(order: OrbTaskRow): string {
  const name = ColorStr(orderSubject(order), QualityColorStr[order.color] ?? COLORSTR.White);
  return RichTextOutLine(name, QualityColorOLStr[order.color] ?? COLORSTR.White, outlineWidth);
}
