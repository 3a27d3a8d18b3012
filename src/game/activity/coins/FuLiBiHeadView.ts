import { CommonId } from '#framework/enums/CommonId';
import type { Currency } from '#game/widgets/Currency';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { FuLiBiGroupItem, FuLiBiTaskItem, FuLiBiView } from './FuLiBiView';

/** The screen of the welfare coins. */
@registView
export class FuLiBiHeadView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FuLiBi',
    ViewName: 'FuLiBiHeadView',
    LayerType: ViewLayer.Buttom,
  };
  protected override extendsCfg = [
    { ResName: 'FuLiBiView', ExtendsClass: FuLiBiView },
    { ResName: 'FuLiBiGroupItem', ExtendsClass: FuLiBiGroupItem },
    { ResName: 'FuLiBiTaskItem', ExtendsClass: FuLiBiTaskItem },
  ];
  protected override viewNode = {
    BtnReturn: child<UIObject>(),
    Currency1: child<Currency>(),
    Currency2: child<Currency>(),
  };

  override InitData(): void {
    const { BtnReturn, Currency1, Currency2 } = this.viewNode;
    BtnReturn.onClick(this.closeView, this);
    Currency1.SetCurrencyId(CommonId.Diamond);
    Currency2.SetCurrencyId(CommonId.Gold);
  }
}
