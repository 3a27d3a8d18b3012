import { Component } from './Component';
import type { Node } from './Node';
import { FramePhase, stage } from './Stage';

/** Keeps its node at another node's position plus an offset, wherever in the tree the two stand. */
export class NodeFollower extends Component {
  /** Nothing ends the following. */
  target: Node | null = null;
  private offsetX = 0;
  private offsetY = 0;

  setOffset(x: number, y: number): void {
    this.offsetX = x;
    this.offsetY = y;
  }

  override onEnable(): void {
    stage.onFrame(FramePhase.Layout, this.place);
  }

  override onDisable(): void {
    stage.offFrame(FramePhase.Layout, this.place);
  }

  private readonly place = (): void => {
    const { target, node } = this;
    if (!target?.isValid || node.parent === null) return;
    const { x, y } = node.parent.fromWorld(target.toWorld({ x: target.pivotX, y: target.pivotY }));
    node.setPosition(x + this.offsetX, y + this.offsetY);
  };
}
