import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';

/** An attribute's name and value. */
export function attrText({ type, add }: AttrAmount): string {
  return `${AttrListName[type]}：${AttrHelper.Percent(type, add)}`;
}
