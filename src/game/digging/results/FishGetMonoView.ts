/*
 * Completes `FindView` for a find that is shown in an item cell. The base class draws name, price
 * and marks, handles the sale, and calls `showFind` last in each redraw that has a find.
 */
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_WaBaoItemData } from '#proto';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { FindView } from './FindView';

/** A collectible was dug up: its picture is the player's, and it can be sold. */
@registView
export class FishGetMonoView extends FindView {
  protected override viewRegcfg = {
    UIPackName: 'FishGet',
    ViewName: 'FishGetMonoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  /**
   * Apart from `CellShow`, these are the nodes that `FindView` uses by name, so none of them can
   * be dropped or renamed here alone.
   */
  protected override viewNode = {
    BtnSell: child<UIButton>(),
    NameShow: child<UIText>(),
    SellNum: child<UIText>(),
    SellIcon: child<UILoader>(),
    CellShow: child<ItemCell>(),
    NewObj: child<UIObject>(),
    GpRecord: child<UIObject>(),
  };

  /**
   * The cell is built from the item id alone.
   */
  protected override showFind({ itemId }: PB_WaBaoItemData): void {
    this.viewNode.CellShow.SetData(Item.Create({ itemId }));
  }
}
