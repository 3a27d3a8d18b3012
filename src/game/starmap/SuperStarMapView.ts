/*
 * Shows the old talent map in a window with buttons for zoom, reset, help, attributes and the
 * display of levels. The window reaches the map through a holder that scales it and uses only what
 * both forms inherit from their base, so either form can sit inside. InitData wires the buttons,
 * sets the normal zoom, fills the points and then scrolls to the first one. Later changes of the
 * star data fill the points again.
 */
import { Language } from '#config/Language';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { RoleAttrView } from '#game/role/profile/RoleAttrView';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { openHelp } from '#ui/frames/openHelp';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { StarLineCell } from './StarLineCell';
import { StarMapData } from './StarMapData';
import { talentHelp } from './StarMapSuperNew';
import { SuperPointStar } from './SuperPointStar';
import { SuperResetView } from './SuperResetView';
import { SuperLineMap, type SuperStarForm } from './SuperStarForm';
import { SuperStarLineCell, SuperStarMap } from './SuperStarMap';
import { SuperStarMapFix } from './SuperStarMapFix';
import { GetSuperStarAllAttr } from './talentTree';

/** Where the map's first point stands in the middle of the window. */
const start = { x: 1130, y: 289 };
const zoom = 2;

/** Holds the map and zooms it. */
class MapScale extends BaseItem {
  override viewNode = { oper: child<SuperStarForm>() };

  GetOper(): SuperStarForm {
    return this.viewNode.oper;
  }

  ScaleUp(): void {
    this.zoomTo(zoom);
  }

  ScaleDown(): void {
    this.zoomTo(1);
  }

  /** The map always fills the holder, so that every corner can be scrolled to. */
  private zoomTo(factor: number): void {
    this.viewNode.oper.setScale(factor);
    // The size shrinks as the scale grows, so the map covers the same area on screen: in a holder
    // 700 wide, factor 2 gives a width of 350 that is drawn as 700. Without this the enlarged map
    // would reach beyond the holder.
    this.viewNode.oper.setSize(this.width / factor, this.height / factor);
  }
}

/** The old talent map: all its points on one large sheet. */
@registView
export class SuperStarMapView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'StarMapSuper,StarMap',
    ViewName: 'SuperStarMap',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * Both forms are registered, and the component that the package puts into the holder as oper
   * decides which class runs. The line names its package because it comes from StarMap, from where
   * SuperLineMap creates it.
   */
  protected override extendsCfg = [
    { ResName: 'MapScale', ExtendsClass: MapScale },
    { ResName: 'SuperStarMapDi', ExtendsClass: SuperStarMap },
    { ResName: 'SuperStarMapDiFix', ExtendsClass: SuperStarMapFix },
    { ResName: 'SuperStarLine', ExtendsClass: SuperStarLineCell },
    { ResName: 'N_Star', ExtendsClass: SuperPointStar },
    { ResName: 'SuperStarLineMap', ExtendsClass: SuperLineMap },
    { PkgName: 'StarMap', ResName: 'line', ExtendsClass: StarLineCell },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    BtnReset: child<UIObject>(),
    BtnFangDa: child<UIObject>(),
    BtnSuoXiao: child<UIObject>(),
    BtnShowLevel: child<UIObject>(),
    BtnAttrShow: child<UIObject>(),
    BtnTips: child<UIObject>(),
    FullMap: child<MapScale>(),
  };
  private is_show_level = true;

  override InitData(): void {
    const nodes = this.viewNode;
    const map = nodes.FullMap.GetOper();
    nodes.Board.SetData(new BoardData(this, Language.StarMap.SuperStarTitle, talentHelp));
    nodes.BtnTips.onClick(() => openHelp(talentHelp));
    nodes.BtnReset.onClick(() => ViewManager.Inst().OpenView(SuperResetView));
    nodes.BtnAttrShow.onClick(() =>
      ViewManager.Inst().OpenView(RoleAttrView, { attrList: GetSuperStarAllAttr() }),
    );
    nodes.BtnShowLevel.onClick(() => {
      this.is_show_level = !this.is_show_level;
      // The flag is flipped before it is passed on, so the first tap after opening hides the
      // levels.
      map.ShowNodeLevel(this.is_show_level);
    });
    nodes.BtnFangDa.onClick(() => this.zoom(true));
    nodes.BtnSuoXiao.onClick(() => this.zoom(false));
    this.is_show_level = true;
    this.zoom(false);
    this.AddSmartDataCare(StarMapData.Inst().flush_info, () => map.flushInfo(), 'needflush');
    // Gives the points their data at opening; a tap needs it, because the base form reads the
    // level from the point.
    map.flushInfo();
    // Comes after zoom(false), which sets the size of the visible part and with it the range that
    // can be scrolled.
    map.scrollPane?.scrollTo(start.x, start.y);
  }

  private zoom(isNear: boolean): void {
    const { FullMap, BtnFangDa, BtnSuoXiao } = this.viewNode;
    if (isNear) FullMap.ScaleUp();
    else FullMap.ScaleDown();
    // Just one of the two buttons is visible at a time, the one that leads to the other zoom.
    BtnFangDa.visible = !isNear;
    BtnSuoXiao.visible = isNear;
  }

  override CloseCallBack(): void {
    GuideCtrl.Inst().ForceStop();
  }
}
