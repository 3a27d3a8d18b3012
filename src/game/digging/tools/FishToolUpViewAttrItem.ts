import { Language } from '#config/Language';
import { COLORS } from '#framework/enums/COLORS';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** What a tool adds by its level or its grade. */
export interface ToolAttr {
  item_type: number;
  /** In hundredths of a percent. */
  item_att_num: number;
}

/** An attribute as it is (index 1) or as it will be (index 2); "max" when nothing follows. */
export type ToolAttrRow =
  { index: 1 | 2; data: ToolAttr; type?: undefined } | { index: 2; data: 'max'; type: number };

const outlineWidth = 2;

export class FishToolUpViewAttrItem extends BaseItem<ToolAttrRow> {
  override viewNode = { AttrName: child<UIText>(), AttrVal: child<UIText>() };
  private usual: Pick<UIText, 'color' | 'outline'> | undefined;

  override SetData(row: ToolAttrRow): void {
    super.SetData(row);
    const { AttrName, AttrVal } = this.viewNode;
    this.usual ??= { color: AttrVal.color, outline: AttrVal.outline };
    Object.assign(AttrVal, this.usual);
    const { ItemTypeName } = Language.Fish;
    if (row.data === 'max') {
      UH.SetText(AttrName, ItemTypeName[row.type]);
      UH.SetText(AttrVal, Language.Fish.FishToolUp.MaxLevel, COLORS.Red5);
      return;
    }
    UH.SetText(AttrName, ItemTypeName[row.data.item_type]);
    UH.SetText(AttrVal, `${row.data.item_att_num / 100}%`);
    if (row.index === 1) return;
    AttrVal.color = COLORS.Green4;
    AttrVal.outline = { color: COLORS.Green2, width: outlineWidth };
  }
}
