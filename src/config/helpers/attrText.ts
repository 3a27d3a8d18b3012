import { AttrListName } from '../names/AttrNames';
import type { AttrAmount } from '../tables/cells';
import { AttrHelper } from './AttrHelper';

/** An attribute's name and value. */
export function attrText({ type, add }: AttrAmount): string {
  return `${AttrListName[type]}：${AttrHelper.Percent(type, add)}`;
}
