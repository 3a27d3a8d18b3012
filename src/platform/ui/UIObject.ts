import { EventTarget, guard, type Listener } from '../events';
import { startDrag, stopDrag } from '../input/Drag';
import { rise } from '../input/rise';
import type { Point } from '../scene/Affine';
import { Node } from '../scene/Node';
import { Tween } from '../tween/Tween';
import type { ChildDef } from './definitions';
import type { Area } from './flow';
import { Relations } from './Relations';
import type { UIComponent } from './UIComponent';
import { UIEvent, UITouch } from './UIEvent';

/** Where a touch is tested: `type` is 2 while a touch ends, else 0. */
export interface TouchPoint extends Point {
  type: number;
}

/**
 * One object of the interface. Its place is its top left corner in its parent, y downwards;
 * its scene node holds the same place with y upwards.
 */
export class UIObject {
  readonly node = new Node();
  parent: UIComponent | null = null;
  /** The package and component that it was made from. */
  packageName = '';
  resourceName = '';
  isDisposed = false;
  touchable = true;
  /** Goes along with a finger that moves on it. */
  draggable = false;
  /** Where it may be dragged, in the root's coordinates; anywhere when none. */
  dragArea: Area | null = null;
  /** The group whose visibility and place it shares. */
  group: UIObject | null = null;
  /** Custom data as the package keeps it: a JSON text, none when empty. */
  data: string | undefined;

  private parsedData: unknown;
  private _x = 0;
  private _y = 0;
  protected _width = 0;
  protected _height = 0;
  private _pivotX = 0;
  private _pivotY = 0;
  private _pivotIsAnchor = false;
  private _rotation = 0;
  private _visible = true;
  private _greyed = false;
  private _enabled = true;
  private _sortingOrder = 0;
  private _isShown = false;
  /** The controllers on whose current page the object is not shown. */
  private offPage: Set<string> | undefined;
  private _events: EventTarget | undefined;
  private _relations: Relations | undefined;

  // ---- hooks

  /** The object and its children exist. */
  onConstruct(): void {}
  /** The settings of this occurrence (title, icon, ...) are applied. */
  onSetup(): void {}
  /** Shown, with all its parents. */
  onEnable(): void {}
  onDisable(): void {}
  onDestroy(): void {}

  /** Applies the settings that the package gives this kind of object; subclasses read their own. */
  setup(_def: ChildDef): void {}

  // ---- identity

  get name(): string {
    return this.node.name;
  }
  set name(value: string) {
    this.node.name = value;
  }

  /** The custom data, parsed on the first read. */
  get dataJsonObj(): unknown {
    if (this.data === undefined) return undefined;
    if (this.parsedData === undefined) {
      try {
        this.parsedData = JSON.parse(this.data);
      } catch (error) {
        console.error(`[${this.resourceName || this.name}] custom data is not JSON:`, error);
        this.parsedData = null;
      }
    }
    return this.parsedData ?? undefined;
  }

  // ---- place and size

  get x(): number {
    return this._x;
  }
  set x(value: number) {
    this.setPosition(value, this._y);
  }
  get y(): number {
    return this._y;
  }
  set y(value: number) {
    this.setPosition(this._x, value);
  }

  setPosition(x: number, y: number): void {
    const dx = x - this._x;
    const dy = y - this._y;
    if (dx === 0 && dy === 0) return;
    this._x = x;
    this._y = y;
    this.place();
    this.onPlaceChanged(dx, dy);
    this._events?.emit(UIEvent.PlaceChanged, dx, dy);
  }

  get width(): number {
    return this._width;
  }
  set width(value: number) {
    this.setSize(value, this._height);
  }
  get height(): number {
    return this._height;
  }
  set height(value: number) {
    this.setSize(this._width, value);
  }

  setSize(width: number, height: number): void {
    const dw = width - this._width;
    const dh = height - this._height;
    if (dw === 0 && dh === 0) return;
    this._width = width;
    this._height = height;
    this.place();
    this.onSizeChanged(dw, dh);
    this._events?.emit(UIEvent.SizeChanged, dw, dh);
    this.parent?.childChanged(this);
  }

  /** The point, in shares of the size, about which the object turns and scales. */
  setPivot(x: number, y: number, asAnchor = this._pivotIsAnchor): void {
    this._pivotX = x;
    this._pivotY = y;
    this._pivotIsAnchor = asAnchor;
    this.place();
  }
  get pivotX(): number {
    return this._pivotX;
  }
  get pivotY(): number {
    return this._pivotY;
  }

  get scaleX(): number {
    return this.node.scaleX;
  }
  set scaleX(value: number) {
    this.node.setScale(value, this.node.scaleY);
  }
  get scaleY(): number {
    return this.node.scaleY;
  }
  set scaleY(value: number) {
    this.node.setScale(this.node.scaleX, value);
  }
  setScale(x: number, y = x): void {
    this.node.setScale(x, y);
  }

  /** Degrees clockwise; reads back exactly as set. */
  get rotation(): number {
    return this._rotation;
  }
  set rotation(value: number) {
    this._rotation = value;
    this.node.angle = -value;
  }

  /** Puts the object into the middle of its parent, or of the given one. */
  center(within: UIObject | null = this.parent): void {
    if (within === null) return;
    const anchorX = this._pivotIsAnchor ? this._pivotX * this._width : 0;
    const anchorY = this._pivotIsAnchor ? this._pivotY * this._height : 0;
    this.setPosition(
      Math.floor((within.width - this._width) / 2) + anchorX,
      Math.floor((within.height - this._height) / 2) + anchorY,
    );
  }

  /** How the object follows others that move or change their size. */
  get relations(): Relations {
    this._relations ??= new Relations(this);
    return this._relations;
  }

  protected onPlaceChanged(_dx: number, _dy: number): void {}
  protected onSizeChanged(_dw: number, _dh: number): void {}

  private place(): void {
    const offsetX = this._pivotX * this._width;
    const offsetY = this._pivotY * this._height;
    const { node } = this;
    node.width = this._width;
    node.height = this._height;
    node.setPivot(offsetX, -offsetY);
    if (this._pivotIsAnchor) node.setPosition(this._x, -this._y);
    else node.setPosition(this._x + offsetX, -(this._y + offsetY));
  }

  // ---- looks

  get alpha(): number {
    return this.node.alpha;
  }
  set alpha(value: number) {
    this.node.alpha = value;
  }

  get visible(): boolean {
    return this._visible;
  }
  set visible(value: boolean) {
    if (value === this._visible) return;
    this._visible = value;
    this.refreshVisible();
  }

  /** Whether it is visible on the current pages, with the groups that it belongs to. */
  get isVisible(): boolean {
    return this._visible && !this.offPage?.size && (this.group === null || this.group.isVisible);
  }

  /** A controller's say in whether the object is shown. */
  setOnPage(controller: string, isOn: boolean): void {
    this.offPage ??= new Set();
    if (isOn) this.offPage.delete(controller);
    else this.offPage.add(controller);
    this.refreshVisible();
  }

  refreshVisible(): void {
    const visible = this.isVisible;
    if (visible !== this.node.visible) {
      this.node.visible = visible;
      this.parent?.childChanged(this);
    }
    this.refreshShown();
  }

  get greyed(): boolean {
    return this._greyed;
  }
  set greyed(value: boolean) {
    if (value === this._greyed) return;
    this._greyed = value;
    this.refreshGrey();
  }

  /** Grey when it or a parent is. */
  get isGreyed(): boolean {
    return this._greyed || (this.parent?.isGreyed ?? false);
  }

  refreshGrey(): void {
    this.node.greyed = this.isGreyed;
  }

  /** Off: grey and dead to touches. */
  get enabled(): boolean {
    return this._enabled;
  }
  set enabled(value: boolean) {
    this._enabled = value;
    this.greyed = !value;
    this.touchable = value;
  }

  /** Lower ones are drawn first; equal ones in the order of adding. */
  get sortingOrder(): number {
    return this._sortingOrder;
  }
  set sortingOrder(value: number) {
    if (value === this._sortingOrder) return;
    this._sortingOrder = value;
    this.parent?.sortChild(this);
  }

  // ---- shown or not

  /** On the UI root, and visible with all its parents. */
  get isShown(): boolean {
    return this._isShown;
  }

  /** The root says true; everything else follows its parent. */
  protected get parentIsShown(): boolean {
    return this.parent?.isShown ?? false;
  }

  refreshShown(): void {
    const shown = this.parentIsShown && this.isVisible && !this.isDisposed;
    if (shown === this._isShown) return;
    this._isShown = shown;
    guard(this, shown ? this.onEnable : this.onDisable, this);
  }

  // ---- coordinates

  /** From the object's own space (y downwards) to the UI root's. */
  localToRoot(point: Point = { x: 0, y: 0 }): Point {
    const world = this.node.toWorld({ x: point.x, y: -point.y });
    const root = this.rootNode.fromWorld(world);
    return { x: root.x, y: -root.y };
  }

  rootToLocal(point: Point): Point {
    const world = this.rootNode.toWorld({ x: point.x, y: -point.y });
    const own = this.node.fromWorld(world);
    return { x: own.x, y: -own.y };
  }

  private get rootNode(): Node {
    let top: UIObject = this;
    while (top.parent !== null) top = top.parent;
    return top.node;
  }

  /** The frontmost touchable object under the point (in the parent's space), itself included. */
  hitTest(point: TouchPoint): UIObject | null {
    const local = this.fromParent(point);
    return this.containsLocal(local) ? this : null;
  }

  protected fromParent(point: TouchPoint): TouchPoint {
    const own = this.node.matrix.inverse().apply({ x: point.x, y: -point.y });
    return { x: own.x, y: -own.y, type: point.type };
  }

  protected containsLocal({ x, y }: Point): boolean {
    return x >= 0 && y >= 0 && x < this._width && y < this._height;
  }

  // ---- events

  get events(): EventTarget {
    this._events ??= new EventTarget();
    return this._events;
  }

  on(event: string, callback: Listener, target?: unknown): void {
    this.events.on(event, callback, target);
  }

  off(event: string, callback: Listener, target?: unknown): void {
    this._events?.off(event, callback, target);
  }

  hasListener(event: string): boolean {
    return this._events?.has(event) ?? false;
  }

  emit(event: string, ...args: unknown[]): void {
    this._events?.emit(event, ...args);
  }

  /** A touch arrives; kinds that react by themselves do it here, before their listeners. */
  receive(touch: UITouch): void {
    this.emit(touch.type, touch);
  }

  /** A click by code, delivered like a player's tap. */
  fireClick(): void {
    const middle = { x: this._width / 2, y: this._height / 2 };
    const { x, y } = this.localToRoot(middle);
    const screen = this.node.toWorld({ x: middle.x, y: -middle.y });
    rise(new UITouch(UIEvent.Click, -1, x, y, { x: screen.x, y: -screen.y }, this));
  }

  /** Moves with a touch that is under way (the latest when none is named), wherever it began. */
  startDrag(touchId?: number): void {
    startDrag(this, touchId);
  }

  /** Stays where it is from now on; no drag end follows. */
  stopDrag(): void {
    stopDrag(this);
  }

  onClick(callback: Listener, target?: unknown): void {
    this.on(UIEvent.Click, callback, target);
  }

  offClick(callback: Listener, target?: unknown): void {
    this.off(UIEvent.Click, callback, target);
  }

  clearClick(): void {
    this._events?.clear(UIEvent.Click);
  }

  // ---- end

  removeFromParent(): void {
    this.parent?.removeChild(this);
  }

  /** Ends the object for good, with the tweens that move it; a second call changes nothing. */
  dispose(): void {
    if (this.isDisposed) return;
    this.removeFromParent();
    this.isDisposed = true;
    Tween.stopAll(this);
    guard(this, this.onDestroy, this);
    this.disposeChildren();
    this._relations?.clear();
    this._events?.clear();
    this.node.destroy();
  }

  /** Runs before the nodes end, so that whoever holds borrowed nodes can give them back. */
  protected disposeChildren(): void {}
}
