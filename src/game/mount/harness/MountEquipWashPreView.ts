/*
 * Shows between which values each attribute of a piece can be rolled. InitData looks the piece up
 * and asks GetEquipExColorRange for the ranges of its item, one for each config row, and each row
 * of the list writes an attribute's name and its two ends. The ranges come from the config alone,
 * so the piece's present lines and locks make no difference.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import { COLORSTR } from '#framework/enums/COLORS';
import type { ItemColor } from '#framework/enums/ItemColor';
import { QualityColorStr } from '#framework/enums/QualityColor';
import { ColorStr } from '#framework/helpers/richText';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2_2 } from '#ui/frames/CommonBoard2_2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { GetEquipExColorRange, type LineRange } from './harnessLines';
import { GetDetailHarnessInfo } from './harnessPieces';

class MountEquipWashPreviewAttr extends BaseItem<LineRange> {
  override viewNode = { attr_type: child<UIText>(), attr_str: child<UIText>() };

  override SetData(range: LineRange): void {
    super.SetData(range);
    // The ends come from the first and last bands with a rate above 0. If only bands 10:20 and
    // 40:80, the first and the third, have one, the text runs from 10 to 80 although nothing
    // between 20 and 40 is rolled.
    const { type, min, min_color, max, max_color } = range;
    // Each end takes the colour of its own band: in that example 10 has the colour of None and 80
    // that of Blue. A quality without a colour string is written in white.
    const value = (amount: number, color: ItemColor) =>
      ColorStr(AttrHelper.Percent(type, amount), QualityColorStr[color] ?? COLORSTR.White);
    UH.SetText(this.viewNode.attr_type, AttrListName[type]);
    UH.SetText(this.viewNode.attr_str, `${value(min, min_color)}-${value(max, max_color)}`);
  }
}

/** What a piece's lines can become. */
@registView
export class MountEquipWashPreView extends BaseView<{ bag_index: number }> {
  protected override viewRegcfg = {
    UIPackName: 'MountEquipSure',
    ViewName: 'MountEquipWashPreView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'WashPreviewAttr', ExtendsClass: MountEquipWashPreviewAttr }];
  protected override viewNode = { Board: child<CommonBoard2_2>(), attr_list: child<UIList>() };

  override InitData({ bag_index }: { bag_index: number }): void {
    this.viewNode.Board.SetData(new BoardData(this));
    // A piece that is no longer found falls back to item id 0, and an id without config rows gives
    // an empty list.
    this.viewNode.attr_list.SetData(GetEquipExColorRange(GetDetailHarnessInfo(bag_index)?.row.id ?? 0));
  }
}
