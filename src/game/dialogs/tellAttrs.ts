import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';
import { PublicPopupCtrl } from './PublicPopupCtrl';

/** Floats a text for each attribute that the role gains, or loses. */
export function tellAttrs(attrs: readonly AttrAmount[], isGain: boolean): void {
  for (const { type, add } of attrs) {
    const text = `${AttrListName[type]} ${isGain ? '+' : '-'}${AttrHelper.Percent(type, add)}`;
    PublicPopupCtrl.Inst().CenterAttr(text, Number(isGain));
  }
}
