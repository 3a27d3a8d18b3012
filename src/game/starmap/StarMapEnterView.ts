/*
 * Shows the window ahead of the star map, with the summed attributes and a button that leads on to
 * the main window. The sum is worked out once, as the window opens, and nothing here listens for
 * later changes. While the window is open its button is known to the guide by an anchor, which
 * closing takes back.
 */
import { hooks } from '#framework/hooks';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { StarMapEnterAttr } from './StarAttrRow';
import { StarMapMainView } from './StarMapMainView';
import { enterAttrs } from './starPoints';
import { talentAttrs } from './talentTree';

const enterAnchor = 'StarMapEnterBtnEnter';

/** Sums up what the star map gives the role, and leads to it. */
@registView
export class StarMapEnterView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'StarMap',
    ViewName: 'StarMapEnter',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'StarMapEnterAttr', ExtendsClass: StarMapEnterAttr }];
  protected override viewNode = {
    BtnClose: child<UIObject>(),
    BtnEnter: child<UIObject>(),
    attr_3_list: child<UIList>(),
    empty: child<UIObject>(),
  };

  override InitData(): void {
    const { BtnClose, BtnEnter, attr_3_list, empty } = this.viewNode;
    const attrs = enterAttrs(talentAttrs());
    // Each entry is a list of its own, since one row takes up to three attributes; the length
    // checked below therefore counts rows.
    attr_3_list.SetData(attrs);
    empty.visible = attrs.length === 0;
    BtnClose.onClick(this.closeView, this);
    BtnEnter.onClick(() => {
      // This window is told to close before the next one is opened.
      this.closeView();
      ViewManager.Inst().OpenView(StarMapMainView);
    });
    hooks.guideAnchor(enterAnchor, BtnEnter);
  }

  override CloseCallBack(): void {
    hooks.guideAnchor(enterAnchor, null);
    GuideCtrl.Inst().Stop();
  }
}
