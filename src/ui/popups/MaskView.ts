import type { UIObject } from '#platform/ui/UIObject';
import { uiRoot } from '#platform/ui/UIRoot';
import { BaseView } from '../BaseView';
import { child } from '../nodes';
import { closesOnTap, dims, ViewLayer, ViewMask } from '../ViewLayer';
import { registView } from '../ViewRegistry';

/** The one mask that all windows share: the view manager puts it beneath the masked window on top. */
@registView
export class MaskView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Mask',
    isVital: true,
    ViewName: 'MaskView',
    LayerType: ViewLayer.Normal,
  };
  protected override viewNode = { BG: child<UIObject>(), Block: child<UIObject>() };
  /** The window that a tap beside it closes. */
  private parentView: BaseView | null = null;

  override InitUI(): void {
    this.viewNode.Block.onClick(this.OnClickBlock, this);
    this.SetParentView(null);
    this.WindowSizeChange();
  }

  /** Without a window the mask lets everything through. */
  override SetParentView(view: BaseView | null): void {
    const mask = view?.mask ?? ViewMask.None;
    const { BG, Block } = this.viewNode;
    BG.visible = dims(mask);
    Block.visible = closesOnTap(mask);
    this.parentView = closesOnTap(mask) ? view : null;
    if (view?.view) this.view!.sortingOrder = view.view.sortingOrder - 1;
  }

  OnClickBlock(): void {
    this.parentView?.closeView();
  }

  /** Ordinary windows stay within a width; the mask covers the whole screen. */
  override WindowSizeChange(): void {
    this.view!.setSize(uiRoot.width, uiRoot.height);
    this.view!.center(uiRoot);
  }
}
