/*
 * Lists the places where boxes can be had, taken from the `getway` table and cut down to those the
 * player's level allows. Each row fills one `BoxGetWayItem`, whose button opens the panel named in
 * that row.
 */
import { Language } from '#config/Language';
import type { BoxGetwayRow } from '#config/tables/box';
import { Cfg } from '#config/tables/index';
import { RoleData } from '#game/role/RoleData';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { SimpleBoard } from '#ui/frames/SimpleBoard';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';

/** One way to boxes, with a button that leads there. */
class BoxGetWayItem extends BaseItem<BoxGetwayRow> {
  override viewNode = { gl_icon: child<UILoader>(), lb_title: child<UIText>(), btn_go: child<UIButton>() };

  override onConstruct(): void {
    super.onConstruct();
    // The handler is attached once, at construction, and asks for the row at the moment of the
    // click. A cell that has since been given another way thus leads to the right panel.
    this.viewNode.btn_go.onClick(() => ViewManager.Inst().OpenViewByKey(this.GetData().open_panel));
  }

  override SetData(way: BoxGetwayRow): void {
    super.SetData(way);
    const { gl_icon, lb_title, btn_go } = this.viewNode;
    UH.SetText(lb_title, way.name);
    UH.SpriteName(gl_icon, 'LevelUp', way.icon);
    btn_go.title = Language.Box.goto;
  }
}

/** Where a player without boxes finds more. */
@registView
export class BoxGetWayView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'BoxGetWay,LevelUp',
    ViewName: 'BoxGetWay',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    board3: child<SimpleBoard>(),
    list_way: child<UIList>(),
    lb_tip: child<UIText>(),
  };
  /**
   * Ties the list's cell resource to the class above, so that each row of `list_way` ends up in
   * its `SetData`.
   */
  protected override extendsCfg = [{ ResName: 'BoxGetWayItem', ExtendsClass: BoxGetWayItem }];

  override InitData(): void {
    const { board3, list_way, lb_tip } = this.viewNode;
    // Read once on opening; a level gained while the window is open does not add ways.
    const level = RoleData.Inst().GetRoleLevel();
    UH.SetText(lb_tip, Language.Box.tip11);
    board3.SetData(new BoardData(this, Language.Box.getBox));
    // The limit is inclusive: at level 30 a way with level 30 is listed and one with 31 is not. If
    // the config is not there, the list is given undefined.
    list_way.SetData(Cfg.CfgBoxData?.getway.filter((way) => way.level <= level));
  }
}
