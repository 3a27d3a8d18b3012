/*
 * Shows one digging map at a time, with its lock state and the conditions that open it, and lets
 * the player enter or unlock it. The chosen map number is the one piece of state that the window
 * holds itself; everything else is read from `FishData` again on each redraw. The arrows change
 * that number and redraw, and a `WaBaoMapInfo` change redraws the same map, so the result of an
 * unlock shows without moving the player. The list rows get the map number along with their
 * condition, as their progress depends on which map is shown.
 */
import { Language } from '#config/Language';
import type { OrbMapCfgRow, OrbMapUnlockRow } from '#config/tables/collections';
import { COLORSTR } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { FishConfig } from '../FishConfig';
import { FishCtrl } from '../FishCtrl';
import { FishData } from '../FishData';

const texts = Language.Fish.FishMap;

class FishMapViewMapItem extends BaseItem<OrbMapCfgRow> {
  override viewNode = { BgSp: child<UILoader>(), GpMask: child<UIObject>(), NotOpen: child<UIObject>() };

  override SetData({ orb_map, resources }: OrbMapCfgRow): void {
    const { BgSp, GpMask, NotOpen } = this.viewNode;
    UH.SpriteName(BgSp, 'FishMap', FishConfig.MapSpName[resources] ?? '');
    // The lock mask and the "not open" sign come from two separate tests, so both, one or neither
    // may show.
    GpMask.visible = FishData.Inst().GetMapIsLock(orb_map).is_lock;
    NotOpen.visible = !FishData.Inst().IsMapMade(orb_map);
  }
}

interface MapCondition {
  /**
   * The place in the map's condition list. It picks the server counter for the row as well as its
   * background.
   */
  index: number;
  co: OrbMapUnlockRow;
  /**
   * The map on show, which need not be the one the player digs on.
   */
  mapSel: number;
}

class FishMapViewConditionItem extends BaseItem<MapCondition> {
  override viewNode = {
    BgSp: child<UILoader>(),
    Finish: child<UIObject>(),
    ConditionShow: child<UIText>(),
    ProgressShow: child<UIText>(),
  };

  override SetData({ index, co, mapSel }: MapCondition): void {
    const { BgSp, Finish, ConditionShow, ProgressShow } = this.viewNode;
    const data = FishData.Inst();
    const unlocked = data.GetWaBaoMapInfoUnlockedMap();
    // The server counts for the next map only.
    const progress = unlocked + 1 === mapSel ? data.GetWaBaoMapInfoMapConditionNum(index) : 0;
    // With maps 1 and 2 unlocked, a row of map 2 is done by the first test, whatever its counter.
    // A row of map 3 compares its counter with `param`. A row of map 4 has progress 0, since the
    // counters belong to map 3.
    const isDone = unlocked >= mapSel || progress >= co.param;
    // Even and odd rows take different backgrounds, so neighbours stay apart.
    UH.SpriteName(BgSp, 'CommonAtlas', index % 2 === 0 ? 'TongYong_QianDi' : 'TongYong_ShenDi');
    UH.SetText(ConditionShow, Format(texts.ConditionShow[co.condition] ?? '', co.param));
    // A done row shows the `Finish` mark in place of numbers.
    UH.SetText(ProgressShow, isDone ? '' : Format(texts.ProgressShow, COLORSTR.Red1, progress, co.param));
    Finish.visible = isDone;
  }
}

class FishMapViewButtonArrow extends BaseItemGB {
  override viewNode = { RedPointShow: child<RedPoint>() };
}

/** The maps to dig on, one at a time, with what opens them. */
@registView
export class FishMapView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FishMap',
    ViewName: 'FishMapView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ItemMap', ExtendsClass: FishMapViewMapItem },
    { ResName: 'ItemCondition', ExtendsClass: FishMapViewConditionItem },
    { ResName: 'ButtonArrow', ExtendsClass: FishMapViewButtonArrow },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnLast: child<FishMapViewButtonArrow>(),
    BtnNext: child<FishMapViewButtonArrow>(),
    BtnGo: child<UIButton>(),
    NameShow: child<UIText>(),
    ConditionList: child<UIList>(),
    MapItem: child<FishMapViewMapItem>(),
    RedPointShow: child<RedPoint>(),
  };
  /**
   * Counted from 1. After opening it changes only through `show`, which redraws at once.
   */
  private mapSel = 1;

  override InitData(): void {
    const { Board, BtnLast, BtnNext, BtnGo } = this.viewNode;
    const data = FishData.Inst();
    // A current map of 0 falls back to the first map.
    this.mapSel = data.GetWaBaoMapInfoCurMap() || 1;
    Board.SetData(new BoardData(this));
    // There is no lower bound here: `Flush` hides this button on map 1, so the step back stays at
    // 1 or above.
    BtnLast.onClick(() => this.show(this.mapSel - 1));
    BtnNext.onClick(this.OnClickNext, this);
    BtnGo.onClick(this.OnClickGo, this);
    this.AddSmartDataCare(data.ResultData, () => this.Flush(), 'WaBaoMapInfo');
    this.Flush();
  }

  private show(map: number): void {
    this.mapSel = map;
    this.Flush();
  }

  private Flush(): void {
    const { BtnLast, BtnNext, BtnGo, NameShow, ConditionList, MapItem, RedPointShow } = this.viewNode;
    const { mapSel } = this;
    const data = FishData.Inst();
    const row = data.CfgMap(mapSel);
    // Without a config row nothing is touched, and the window keeps what it last drew.
    if (row === undefined) return;
    const { is_lock, can_unlock } = data.GetMapIsLock(mapSel);
    const waiting = data.GetMapToUnlock();
    BtnLast.visible = mapSel > 1;
    BtnNext.visible = mapSel < data.CfgMapNum();
    // The arrows point towards the map that waits to be unlocked. If map 2 waits, map 3 marks the
    // left arrow, map 1 marks the right one, and map 2 marks neither. The test for above 0 is
    // needed only on the left, where a 0 would count as a lower map.
    BtnLast.viewNode.RedPointShow.SetNum(waiting > 0 && waiting < mapSel);
    BtnNext.viewNode.RedPointShow.SetNum(waiting > mapSel);
    // There is nowhere to go when the map on show is the current one.
    BtnGo.visible = mapSel !== data.GetWaBaoMapInfoCurMap();
    BtnGo.title = is_lock ? (can_unlock ? texts.MapUnLock : texts.MapLock) : texts.MapGo;
    BtnGo.greyed = is_lock && !can_unlock;
    UH.SetText(NameShow, row.name);
    MapItem.SetData(row);
    ConditionList.SetData(
      data.CfgMapConditions(row.condition_id).map((co, index): MapCondition => ({ index, co, mapSel })),
    );
    // Marks the button only when a press can really unlock the map, the same case in which its
    // title is `MapUnLock`.
    RedPointShow.SetNum(is_lock && can_unlock);
  }

  private OnClickNext(): void {
    // The player may look one map past the last unlocked one. With 2 unlocked, a press on map 2
    // leads to map 3, and a press on map 3 gives the hint instead.
    if (this.mapSel > FishData.Inst().GetWaBaoMapInfoUnlockedMap()) {
      PublicPopupCtrl.Inst().Center(texts.ArrowNextLock);
    } else {
      this.show(this.mapSel + 1);
    }
  }

  private OnClickGo(): void {
    const { mapSel } = this;
    const data = FishData.Inst();
    if (!data.GetMapIsLock(mapSel).is_lock) {
      this.closeView();
      FishCtrl.Inst().SendWaBaoReqEnterMap(mapSel);
      return;
    }
    // Asked anew on each call, because the lock state changes when the server answers. `mapSel`
    // was copied above, so browsing on meanwhile does not change which map is meant.
    const isOpen = () => !data.GetMapIsLock(mapSel).is_lock;
    askOnce(`dig map ${mapSel}`, data.ResultData, isOpen, () =>
      FishCtrl.Inst().SendWaBaoReqUnlockMap(mapSel),
    );
  }
}
