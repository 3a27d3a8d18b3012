/*
 * Turns a list of attribute entries into rows for display and shows the total power next to them.
 * All the work is done once, in InitData, from the parameter that the view is opened with. Missing
 * values are filled in first, then hidden attributes are dropped from the rows, and a marker for
 * the title row is put in between. The list then picks a cell for each row by the kind of value
 * found there.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import type { AttrRow } from '#game/widgets/AttrItemCell';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import { HighPerfList } from '#ui/effects/HighPerfList';
import type { CommonBoard4 } from '#ui/frames/CommonBoard4';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { RoleData } from '../RoleData';

/** The attributes of a role, or what one of its systems adds. */
export interface RoleAttrParam {
  attrList: readonly {
    attrType: number;
    attrValue?: number | undefined;
    /** Shown in place of name and value. */
    attrDesc?: string;
  }[];
  /** The window's title; the usual one when absent. */
  name?: string;
  help?: number;
  /** Shows attributes too that are usually hidden. */
  is_show_hiding?: boolean;
}

/** The other attributes follow the four base ones under a title. */
const titlePlace = 4;

class AttrDescItem extends BaseItem<string> {
  override viewNode = { DescShow: child<UIText>() };

  override SetData(text: string): void {
    super.SetData(text);
    UH.SetText(this.viewNode.DescShow, text);
  }
}

/** Lists attributes with the power that they make. */
@registView
export class RoleAttrView extends BaseView<RoleAttrParam | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'Role',
    ViewName: 'RoleAttrView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'AttrDescItem', ExtendsClass: AttrDescItem }];
  protected override viewNode = {
    Board: child<CommonBoard4>(),
    CapShow: child<MainCapItem>(),
    AttrList: child<UIList>(),
    EmptyShow: child<UIObject>(),
  };

  override InitData(
    { attrList, name, help, is_show_hiding = false }: RoleAttrParam = { attrList: [] },
  ): void {
    const { Board, CapShow, AttrList, EmptyShow } = this.viewNode;
    Board.SetData(new BoardData(this, name, help));
    // A missing value becomes 0 here, before both the rows and the power are made, so that each of
    // them works with numbers.
    const values = attrList.map((entry) => ({ ...entry, attrValue: entry.attrValue ?? 0 }));
    const rows = values
      .filter(({ attrType }) => is_show_hiding || RoleData.Inst().GetRoleAttrIsShow(attrType))
      .map(
        ({ attrType, attrValue, attrDesc }): AttrRow | string =>
          attrDesc ?? { type: attrType, add: attrValue },
      );
    EmptyShow.visible = rows.length === 0;
    // Made from values and not from rows, so attributes that the filter hides still count towards
    // the power.
    CapShow.SetData(AttrHelper.GetPower(values, false));
    // The null marks the title's row. With 6 rows it sits at index 4 and the last two move to 5
    // and 6; with fewer than four it comes right after them.
    const shown = [...rows.slice(0, titlePlace), null, ...rows.slice(titlePlace)];
    // Set before SetData, since it tells which cell each index needs. It looks into shown, the
    // same array that fills the list, so the indexes agree.
    AttrList.rowFor = (index) => {
      const row = shown[index];
      if (row === null) return 'CommonItem/AttrTitleCell';
      return typeof row === 'string' ? 'AttrDescItem' : 'CommonItem/AttrItemCell';
    };
    AttrList.content.addComponent(HighPerfList);
    AttrList.SetData(shown);
  }
}
