import { Component } from '#platform/scene/Component';
import { type Node, NodeEvent } from '#platform/scene/Node';
import { FramePhase, stage } from '#platform/scene/Stage';
import { SETDATA } from '#platform/ui/UIEvent';

/**
 * Stands on a list's content: draws the first elements of all rows, then the second ones and so on,
 * so that like elements are drawn together. Only for rows that do not overlap.
 */
export class HighPerfList extends Component {
  private isStale = false;
  /** Where the list was scrolled to; scrolling fills its rows anew. */
  private scrolledTo = 0;

  override onLoad(): void {
    const { events, parent } = this.node;
    for (const name of [NodeEvent.ChildAdded, NodeEvent.ChildRemoved]) events.on(name, this.renew, this);
    parent?.events.on(SETDATA, this.renew, this);
  }

  override onEnable(): void {
    stage.onFrame(FramePhase.Layout, this.order);
    this.renew();
  }

  override onDisable(): void {
    stage.offFrame(FramePhase.Layout, this.order);
  }

  override onDestroy(): void {
    const { events, parent } = this.node;
    for (const name of [NodeEvent.ChildAdded, NodeEvent.ChildRemoved]) events.off(name, this.renew, this);
    parent?.events.off(SETDATA, this.renew, this);
    this.node.drawList = null;
  }

  private renew(): void {
    this.isStale = true;
  }

  private readonly order = (): void => {
    const place = this.node.x - this.node.y;
    if (!this.isStale && place === this.scrolledTo) return;
    this.isStale = false;
    this.scrolledTo = place;
    const groups: Node[][] = [];
    for (const row of this.node.children) gather(row, groups, 0);
    this.node.drawList = groups.flat();
  };
}

/**
 * Gives a node and all beneath it their places in the row's drawing order; answers the next free place.
 * Nodes with behaviour (effects, puppets, lists like this one) draw what is beneath them themselves.
 */
function gather(node: Node, groups: Node[][], place: number): number {
  const isContainer = node.name === 'content';
  if (!isContainer) {
    groups[place] ??= [];
    groups[place]!.push(node);
    place++;
  }
  if (node.components.length > 0) return place;
  for (const child of node.children) place = gather(child, groups, place);
  return place;
}
