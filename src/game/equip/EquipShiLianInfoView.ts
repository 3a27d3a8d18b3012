/*
 * Fills a popup with the details of one piece of equipment, the EquipShiLian handed over on
 * opening. InitData does all the work in one pass: it takes the child nodes, gives the board its
 * data and writes the texts, the cell and the Cap value from the item's getters. Nothing is
 * watched afterwards, so a later change of the item doesn't reach an open popup by itself.
 */
import type { EquipShiLian } from '#game/bag/Item';
import type { ItemCellShiLian } from '#game/widgets/ItemCellShiLian';
import { levelText } from '#game/widgets/levelText';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { UIRichText } from '#platform/ui/UIRichText';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

/** Tells about equipment of the trial tower, and what the pieces held add. */
@registView
export class EquipShiLianInfoView extends BaseView<EquipShiLian> {
  protected override viewRegcfg = {
    UIPackName: 'ItemInfo',
    ViewName: 'EquipShiLianInfoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    NameShow: child<UIRichText>(),
    LevelShow: child<UIText>(),
    CellShow: child<ItemCellShiLian>(),
    CapShow: child<MainCapItem>(),
    DescShow: child<UIText>(),
    DescShow2: child<UIText>(),
  };

  override InitData(item: EquipShiLian): void {
    const { Board, NameShow, LevelShow, CellShow, CapShow, DescShow, DescShow2 } = this.viewNode;
    Board.SetData(new BoardData(this));
    UH.SetText(NameShow, item.QuaNameOL());
    UH.SetText(LevelShow, levelText(item.Level()));
    // The level travels as the cell's num, while its text is written by LevelShow above.
    CellShow.SetData({ itemId: item.ItemId(), num: item.Level() }, { is_click: false, no_level: true });
    CapShow.SetData(item.Cap());
    // The numbers cross over here: DescShow takes GetDescShow2 and DescShow2 takes Desc.
    UH.SetText(DescShow, item.GetDescShow2());
    UH.SetText(DescShow2, item.Desc());
  }
}
