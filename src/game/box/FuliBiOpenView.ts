/*
 * Shows a notice that closes on a tap on its block, which is also the anchor for the guide while
 * the window is open, and reports to the box machine once it closes.
 */
import { hooks } from '#framework/hooks';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { DelShiZhuang } from './boxMachine';

/** Welfare coins came out of the box: tells that they can be used from now on. */
@registView
export class FuliBiOpenView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FuliBiOpen',
    ViewName: 'FulibiOpenView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = { Block: child<UIObject>() };

  override InitData(): void {
    this.viewNode.Block.onClick(this.closeView, this);
    hooks.guideAnchor('FuliBiTipCloseBtn', this.viewNode.Block);
  }

  override CloseCallBack(): void {
    hooks.guideAnchor('FuliBiTipCloseBtn', null);
    // Placed in the close callback and not in the tap handler, so it doesn't depend on how the
    // window was closed.
    DelShiZhuang();
  }
}
