import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';
import { hooks } from '#framework/hooks';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { allDrawingAttrs } from './drawings';
import { GemAtelierMainView } from './GemAtelierMainView';

const enterAnchor = 'GemAtelierEnterBtnEnter';

class GemAtelierEnterAttr extends BaseItem<AttrAmount> {
  override viewNode = { attr_name: child<UIText>(), attr_value: child<UIText>() };

  override SetData({ type, add }: AttrAmount): void {
    UH.SetText(this.viewNode.attr_name, AttrListName[type]);
    UH.SetText(this.viewNode.attr_value, AttrHelper.Percent(type, add));
  }
}

/** What all drawings have given together. */
@registView
export class GemAtelierEnterView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GemAtelier',
    ViewName: 'GemAtelierEnter',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'GemAtelierEnterAttr', ExtendsClass: GemAtelierEnterAttr }];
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
      this.closeView();
      ViewManager.Inst().OpenView(GemAtelierMainView);
    });
    hooks.guideAnchor(enterAnchor, BtnEnter);
  }

  override CloseCallBack(): void {
    hooks.guideAnchor(enterAnchor, null);
  }
}
