import { type InstructionSet, type Renderer, type RenderLayer, ViewContainer } from 'pixi.js';
import { Change } from '../scene/changes';
import type { Node } from '../scene/Node';
import { ClipEffect, type ClipPipe } from './ClipPipe';
import type { Mirror } from './Mirror';
import type { NodePipe } from './NodePipe';
import type { Painting } from './Painter';
import type { Patch } from './Patch';
import { Quad } from './Quad';

const radians = Math.PI / 180;
const clipEffect = new ClipEffect();
const nothing: Painting = { patches: [], sheets: [] };

/**
 * What pixi.js draws for one node of the scene: its visual as quads, then its children.
 *
 * It stands on inner parts of pixi.js, of which package.json therefore names the exact version. After an update compare
 * what is overridden here with pixi's `ViewContainer` and `Container`, and `Quad` with its `BatchableSprite`; then look
 * at a list that scrolls, a fight, and a page that shows again after another one.
 */
export class NodeView extends ViewContainer {
  override readonly renderPipeId: string = 'node';
  batched = true;
  readonly quads: Quad[] = [];
  /** How many quads the present batches hold. */
  builtQuads = 0;
  private painting: Painting | null = null;
  /** Set when the node's draw list orders what lies beneath it. */
  private drawList: NodeView[] | null = null;
  /** The view whose draw list holds this one; only that one draws it. */
  private listedBy: NodeView | null = null;
  private isTurn = false;

  constructor(
    readonly node: Node,
    private readonly mirror: Mirror,
  ) {
    super({});
    this.allowChildren = true;
    node.view = this;
    node.changed = 0;
    mirror.group(this);
    if (node.isWhole) mirror.gather(this);
    this.showNode();
    if (node.visual !== null) this.paint();
    if (node.clip !== null) this.clip();
    if (node.children.length > 0) this.arrange();
    if (node.drawList !== null) mirror.orderLater(this);
  }

  /** Takes over what changed of the node. */
  follow(changed: number): void {
    if (changed & Change.Transform) this._onUpdate();
    if (changed === Change.Transform) return;
    if (changed & Change.Shown) this.showNode();
    if (changed & Change.Visual) this.paint();
    if (changed & Change.Children) this.arrange();
    if (changed & Change.Clip) this.clip();
    if (changed & Change.DrawList) this.mirror.orderLater(this);
  }

  /** Paints the visual of this and every view beneath it anew, after a change of the screen's density. */
  repaint(): void {
    if (this.painting !== null) this.paint();
    for (const child of this.children) (child as NodeView).repaint();
  }

  /** Ends the view and all beneath it; their nodes get new ones when they are shown again. */
  discard(): void {
    for (const child of [...this.children]) (child as NodeView).discard();
    if (this.painting !== null) this.mirror.painter.discard(this.painting);
    if (this.drawList !== null) this.unlist(this.drawList);
    this.node.view = null;
    this.destroy();
  }

  // ---- following the node

  showNode(): void {
    const wasShown = this.visible;
    this.alpha = this.mirror.isGathering(this) ? 0 : this.node.alpha;
    this.visible = this.node.visible && this.node.active;
    if (this.visible && !wasShown) this.rebuildGroups();
  }

  /** Nothing that could be seen of it waits for its picture. */
  get isComplete(): boolean {
    const { patches, sheets } = this.painting ?? nothing;
    if (patches.length === 0 && sheets.some(({ isReady }) => !isReady)) return false;
    return this.children.every((child) => !child.visible || (child as NodeView).isComplete);
  }

  /** Batches of their own don't follow what changes while something above them is hidden. */
  private rebuildGroups(): void {
    const groups = this.renderGroup ? [this.renderGroup] : this.parentRenderGroup?.renderGroupChildren;
    for (const group of groups ?? []) this.mirror.rebuild(group);
  }

  private paint(): void {
    const former = this.painting;
    const { visual } = this.node;
    this.painting = visual === null ? null : this.mirror.painter.paint(this.node, visual);
    this.showPatches(this.painting?.patches ?? []);
    if (former !== null) this.mirror.painter.discard(former);
  }

  private showPatches(patches: readonly Patch[]): void {
    const { quads } = this;
    quads.length = Math.min(quads.length, patches.length);
    patches.forEach((patch, index) => {
      quads[index] ??= new Quad(this);
      quads[index].show(patch);
    });
    this.onViewUpdate();
  }

  private clip(): void {
    if (this.node.clip !== null) this.addEffect(clipEffect);
    else this.removeEffect(clipEffect);
  }

  /** Brings the children's views into the order of the nodes. */
  private arrange(): void {
    const { children } = this.node;
    for (const child of [...this.children] as NodeView[]) {
      if (child.node.parent === this.node) continue;
      this.removeChild(child);
      this.mirror.leave(child);
    }
    children.forEach((node, index) => {
      const view = (node.view as NodeView | null) ?? new NodeView(node, this.mirror);
      if (this.children[index] !== view) this.addChildAt(view, index);
    });
  }

  /** y points upwards in the node and downwards here. */
  override updateLocalTransform(): void {
    const { node, localTransform: matrix } = this;
    let a = node.scaleX;
    let d = node.scaleY;
    let b = 0;
    let c = 0;
    if (node.tiltY !== 0) a *= Math.cos(node.tiltY * radians);
    if (node.tiltX !== 0) d *= Math.cos(node.tiltX * radians);
    if (node.angle !== 0) {
      const cos = Math.cos(node.angle * radians);
      const sin = Math.sin(node.angle * radians);
      b = -sin * a;
      c = sin * d;
      a *= cos;
      d *= cos;
    }
    const { pivotX, pivotY } = node;
    matrix.a = a;
    matrix.b = b;
    matrix.c = c;
    matrix.d = d;
    matrix.tx = node.x - a * pivotX + c * pivotY;
    matrix.ty = -node.y - b * pivotX + d * pivotY;
  }

  protected override updateBounds(): void {
    const { bounds } = this.quads[0] ?? {};
    if (bounds !== undefined) this._bounds.set(bounds.minX, bounds.minY, bounds.maxX, bounds.maxY);
  }

  // ---- draw lists

  /** Takes over the node's draw list, once all its views exist. */
  order(): void {
    if (this.drawList !== null) this.unlist(this.drawList);
    this.drawList =
      this.node.drawList?.flatMap(({ view }) => (view instanceof NodeView ? [view] : [])) ?? null;
    for (const view of this.drawList ?? []) view.listedBy = this;
    this._markStructureAsChanged();
  }

  private unlist(list: readonly NodeView[]): void {
    for (const view of list) if (view.listedBy === this) view.listedBy = null;
  }

  override collectRenderables(instructions: InstructionSet, renderer: Renderer, layer: RenderLayer): void {
    if (this.listedBy === null || this.isTurn) super.collectRenderables(instructions, renderer, layer);
  }

  override collectRenderablesSimple(
    instructions: InstructionSet,
    renderer: Renderer,
    layer: RenderLayer,
  ): void {
    if (this.quads.length > 0 || this.builtQuads > 0) {
      (renderer.renderPipes as Renderer['renderPipes'] & { node: NodePipe }).node.addRenderable(
        this,
        instructions,
      );
    }
    this.didViewUpdate = false;
    for (const child of this.children) child.collectRenderables(instructions, renderer, layer);
    if (this.drawList !== null) this.collectList(this.drawList, instructions, renderer, layer);
  }

  /** The listed views in their order, each within the clips of its real parents. */
  private collectList(
    list: readonly NodeView[],
    instructions: InstructionSet,
    renderer: Renderer,
    layer: RenderLayer,
  ): void {
    const { clip } = renderer.renderPipes as Renderer['renderPipes'] & { clip: ClipPipe };
    let open: NodeView[] = [];
    for (const view of list) {
      const clips = view.clipsWithin(this);
      if (clips === null) continue;
      const same = open.findIndex((one, index) => one !== clips[index]);
      const kept = same < 0 ? open.length : same;
      for (let index = open.length; index > kept; index--) clip.pop(clipEffect, this, instructions);
      for (const one of clips.slice(kept)) clip.push(clipEffect, one, instructions);
      open = clips;
      view.isTurn = true;
      view.collectRenderables(instructions, renderer, layer);
      view.isTurn = false;
    }
    for (const _ of open) clip.pop(clipEffect, this, instructions);
  }

  /** The clipping parents below the owner, outermost first; nothing when the view has left the owner. */
  private clipsWithin(owner: NodeView): NodeView[] | null {
    const clips: NodeView[] = [];
    for (let view = this.parent as NodeView | null; view !== owner; view = view.parent as NodeView | null) {
      if (view === null) return null;
      if (view.node.clip !== null) clips.unshift(view);
    }
    return clips;
  }
}
