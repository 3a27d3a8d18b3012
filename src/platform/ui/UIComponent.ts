import type { Point } from '../scene/Affine';
import { Node } from '../scene/Node';
import type { Arrangement } from './Arrangement';
import type { Bindings } from './Bindings';
import type { ComponentDef } from './definitions';
import type { PageController } from './PageController';
import type { ScrollPane } from './ScrollPane';
import type { Transition } from './Transition';
import { type TouchPoint, UIObject } from './UIObject';

/** A UI object with children, pages (controllers) and transitions. */
export class UIComponent extends UIObject {
  /** The node in which the children live; scene nodes can be put among them. */
  readonly content = new Node('content');
  readonly children: UIObject[] = [];
  readonly controllers = new Map<string, PageController>();
  readonly transitions = new Map<string, Transition>();
  /** Keeps the children in tidy places that have none of their own. */
  arrangement: Arrangement | null = null;
  /** The classes that apply to what is created inside. */
  bindings: Bindings | null = null;
  scrollPane: ScrollPane | null = null;
  /** Off: touches on areas without a child fall through. */
  solid = true;
  private _clipped = false;

  constructor() {
    super();
    this.node.addChild(this.content);
  }

  /** Applies what the package says of the component itself; kinds with settings of their own read them here. */
  define(_def: ComponentDef): void {}

  // ---- children

  get numChildren(): number {
    return this.children.length;
  }

  addChild<T extends UIObject>(child: T): T {
    return this.addChildAt(child, this.children.length);
  }

  /** The index counts among the children without a sorting order; the others stand by theirs. */
  addChildAt<T extends UIObject>(child: T, index: number): T {
    if (child.parent === this) {
      this.setChildIndex(child, index);
      return child;
    }
    const former = child.parent;
    if (former !== null) former.children.splice(former.children.indexOf(child), 1);
    child.parent = this;
    const place = this.placeFor(child, index);
    const before = this.children[place];
    this.children.splice(place, 0, child);
    this.content.insertChild(child.node, this.nodeIndex(before));
    child.refreshVisible();
    child.refreshGrey();
    former?.onChildrenChanged();
    this.onChildrenChanged();
    return child;
  }

  removeChild(child: UIObject, dispose = false): void {
    const index = this.children.indexOf(child);
    if (index < 0) return;
    this.children.splice(index, 1);
    child.parent = null;
    child.node.detach();
    child.refreshShown();
    this.onChildrenChanged();
    if (dispose) child.dispose();
  }

  removeChildren(dispose = false): void {
    for (const child of [...this.children]) this.removeChild(child, dispose);
  }

  getChild<T extends UIObject = UIObject>(name: string): T | null {
    return (this.children.find((child) => child.name === name) as T) ?? null;
  }

  getChildAt<T extends UIObject = UIObject>(index: number): T | null {
    return (this.children[index] as T) ?? null;
  }

  getChildIndex(child: UIObject): number {
    return this.children.indexOf(child);
  }

  setChildIndex(child: UIObject, index: number): void {
    const from = this.children.indexOf(child);
    if (from < 0) return;
    this.children.splice(from, 1);
    const place = this.placeFor(child, index);
    const before = this.children[place];
    this.children.splice(place, 0, child);
    this.moveNode(child, before);
    this.onChildrenChanged();
  }

  /** Puts a child whose sorting order changed into its place. */
  sortChild(child: UIObject): void {
    this.setChildIndex(child, this.children.length);
  }

  /** A child has another size, or was shown or hidden. */
  childChanged(child: UIObject): void {
    this.arrangement?.childChanged(child);
  }

  /** Called after children were added, removed or moved; layouts hook in here. */
  protected onChildrenChanged(): void {}

  private placeFor({ sortingOrder }: UIObject, index: number): number {
    const first = this.firstFrom(sortingOrder);
    const end = this.firstFrom(sortingOrder + 1);
    return sortingOrder === 0 ? Math.max(first, Math.min(index, end)) : end;
  }

  /** The place of the first child with at least this sorting order. */
  private firstFrom(order: number): number {
    const place = this.children.findIndex(({ sortingOrder }) => sortingOrder >= order);
    return place < 0 ? this.children.length : place;
  }

  private nodeIndex(before: UIObject | undefined): number {
    return before === undefined ? this.content.children.length : before.node.siblingIndex;
  }

  private moveNode(child: UIObject, before: UIObject | undefined): void {
    const nodes = this.content.children;
    const from = child.node.siblingIndex;
    const to = before === undefined ? nodes.length - 1 : before.node.siblingIndex;
    child.node.siblingIndex = before !== undefined && from < to ? to - 1 : to;
  }

  // ---- pages and transitions

  getController(name: string): PageController | null {
    return this.controllers.get(name) ?? null;
  }

  getTransition(name: string): Transition | null {
    return this.transitions.get(name) ?? null;
  }

  // ---- what follows the children

  override refreshShown(): void {
    super.refreshShown();
    for (const child of this.children) child.refreshShown();
  }

  override refreshGrey(): void {
    super.refreshGrey();
    for (const child of this.children) child.refreshGrey();
  }

  get clipped(): boolean {
    return this._clipped;
  }
  set clipped(value: boolean) {
    this._clipped = value;
    this.refreshClip();
  }

  protected override onSizeChanged(dw: number, dh: number): void {
    super.onSizeChanged(dw, dh);
    if (this._clipped) this.refreshClip();
    this.arrangement?.resized(dw, dh);
    this.scrollPane?.onOwnerResized();
  }

  private refreshClip(): void {
    this.node.clip = this._clipped ? { x: 0, y: -this.height, width: this.width, height: this.height } : null;
  }

  // ---- touches

  override hitTest(point: TouchPoint): UIObject | null {
    if (!this.isVisible || !(this.touchable || this.node.swallowsTouches)) return null;
    const local = this.fromParent(point);
    const inside = this.containsLocal(local);
    if (this._clipped && !inside) return null;
    if (this.node.swallowsTouches && inside) return this;
    const inContent = { ...this.toContent(local), type: point.type };
    for (let index = this.children.length - 1; index >= 0; index--) {
      const child = this.children[index]!;
      if (!child.isVisible || !(child.touchable || child.node.swallowsTouches)) continue;
      const hit = child.hitTest(inContent);
      if (hit !== null) return hit;
    }
    return this.solid && inside ? this : null;
  }

  /** From the root's space to that in which the children are placed. */
  rootToContent(point: Point): Point {
    return this.toContent(this.rootToLocal(point));
  }

  /** From the component's own space to that of its content, which scroll panes move and pressed buttons shrink. */
  private toContent(point: Point): Point {
    const { x, y } = this.content.matrix.inverse().apply({ x: point.x, y: -point.y });
    return { x, y: -y };
  }

  // ---- end

  override dispose(): void {
    if (this.isDisposed) return;
    for (const transition of this.transitions.values()) transition.stop();
    this.scrollPane?.dispose();
    super.dispose();
  }

  protected override disposeChildren(): void {
    for (const child of [...this.children]) child.dispose();
  }
}
