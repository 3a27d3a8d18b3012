/*
 * Shows a constellation on ten point widgets that are built once and then moved and refilled.
 * TryShowMap swaps the picture and line group when type or grade differs from the pair on show,
 * and refreshes points and lines on each call. A tap goes to ClickNode, which reads the level from
 * the point's own data and either tells in a popup why it can't rise or opens the window for the
 * next level.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { isHeldByCore } from '#game/cores/isHeldByCore';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import type { UILoader } from '#platform/ui/UILoader';
import { UIPackage } from '#platform/ui/UIPackage';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { ViewManager } from '#ui/ViewManager';
import { ExStarMapPointUp } from './ExStarMapPointUp';
import type { NomalPointStar } from './NomalPointStar';
import { constellationKey, StarMapBgName, StarMapPointPos } from './StarMapConfig';
import { StarMapData } from './StarMapData';
import type { StarMapLineMapFix } from './StarMapLineMapFix';
import { GetStarMapPointCanOper, GetStarMapPointUpParam, highestStarLevel } from './starPoints';

const firstPointAnchor = 'StarMapMainType0Grade0Node0';

/** Draws one constellation; a tap on a point leads to its next level. */
export class StarMapShowFix extends BaseItem {
  override viewNode = { loader: child<UILoader>(), LineMap: child<StarMapLineMapFix>() };
  private readonly points: NomalPointStar[] = [];
  private type = -1;
  private grade = -1;

  override onConstruct(): void {
    super.onConstruct();
    for (let id = 0; id < 10; id++) {
      const point = this.addChild(UIPackage.create('StarMap/NP_Star', this.bindings) as NomalPointStar);
      point.name = `node_${id}`;
      point.onClick(() => this.ClickNode(id));
      this.points.push(point);
    }
    hooks.guideAnchor(firstPointAnchor, this.points[0]!);
  }

  /** Shows a constellation, or what has changed in the one on show. */
  TryShowMap(type: number, grade: number): void {
    const key = constellationKey(type, grade);
    const { loader, LineMap } = this.viewNode;
    // Both fields start at -1, so the first real pair counts as a change. A repeat of the same
    // pair skips this block and keeps the highlight.
    if (type !== this.type || grade !== this.grade) {
      this.type = type;
      this.grade = grade;
      loader.icon = `loader/star_map/${StarMapBgName[key]}`;
      LineMap.ChangeLineGroup(type, grade);
      this.select(undefined);
    }
    // The index serves as point id and as index into the net info, so a constellation can have ten
    // positions at most.
    for (const [id, { x, y }] of (StarMapPointPos[key] ?? []).entries()) {
      this.points[id]!.setPosition(x, y);
      this.points[id]!.SetData(StarMapData.Inst().GetStarMapNetInfo(type, grade)[id]);
    }
    LineMap.FlushLine(type, grade);
  }

  private select(id: number | undefined): void {
    for (const [index, point] of this.points.entries()) point.SetSelect(index === id);
  }

  private ClickNode(id: number): void {
    const { type, grade } = this;
    const { LevelMax, PointUpLevelError, LinkLevelError } = Language.StarMap;
    const level = this.points[id]!.GetData()?.level;
    if (level === undefined) return;
    this.select(undefined);
    if (level >= highestStarLevel) PublicPopupCtrl.Inst().Center(LevelMax);
    else if (!GetStarMapPointCanOper(type, grade, id)) {
      // At level 3 the first point's text gets 3, another point's text gets 4.
      const text = id === 0 ? Format(PointUpLevelError, level) : Format(LinkLevelError, level + 1);
      PublicPopupCtrl.Inst().Center(text);
    } else if (!isHeldByCore(CoreCrisisType.StarMap, level + 1)) {
      AudioManager.Inst()?.Play(AudioTag.TongYongClick);
      ViewManager.Inst().OpenView(ExStarMapPointUp, GetStarMapPointUpParam(type, grade, id));
      // The highlight was cleared above, so a tap that opens no window leaves no point selected.
      this.select(id);
    }
  }

  override onDestroy(): void {
    super.onDestroy();
    // The anchor set in onConstruct refers to a point of this item, so it is withdrawn together
    // with it.
    hooks.guideAnchor(firstPointAnchor, null);
    GuideCtrl.Inst().ForceStop();
  }
}
