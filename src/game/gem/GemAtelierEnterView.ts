/*
 * Shows the attributes gathered from all drawings, or an empty sign if there are none, and leads
 * on to the main gem window. The list is worked out once on opening. While the window is open, its
 * enter button is registered as an anchor for the guide.
 */
import { hooks } from '#framework/hooks';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { allDrawingAttrs } from './drawings';
import { GemAtelierMainView } from './GemAtelierMainView';
import { GemAttrCell } from './GemAttrCell';

/**
 * Registering and clearing must use the same name, hence one constant.
 */
const enterAnchor = 'GemAtelierEnterBtnEnter';

/** What all drawings have given together. */
@registView
export class GemAtelierEnterView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GemAtelier',
    ViewName: 'GemAtelierEnter',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'GemAtelierEnterAttr', ExtendsClass: GemAttrCell }];
  protected override viewNode = {
    BtnClose: child<UIButton>(),
    BtnEnter: child<UIButton>(),
    attr_3_list: child<UIList>(),
    empty: child<UIObject>(),
  };

  override InitData(): void {
    const { BtnClose, BtnEnter, attr_3_list, empty } = this.viewNode;
    const attrs = allDrawingAttrs();
    attr_3_list.SetData(attrs);
    empty.visible = attrs.length === 0;
    BtnClose.onClick(() => this.closeView());
    BtnEnter.onClick(() => {
      // Closes itself first, which also gives up the anchor, and only then opens the next window.
      this.closeView();
      ViewManager.Inst().OpenView(GemAtelierMainView);
    });
    hooks.guideAnchor(enterAnchor, BtnEnter);
  }

  /**
   * Null withdraws the anchor, so the guide does not keep pointing at a button of a closed window.
   */
  override CloseCallBack(): void {
    hooks.guideAnchor(enterAnchor, null);
  }
}
