import { EventTarget } from '../events';
import { Affine, type Point } from './Affine';
import type { Component } from './Component';
import { Change, changes } from './changes';
import { type Class, classByName, classNameOf } from './classNames';
import type { Visual } from './Visual';

/** Events that a node emits by itself. */
export const NodeEvent = { ChildAdded: 'child-added', ChildRemoved: 'child-removed' } as const;

const RADIANS = Math.PI / 180;

/**
 * One object of the scene: a place among its siblings, a transform (y upwards, degrees counter-clockwise),
 * what it shows, and the components that give it behaviour.
 */
export class Node {
  parent: Node | null = null;
  readonly children: Node[] = [];
  readonly components: Component[] = [];
  isValid = true;
  /** Changes that the renderer has not seen yet, as bits of `Change`. */
  changed = 0;
  /** What the renderer made for the node; nobody else looks at it. */
  view: object | null = null;

  private _x = 0;
  private _y = 0;
  z = 0;
  private _scaleX = 1;
  private _scaleY = 1;
  private _angle = 0;
  private _tiltX = 0;
  private _tiltY = 0;
  private _pivotX = 0;
  private _pivotY = 0;
  private _alpha = 1;
  private _visible = true;
  private _active = true;
  private _inScene = false;
  private _visual: Visual | null = null;
  private _greyed = false;
  private _clip: { x: number; y: number; width: number; height: number } | null = null;
  private _drawList: Node[] | null = null;
  private _events: EventTarget | undefined;
  /** The size that the node stands for; pictures and layouts set it, it may be 0. */
  width = 0;
  height = 0;
  /** It first shows when all pictures beneath it have come, not in pieces. */
  isWhole = false;
  /** Touches on the node's area end here and reach nobody. */
  swallowsTouches = false;

  constructor(public name = '') {}

  // ---- transform

  get x(): number {
    return this._x;
  }
  set x(value: number) {
    if (value === this._x) return;
    this._x = value;
    this.mark(Change.Transform);
  }

  get y(): number {
    return this._y;
  }
  set y(value: number) {
    if (value === this._y) return;
    this._y = value;
    this.mark(Change.Transform);
  }

  setPosition(x: number, y: number, z = this.z): void {
    this.z = z;
    if (x === this._x && y === this._y) return;
    this._x = x;
    this._y = y;
    this.mark(Change.Transform);
  }

  get scaleX(): number {
    return this._scaleX;
  }
  get scaleY(): number {
    return this._scaleY;
  }
  setScale(x: number, y = x): void {
    if (x === this._scaleX && y === this._scaleY) return;
    this._scaleX = x;
    this._scaleY = y;
    this.mark(Change.Transform);
  }

  /** Degrees about the axis that points at the viewer, counter-clockwise. */
  get angle(): number {
    return this._angle;
  }
  set angle(value: number) {
    if (value === this._angle) return;
    this._angle = value;
    this.mark(Change.Transform);
  }

  /** Degrees about the vertical axis: 180 shows the node mirrored, others squeeze it. */
  get tiltY(): number {
    return this._tiltY;
  }
  set tiltY(value: number) {
    if (value === this._tiltY) return;
    this._tiltY = value;
    this.mark(Change.Transform);
  }

  get tiltX(): number {
    return this._tiltX;
  }
  set tiltX(value: number) {
    if (value === this._tiltX) return;
    this._tiltX = value;
    this.mark(Change.Transform);
  }

  /** The inner point that lies at the node's position, about which it turns and scales. */
  get pivotX(): number {
    return this._pivotX;
  }
  get pivotY(): number {
    return this._pivotY;
  }
  setPivot(x: number, y: number): void {
    if (x === this._pivotX && y === this._pivotY) return;
    this._pivotX = x;
    this._pivotY = y;
    this.mark(Change.Transform);
  }

  /** From the node's own space to its parent's. */
  get matrix(): Affine {
    const cos = Math.cos(this._angle * RADIANS);
    const sin = Math.sin(this._angle * RADIANS);
    const sx = this._scaleX * (this._tiltY === 0 ? 1 : Math.cos(this._tiltY * RADIANS));
    const sy = this._scaleY * (this._tiltX === 0 ? 1 : Math.cos(this._tiltX * RADIANS));
    const a = cos * sx;
    const b = sin * sx;
    const c = -sin * sy;
    const d = cos * sy;
    const tx = this._x - a * this._pivotX - c * this._pivotY;
    const ty = this._y - b * this._pivotX - d * this._pivotY;
    return new Affine(a, b, c, d, tx, ty);
  }

  /** From the node's own space to the topmost parent's. */
  get worldMatrix(): Affine {
    let matrix = this.matrix;
    for (let node = this.parent; node !== null; node = node.parent) matrix = node.matrix.after(matrix);
    return matrix;
  }

  toWorld(point: Point): Point {
    return this.worldMatrix.apply(point);
  }

  fromWorld(point: Point): Point {
    return this.worldMatrix.inverse().apply(point);
  }

  // ---- what is shown

  get alpha(): number {
    return this._alpha;
  }
  set alpha(value: number) {
    if (value === this._alpha) return;
    this._alpha = value;
    this.mark(Change.Shown);
  }

  /** Hides the node without stopping anything on it or beneath it. */
  get visible(): boolean {
    return this._visible;
  }
  set visible(value: boolean) {
    if (value === this._visible) return;
    this._visible = value;
    this.mark(Change.Shown);
  }

  /** Set anew, or followed by `redraw`, after any change inside the visual. */
  get visual(): Visual | null {
    return this._visual;
  }
  set visual(value: Visual | null) {
    this._visual = value;
    this.mark(Change.Visual);
  }
  redraw(): void {
    this.mark(Change.Visual);
  }

  /** Draws the node's own visual, not its children, without colour. */
  get greyed(): boolean {
    return this._greyed;
  }
  set greyed(value: boolean) {
    if (value === this._greyed) return;
    this._greyed = value;
    this.mark(Change.Visual);
  }

  /** The part of the node's space in which its children show; y is the lower edge. */
  get clip(): { x: number; y: number; width: number; height: number } | null {
    return this._clip;
  }
  set clip(value: { x: number; y: number; width: number; height: number } | null) {
    this._clip = value;
    this.mark(Change.Clip);
  }

  /** Descendants drawn in this order in place of the children; their places stay those of their parents. */
  get drawList(): Node[] | null {
    return this._drawList;
  }
  set drawList(value: Node[] | null) {
    this._drawList = value;
    this.mark(Change.DrawList);
  }

  // ---- tree

  get siblingIndex(): number {
    return this.parent === null ? 0 : this.parent.children.indexOf(this);
  }
  set siblingIndex(index: number) {
    const siblings = this.parent?.children;
    if (siblings === undefined) return;
    const from = siblings.indexOf(this);
    const to = Math.max(0, Math.min(index, siblings.length - 1));
    if (from === to) return;
    siblings.splice(from, 1);
    siblings.splice(to, 0, this);
    this.parent?.mark(Change.Children);
  }

  addChild(child: Node): void {
    this.insertChild(child, this.children.length);
  }

  insertChild(child: Node, index: number): void {
    if (child.parent === this) {
      child.siblingIndex = index;
      return;
    }
    const wasInScene = child._inScene;
    child.unlink();
    const place = Math.max(0, Math.min(index, this.children.length));
    this.children.splice(place, 0, child);
    child.parent = this;
    this.mark(Change.Children);
    if (wasInScene !== this._inScene || !this.isActiveInScene) child.enterScene(this._inScene);
    else child.refreshComponents();
    this._events?.emit(NodeEvent.ChildAdded, child);
  }

  /** Takes the node out of its parent; it can be added again at any time. */
  detach(): void {
    if (this.parent === null) return;
    this.unlink();
    this.enterScene(false);
  }

  detachChildren(): void {
    for (const child of [...this.children]) child.detach();
  }

  private unlink(): void {
    const parent = this.parent;
    if (parent === null) return;
    parent.children.splice(parent.children.indexOf(this), 1);
    this.parent = null;
    parent.mark(Change.Children);
    parent._events?.emit(NodeEvent.ChildRemoved, this);
  }

  /** A descendant by name or path ("skin/head/attach"). */
  find(path: string): Node | null {
    let node: Node | null = this;
    for (const name of path.split('/')) {
      node = node?.children.find((child) => child.name === name) ?? null;
    }
    return node;
  }

  destroy(): void {
    if (!this.isValid) return;
    this.isValid = false;
    this.detach();
    for (const component of [...this.components]) component.destroy();
    for (const child of [...this.children]) child.destroy();
  }

  // ---- activity

  /** Off: the node is not shown and its components stand still, with all beneath it. */
  get active(): boolean {
    return this._active;
  }
  set active(value: boolean) {
    if (value === this._active) return;
    this._active = value;
    this.mark(Change.Shown);
    this.refreshComponents();
  }

  get isActiveInScene(): boolean {
    return this._inScene && this._active && (this.parent === null || this.parent.isActiveInScene);
  }

  /** Only the stage calls this on its root; children follow their parents. */
  enterScene(inScene: boolean): void {
    this.markScene(inScene);
    this.refreshComponents();
  }

  private markScene(inScene: boolean): void {
    if (this._inScene === inScene) return;
    this._inScene = inScene;
    for (const child of this.children) child.markScene(inScene);
  }

  private refreshComponents(active = this.isActiveInScene): void {
    if (this.components.length > 0) {
      for (const component of [...this.components]) component.follow(active);
    }
    if (this.children.length > 0) {
      for (const child of [...this.children]) child.refreshComponents(active && child._active);
    }
  }

  // ---- components

  addComponent<T extends Component>(type: new () => T): T {
    const component = new type();
    component.node = this;
    this.components.push(component);
    component.follow(this.isActiveInScene);
    return component;
  }

  /** The first component of the class (or registered name), subclasses included. */
  getComponent<T extends Component>(type: Class<T> | string): T | null {
    const wanted = typeof type === 'string' ? classByName(type) : type;
    if (wanted === undefined) {
      return (this.components.find((one) => classNameOf(one.constructor as Class) === type) as T) ?? null;
    }
    return (this.components.find((component) => component instanceof wanted) as T) ?? null;
  }

  getComponentsInChildren<T extends Component>(type: Class<T>): T[] {
    const own = this.components.filter((component): component is T => component instanceof type);
    return own.concat(...this.children.map((child) => child.getComponentsInChildren(type)));
  }

  // ---- events

  get events(): EventTarget {
    this._events ??= new EventTarget();
    return this._events;
  }

  private mark(change: Change): void {
    if (!changes.watched) return;
    if (this.changed === 0) changes.nodes.push(this);
    this.changed |= change;
  }
}
