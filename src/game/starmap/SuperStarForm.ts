import type { UILoader } from '#platform/ui/UILoader';
import { UIPackage } from '#platform/ui/UIPackage';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import type { StarLineCell } from './StarLineCell';
import type { SuperPointStar } from './SuperPointStar';
import { SuperStarMapLineCfg, SuperStarMapPointPos } from './SuperStarMapConfig';
import { GetSuperStarNetInfo, GetSuperStarPointInfo } from './superStar';

/** From a point's corner to its middle, at its usual size. */
export const node_offset = 50;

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

/** The old talent map: its points and lines. The two forms differ in how points come in and what a tap asks for. */
export abstract class SuperStarForm extends BaseItem {
  override viewNode = { SuperLineMap: child<SuperLineMap>(), loader: child<UILoader>() };
  protected Nodes: readonly SuperPointStar[] = [];
  private selected = 0;

  /** The points in their order. */
  protected abstract createNodes(): SuperPointStar[];
  /** Offers to raise the point, or says why it can't rise. */
  protected abstract raise(index: number, level: number): void;

  override onConstruct(): void {
    super.onConstruct();
    this.Nodes = this.createNodes();
    for (const [index, point] of this.Nodes.entries()) point.onClick(() => this.ClickNode(index));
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
    this.raise(index, this.Nodes[index]!.GetData().level);
    this.Nodes[this.selected]!.SetSelect(false);
    this.Nodes[index]!.SetSelect(true);
    this.selected = index;
  }
}
