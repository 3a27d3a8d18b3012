import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import { BATTLE_ATTR, IsPercent } from '#framework/enums/BATTLE_ATTR';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

export interface AttrRow {
  attrType: BATTLE_ATTR;
  attrValue: number;
}

/** An attribute of the role and its value. */
export class MainAttrItem1 extends BaseItem<AttrRow> {
  override viewNode = { AttrName: child<UIText>(), AttrVal: child<UIText>() };

  override SetData(row: AttrRow): void {
    super.SetData(row);
    UH.SetText(this.viewNode.AttrName, AttrListName[row.attrType]);
    this.showValue(row.attrValue);
  }

  protected showValue(value: number): void {
    UH.SetText(this.viewNode.AttrVal, AttrHelper.Percent(this._data!.attrType, value));
  }
}

const rowWidths = { attack: 183, immunity: 203 };

/** A combat attribute: percentages are shown in whole ones, rounded up. */
export class MainAttrItem2 extends MainAttrItem1 {
  override SetData({ attrType, attrValue }: AttrRow): void {
    super.SetData({
      attrType,
      attrValue: IsPercent.has(attrType) ? Math.ceil(attrValue / 100) * 100 : attrValue,
    });
    UH.SetText(this.viewNode.AttrName, `${AttrListName[attrType]}:`);
    this.width = attrType < BATTLE_ATTR.VAMPIRIC_IMMUNITY ? rowWidths.attack : rowWidths.immunity;
  }
}

/** The steps in which a changed value is counted to. */
const steps = 7;

/** A base attribute. After a piece was put on it counts from its former value to the new one. */
export class MainAttrItem3 extends MainAttrItem1 {
  override viewNode = {
    AttrName: child<UIText>(),
    AttrVal: child<UIText>(),
    ArrowShow: child<UILoader>(),
  };
  PreValue = 0;

  override SetData(row: AttrRow): void {
    this.PreValue = this._data?.attrValue ?? 0;
    super.SetData(row);
    const { AttrName, ArrowShow } = this.viewNode;
    ArrowShow.visible = false;
    UH.SetText(AttrName, `${AttrListName[row.attrType]}:`);
    UH.SpriteName(ArrowShow, 'CommonAtlas', row.attrValue > this.PreValue ? 'JianTouLv' : 'JianTouHong2');
  }

  /** By how much the value changes with each step. */
  get PerValue(): number {
    return Math.floor((this._data!.attrValue - this.PreValue) / steps);
  }

  /** Shows a step of the way to the new value, or its end. */
  EffectShow(isShown: boolean, step: number, isEnd = false): void {
    const { attrValue } = this._data!;
    this.viewNode.ArrowShow.visible = isShown && attrValue !== this.PreValue;
    this.showValue(isShown && !isEnd ? this.PreValue + step * this.PerValue : attrValue);
  }
}
