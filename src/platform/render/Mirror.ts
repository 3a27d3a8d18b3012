import { Container, type RenderGroup } from 'pixi.js';
import { changes } from '../scene/changes';
import type { Node } from '../scene/Node';
import { NodeView } from './NodeView';
import { Painter } from './Painter';

/** Nodes this deep beneath the root (windows, the battle scene) are batched apart from each other. */
const groupDepth = 3;

/** Keeps a pixi.js tree equal to the tree of nodes by looking only at what changed. */
export class Mirror {
  readonly root = new Container({ isRenderGroup: true });
  readonly painter = new Painter();
  private left: NodeView[] = [];
  private toOrder: NodeView[] = [];
  /** Whose pictures are still coming, and which show when all are there. */
  private readonly gathering = new Set<NodeView>();

  constructor(root: Node) {
    changes.watched = true;
    this.root.addChild(new NodeView(root, this));
    this.finish();
  }

  /** Takes over the changes since the last call; answers whether there were any. */
  follow(): boolean {
    const { nodes } = changes;
    if (nodes.length === 0) return false;
    changes.nodes = [];
    for (const node of nodes) {
      const { changed } = node;
      node.changed = 0;
      (node.view as NodeView | null)?.follow(changed);
    }
    this.finish();
    return true;
  }

  /** A view that left its parent; it is discarded unless it has another one by the end of the frame. */
  leave(view: NodeView): void {
    this.left.push(view);
  }

  gather(view: NodeView): void {
    this.gathering.add(view);
  }

  isGathering(view: NodeView): boolean {
    return this.gathering.has(view);
  }

  orderLater(view: NodeView): void {
    this.toOrder.push(view);
  }

  /** Splits the tree where much changes together, so that one window's changes leave the others' batches alone. */
  group(view: NodeView): void {
    let depth = 0;
    for (let { parent } = view.node; parent !== null; parent = parent.parent) depth++;
    if (depth === groupDepth) view.enableRenderGroup();
  }

  /** Draws all pictures and texts anew, as sharp as the screen shows them. */
  setDensity(density: number): void {
    if (density === this.painter.glyphs.density) return;
    this.painter.glyphs.density = density;
    this.repaint();
  }

  /** Draws all characters anew, with the fonts that are there by now. */
  renewTexts(): void {
    this.painter.glyphs.clear();
    this.repaint();
  }

  private repaint(): void {
    for (const child of this.root.children) (child as NodeView).repaint();
    this.rebuild(this.root.renderGroup);
  }

  /** Frees pictures and characters that nothing shows any more. */
  sweep(): void {
    const { glyphs, sheets } = this.painter;
    if (glyphs.isFull) this.renewTexts();
    if (sheets.sweep()) this.rebuild(this.root.renderGroup);
  }

  /** For batches that lack what is new, or still name pictures that are gone. */
  rebuild(group: RenderGroup): void {
    group.structureDidChange = true;
    for (const child of group.renderGroupChildren) this.rebuild(child);
  }

  private finish(): void {
    for (const view of this.toOrder) if (!view.destroyed) view.order();
    this.toOrder = [];
    for (const view of this.left) if (!view.destroyed && view.parent === null) view.discard();
    this.left = [];
    for (const view of this.gathering) {
      if (!view.destroyed && !(view.visible && view.isComplete)) continue;
      this.gathering.delete(view);
      if (!view.destroyed) view.showNode();
    }
  }
}
