import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { FishCtrl } from '../FishCtrl';
import { FishData } from '../FishData';
import { showFind } from './findParts';

/** A collectible was dug up: its picture is the player's, and it can be sold. */
@registView
export class FishGetMonoView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FishGet',
    ViewName: 'FishGetMonoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = {
    BtnSell: child<UIButton>(),
    NameShow: child<UIText>(),
    SellNum: child<UIText>(),
    SellIcon: child<UILoader>(),
    CellShow: child<ItemCell>(),
    NewObj: child<UIObject>(),
    GpRecord: child<UIObject>(),
  };

  override InitData(): void {
    const { BtnSell, CellShow } = this.viewNode;
    const itemId = FishData.Inst().ResultData.WaBaoItemInfo.itemData?.itemId ?? 0;
    BtnSell.onClick(this.OnClickSell, this);
    showFind(this.viewNode);
    CellShow.SetData(itemId === 0 ? null : Item.Create({ itemId }));
  }

  private OnClickSell(): void {
    FishCtrl.Inst().SendWaBaoReqSell();
    this.closeView();
  }

  override CloseCallBack(): void {
    FishData.Inst().IsAutoWabao();
  }
}
