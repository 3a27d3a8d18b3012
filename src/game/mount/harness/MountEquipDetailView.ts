/*
 * Shows one piece found by its bag index, with its item cell, its name in the quality colour, its
 * own attributes and the lines that hold a value. The piece is read once in InitData and no data
 * is watched, so the view keeps what it had at opening. An index without a piece leaves the nodes
 * unfilled.
 */
import { attrText } from '#config/helpers/attrText';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { GetDetailHarnessInfo } from './harnessPieces';
import { type HarnessLine, MountEquipWashAttrShow } from './MountEquipWashAttrShow';

/** Tells all about one piece of harness. */
@registView
export class MountEquipDetailView extends BaseView<{ bag_index: number }> {
  protected override viewRegcfg = {
    UIPackName: 'MountEquipSure,MountMain',
    ViewName: 'MountEquipDetailView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'WashViewShow', ExtendsClass: MountEquipWashAttrShow }];
  protected override viewNode = {
    ItemCell: child<ItemCell>(),
    ItemName: child<UIText>(),
    MainAttrStr: child<UIText>(),
    attr_list: child<UIList>(),
  };

  override InitData({ bag_index }: { bag_index: number }): void {
    const { ItemCell, ItemName, MainAttrStr, attr_list } = this.viewNode;
    const detail = GetDetailHarnessInfo(bag_index);
    if (detail === undefined) return;
    const { row, ex_attr } = detail;
    ItemCell.SetData(Item.Create({ item_id: row.id }, { is_click: false }));
    UH.SetText(ItemName, row.name, Item.QuaColor(row.id));
    UH.SetText(MainAttrStr, row.att.map(attrText).join('\n'));
    const lines = ex_attr.flatMap(({ add }, line): HarnessLine[] => {
      return add > 0 ? [{ detail, line, mayChange: false }] : [];
    });
    attr_list.SetData(lines);
  }
}
