import { AttrHelper } from '#config/helpers/AttrHelper';
import { addedByShare } from '#config/helpers/fieldBonus';
import { AttrListDesc, AttrListName } from '#config/names/AttrNames';
import { IsPercent } from '#framework/enums/BATTLE_ATTR';
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** An attribute and its value. */
export interface AttrRow {
  readonly type: number;
  readonly add: number;
  /** What the worn spirit adds, by attribute, in parts of ten thousand. */
  readonly lingshi_attrs?: ReadonlyMap<number, number> | undefined;
}

/** The value, with what a spirit adds or takes behind it. */
export function attrValueText({ type, add, lingshi_attrs }: AttrRow): string {
  const value = String(AttrHelper.Percent(type, add));
  const bonus = lingshi_attrs?.get(type) ?? 0;
  if (bonus === 0) return value;
  const amount = addedByShare(add, bonus);
  const text = IsPercent.has(type) ? AttrHelper.Percent(type, amount) : amount;
  return `${value} ${bonus > 0 ? ColorStr(`+${text}`, COLORSTR.Green1) : ColorStr(text, COLORSTR.Red1)}`;
}

/** A base attribute's row. */
export class AttrItemCell extends BaseItem<AttrRow> {
  override viewNode: { TxtName: UIText; TxtNum: UIText } = {
    TxtName: child<UIText>(),
    TxtNum: child<UIText>(),
  };

  override SetData(attr: AttrRow): void {
    super.SetData(attr);
    UH.SetText(this.viewNode.TxtName, `${AttrListName[attr.type]}:`);
    UH.SetText(this.viewNode.TxtNum, attrValueText(attr));
  }
}

/** The row of any other attribute, which says what it does. */
export class AttrAddItemCell extends AttrItemCell {
  override viewNode = { TxtName: child<UIText>(), TxtNum: child<UIText>(), TxtDesc: child<UIText>() };

  override SetData(attr: AttrRow): void {
    super.SetData(attr);
    UH.SetText(this.viewNode.TxtDesc, AttrListDesc[attr.type]);
  }
}

/** The line above the attributes of a kind. Without a text it keeps the caption of the package. */
export class AttrTitleCell extends BaseItem<string | null> {
  override viewNode = { caption: child<UIText>() };

  override SetData(text: string | null): void {
    super.SetData(text);
    if (text) UH.SetText(this.viewNode.caption, text);
  }
}
