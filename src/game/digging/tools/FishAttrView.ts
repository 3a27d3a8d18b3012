/*
 * Shows a list of attributes with their values and descriptions in a popup. The opener passes the
 * finished list as the view's parameter; `InitData` filters it, hands the rest to `AttrList` and
 * sets up the board from the same parameter. Nothing is watched here, so the rows stay as they
 * were when `InitData` ran.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import type { RoleAttrParam } from '#game/role/profile/RoleAttrView';
import { RoleData } from '#game/role/RoleData';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard4 } from '#ui/frames/CommonBoard4';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import type { FishAttr } from '../FishState';

class FishAttrItem extends BaseItem<FishAttr> {
  override viewNode = { AttrName: child<UIText>(), AttrVal: child<UIText>(), AttrDesc: child<UIText>() };

  override SetData({ attrType, attrValue, attrDesc }: FishAttr): void {
    const { AttrName, AttrVal, AttrDesc } = this.viewNode;
    UH.SetText(AttrName, `${AttrListName[attrType]}：`);
    UH.SetText(AttrVal, AttrHelper.Percent(attrType, attrValue));
    UH.SetText(AttrDesc, attrDesc);
  }
}

/**
 * Keeps the other options of the role attribute view, such as `is_show_hiding`, and replaces only
 * the list, since these rows also carry `attrDesc`.
 */
export interface FishAttrParam extends Omit<RoleAttrParam, 'attrList'> {
  attrList: readonly FishAttr[];
}

/** What the digging tools add together, with what it is good for. */
@registView
export class FishAttrView extends BaseView<FishAttrParam | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'Role',
    ViewName: 'FishAttrView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'FishAttrItem', ExtendsClass: FishAttrItem }];
  protected override viewNode = {
    Board: child<CommonBoard4>(),
    AttrList: child<UIList>(),
    BtnArrow: child<UIObject>(),
    empty: child<UIObject>(),
  };

  /**
   * The default covers opening without a parameter: the list is then empty and the `empty` node
   * shows.
   */
  override InitData({ attrList, name, help, is_show_hiding }: FishAttrParam = { attrList: [] }): void {
    const { Board, AttrList, BtnArrow, empty } = this.viewNode;
    // Only an explicit true lets every attribute through; when the option is left out, `RoleData`
    // decides by type.
    const isShown = ({ attrType }: FishAttr) =>
      is_show_hiding === true || RoleData.Inst().GetRoleAttrIsShow(attrType);
    const shown = attrList.filter(isShown);
    Board.SetData(new BoardData(this, name, help));
    AttrList.SetData(shown);
    // Counted after the filter, so three attributes that are all hidden show the `empty` node just
    // as an empty list does.
    empty.visible = shown.length === 0;
    BtnArrow.visible = false;
    BtnArrow.onClick(() => AttrList.scrollToView(shown.length - 1, true));
  }
}
