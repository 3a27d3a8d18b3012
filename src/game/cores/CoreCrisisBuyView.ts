import { RoleData } from '#game/role/RoleData';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { coreBoxOffers } from './coreBoxes';
import { ShopBoxItemCell } from './ShopBoxItemCell';

/** The boxes that hold core chips. */
@registView
export class CoreCrisisBuyView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'CoreCrisisBuy',
    ViewName: 'CoreCrisisBuyView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'CoreCrisisBuyItem', ExtendsClass: ShopBoxItemCell }];
  protected override viewNode = { List: child<UIList>(), BtnClose: child<UIObject>() };

  override InitData(): void {
    const { List, BtnClose } = this.viewNode;
    const flush = () => List.SetData(coreBoxOffers());
    this.AddSmartDataCare(RoleData.Inst().AdFlush, flush);
    flush();
    BtnClose.onClick(this.closeView, this);
  }
}
