import { Language } from '#config/Language';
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
import type { StarLineCell } from './StarLineCell';
import type { SuperPointStar } from './SuperPointStar';
import { SuperStarMapLineCfg, SuperStarMapPointPos } from './SuperStarMapConfig';
import { highestStarLevel } from './starPoints';
import {
  GetStarMapSuperStar,
  GetSuperStarNetInfo,
  GetSuperStarPointInfo,
  GetSuperStarPointUpParam,
} from './superStar';

/** From a point's corner to its middle, at its usual size. */
const node_offset = 50;
const firstPointAnchor = 'SuperStarMapNode0';

/** The layer of the old talent map that holds the lines. */
export class SuperLineMap extends BaseItem {
  private readonly Lines: StarLineCell[] = [];

  override onConstruct(): void {
    super.onConstruct();
    const middleOf = (point: number) => {
      const { x, y } = SuperStarMapPointPos[point]!;
      return { x: x + node_offset, y: y + node_offset };
    };
    for (const [first, second] of SuperStarMapLineCfg) {
      const line = this.addChild(UIPackage.create('StarMap/line', this.bindings) as StarLineCell);
      line.Join(middleOf(first), middleOf(second));
      this.Lines.push(line);
    }
  }

  FlushLines(): void {
    for (const [index, [first, second]] of SuperStarMapLineCfg.entries()) {
      this.Lines[index]?.Light(GetSuperStarNetInfo(first) > 0, GetSuperStarNetInfo(second) > 0);
    }
  }
}

/** The old talent map with all its points. */
export class SuperStarMapFix extends BaseItem {
  override viewNode = { SuperLineMap: child<SuperLineMap>(), loader: child<UILoader>() };
  private readonly Nodes: SuperPointStar[] = [];
  private selected = 0;

  override onConstruct(): void {
    super.onConstruct();
    for (const [index, { x, y }] of SuperStarMapPointPos.entries()) {
      const point = this.addChild(UIPackage.create('StarMapSuper/N_Star', this.bindings) as SuperPointStar);
      // A larger point grows around its middle.
      const scale = Math.max(1, GetStarMapSuperStar(index, 1)?.icon_size ?? 1);
      const shift = node_offset * (scale - 1);
      point.name = `node_${index}`;
      point.setScale(scale);
      point.setPosition(x - shift, y - shift);
      point.onClick(() => this.ClickNode(index));
      this.Nodes.push(point);
    }
    hooks.guideAnchor(firstPointAnchor, this.Nodes[0]!);
    this.Nodes[0]!.SetSelect(true);
    const { loader } = this.viewNode;
    loader.icon = 'loader/star_map/ChaoXingXiBeiJing';
    this.scrollPane?.setContentSize(loader.width, loader.height);
  }

  flushInfo(): void {
    for (const [index, point] of this.Nodes.entries()) point.SetData(GetSuperStarPointInfo(index));
    this.viewNode.SuperLineMap.FlushLines();
  }

  ShowNodeLevel(isShown: boolean): void {
    for (const point of this.Nodes) point.SetShowLevek(isShown);
  }

  private ClickNode(index: number): void {
    const { level } = this.Nodes[index]!.GetData();
    if (level >= highestStarLevel) PublicPopupCtrl.Inst().Center(Language.StarMap.LevelMax);
    else if (!isHeldByCore(CoreCrisisType.StarMap, level + 1)) {
      AudioManager.Inst()?.Play(AudioTag.TongYongClick);
      ViewManager.Inst().OpenView(ExStarMapPointUp, GetSuperStarPointUpParam(index));
    }
    this.Nodes[this.selected]!.SetSelect(false);
    this.Nodes[index]!.SetSelect(true);
    this.selected = index;
  }

  override onDestroy(): void {
    super.onDestroy();
    hooks.guideAnchor(firstPointAnchor, null);
    GuideCtrl.Inst().ForceStop();
  }
}
