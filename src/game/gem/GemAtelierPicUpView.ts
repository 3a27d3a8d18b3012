/*
 * Shows one drawing twice, as it was and as it is, with a list of attributes and a button that
 * closes the view. What it shows comes from the DrawingRise it is opened with, apart from the
 * icon, which is looked up by item id, and it sends no request.
 */
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import { AngelAttCell } from '#game/widgets/AngelAttCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import type { DrawingRise } from './showDrawingRise';

/** A drawing before and after it was completed. */
@registView
export class GemAtelierPicUpView extends BaseView<DrawingRise> {
  /**
   * The window lies in the GemAtelierMixSure package, which GemAtelierMixSureView names too.
   */
  protected override viewRegcfg = {
    UIPackName: 'GemAtelierMixSure',
    ViewName: 'GemAtelierPicUpView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'DoneAttrItem', ExtendsClass: AngelAttCell }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    AttrList: child<UIList>(),
    BtnSure: child<UIButton>(),
    BeforeQua: child<UILoader>(),
    BeforeDraw: child<UILoader>(),
    AfterQua: child<UILoader>(),
    AfterDraw: child<UILoader>(),
    BLevelStr: child<UIText>(),
    ALevelStr: child<UIText>(),
  };

  /**
   * Fields with b_ belong to the state before and those with a_ to the state after; swapping them
   * would show the rise as a fall.
   */
  override InitData({ item_id, name, a_color, a_level, b_color, b_level, attrList }: DrawingRise): void {
    const nodes = this.viewNode;
    const { LvShow } = Language.GemAtelier;
    nodes.Board.SetData(new BoardData(this, name));
    nodes.AttrList.SetData(attrList);
    // The colour number completes the sprite name: 3 gives PinZhi3.
    UH.SpriteName(nodes.BeforeQua, 'CommonAtlas', `PinZhi${b_color}`);
    UH.SpriteName(nodes.AfterQua, 'CommonAtlas', `PinZhi${a_color}`);
    // Both sides take the same item's icon, so just the colour sprite and the level tell them
    // apart.
    for (const icon of [nodes.BeforeDraw, nodes.AfterDraw]) {
      UH.SetIcon(icon, Item.GetIconId(item_id), ICON_TYPE.ITEM);
    }
    UH.SetText(nodes.BLevelStr, LvShow + b_level);
    UH.SetText(nodes.ALevelStr, LvShow + a_level);
    nodes.BtnSure.onClick(() => this.closeView());
  }
}
