import { type Touch, type TouchMover, touches } from '../input/touches';
import { FramePhase, stage } from '../scene/Stage';
import type { Area } from './flow';
import { ScrollAxis } from './ScrollAxis';
import { ScrollBar } from './ScrollBar';
import type { UIComponent } from './UIComponent';
import { UIEvent, type UITouch } from './UIEvent';

export type ScrollDirection = 'vertical' | 'horizontal' | 'both';

/** How far a finger moves before the content goes along. */
const touchSensitivity = 20;
const defaultStep = 25;
const glideTime = 0.4;
/** The speed of a let go content is that of the finger over its last milliseconds. */
const speedSpan = 100;

interface Sample {
  time: number;
  x: number;
  y: number;
}

/**
 * Moves a component's content inside its area. `UIEvent.Scroll` tells every move; `UIEvent.ScrollEnd` tells
 * each time that a scroll comes to rest at the end of the content.
 */
export class ScrollPane implements TouchMover {
  /** Off: neither finger nor wheel moves the content, code still does. */
  byTouch = true;
  /** What `step` moves by. */
  scrollStep = defaultStep;
  private readonly x = new ScrollAxis();
  private readonly y = new ScrollAxis();
  private readonly bars: { x: ScrollBar | null; y: ScrollBar | null };
  private contentSize = { width: 0, height: 0 };
  private sizeIsGiven = false;
  private isStepping = false;
  private grabbed = { x: 0, y: 0, fingerX: 0, fingerY: 0 };
  private samples: Sample[] = [];

  constructor(
    private readonly owner: UIComponent,
    private readonly direction: ScrollDirection,
    /** Called after each move, before anybody is told. */
    private readonly onMoved: () => void = () => {},
  ) {
    this.bars = {
      x: direction === 'vertical' ? null : new ScrollBar(this.x, false),
      y: direction === 'horizontal' ? null : new ScrollBar(this.y, true),
    };
    for (const bar of [this.bars.x, this.bars.y]) if (bar !== null) owner.node.addChild(bar.node);
    owner.on(UIEvent.TouchBegin, this.onTouchBegin, this);
    this.onOwnerResized();
  }

  /** Off for short strips, such as a window's tabs. */
  set showsBars(value: boolean) {
    for (const bar of [this.bars.x, this.bars.y]) if (bar !== null) bar.node.alpha = value ? 1 : 0;
  }

  // ---- sizes

  /** The farthest positions. */
  get endX(): number {
    this.measure();
    return this.x.end;
  }
  get endY(): number {
    this.measure();
    return this.y.end;
  }

  get contentWidth(): number {
    this.measure();
    return this.contentSize.width;
  }
  get contentHeight(): number {
    this.measure();
    return this.contentSize.height;
  }

  /** For owners that know their content's size; otherwise the children's places tell it. */
  setContentSize(width: number, height: number): void {
    this.sizeIsGiven = true;
    if (width === this.contentSize.width && height === this.contentSize.height) return;
    this.takeSize(width, height);
    this.keepInside();
  }

  onOwnerResized(): void {
    this.x.view = this.owner.width;
    this.y.view = this.owner.height;
    this.keepInside();
  }

  /** The content begins anew after this length, without an end. */
  set loop(length: number) {
    this.main.loop = length;
    this.refreshBars();
  }

  // ---- position

  get posX(): number {
    return this.x.position;
  }
  set posX(value: number) {
    this.scrollTo(value, this.y.position);
  }
  get posY(): number {
    return this.y.position;
  }
  set posY(value: number) {
    this.scrollTo(this.x.position, value);
  }

  /** Goes to the nearest position that there is. */
  scrollTo(x: number, y: number, animated = false): void {
    this.measure();
    if (animated) {
      if (!this.isMoving && this.x.clamp(x) === this.posX && this.y.clamp(y) === this.posY) return;
      this.x.glideTo(x, glideTime);
      this.y.glideTo(y, glideTime);
      this.keepStepping();
      return;
    }
    const { posX, posY } = this;
    this.x.jump(x);
    this.y.jump(y);
    this.regrab();
    if (posX !== this.posX || posY !== this.posY) this.moved();
  }

  toStart(animated = false): void {
    this.scrollTo(0, 0, animated);
  }

  /** So many steps on, back when negative. */
  step(count: number, animated = false): void {
    this.advance(count * this.scrollStep, animated);
  }

  page(count: number, animated = false): void {
    this.advance(count * this.main.view, animated);
  }

  /** Brings an area of the content into view, as little as needed or as the first thing seen. */
  reveal(area: Area, animated = false, asFirst = false): void {
    const near = ({ position, view }: ScrollAxis, start: number, length: number) => {
      const end = start + length;
      if (asFirst) return start;
      if (start <= position) return end >= position + view ? position : start;
      return length > view ? start : Math.max(position, end - view);
    };
    this.measure();
    const x = this.direction === 'vertical' ? this.posX : near(this.x, area.x, area.width);
    const y = this.direction === 'horizontal' ? this.posY : near(this.y, area.y, area.height);
    if (x !== this.posX || y !== this.posY || this.isMoving) this.scrollTo(x, y, animated);
  }

  /** Moves the position and all that is under way, when what lies before the view changed its size. */
  shift(distance: number): void {
    this.main.shift(distance);
    if (this.main === this.x) this.grabbed.x += distance;
    else this.grabbed.y += distance;
    for (const sample of this.samples) {
      if (this.main === this.x) sample.x += distance;
      else sample.y += distance;
    }
    this.place();
  }

  get isMoving(): boolean {
    return this.x.isMoving || this.y.isMoving;
  }

  // ---- touches

  /** Lets go of a finger that scrolls, or that could begin to. */
  cancelDragging(): void {
    for (const touch of touches.values()) touch.refuse(this);
  }

  wants(touch: Touch): boolean {
    if (!this.byTouch || touch.distance < touchSensitivity) return false;
    const dx = Math.abs(touch.x - touch.startX);
    const dy = Math.abs(touch.y - touch.startY);
    if (this.direction === 'both') return this.x.hasRoom || this.y.hasRoom;
    if (this.direction === 'vertical' ? dy < dx : dx < dy) return false;
    // A content that fits is only pulled where somebody waits for its end.
    return this.main.hasRoom || this.owner.hasListener(UIEvent.ScrollEnd);
  }

  /** The latest finger has it. */
  grab(touch: Touch): void {
    for (const other of touches.values()) if (other !== touch) other.refuse(this);
    this.x.stop();
    this.y.stop();
    const finger = this.owner.rootToLocal(touch);
    this.grabbed = { x: this.posX, y: this.posY, fingerX: finger.x, fingerY: finger.y };
    this.samples = [{ time: touch.time, x: this.posX, y: this.posY }];
  }

  move(touch: Touch): void {
    const finger = this.owner.rootToLocal(touch);
    if (this.direction !== 'vertical') this.x.follow(this.grabbed.x + this.grabbed.fingerX - finger.x);
    if (this.direction !== 'horizontal') this.y.follow(this.grabbed.y + this.grabbed.fingerY - finger.y);
    const { time } = touch;
    this.samples = this.samples.filter((sample) => time - sample.time <= speedSpan);
    this.samples.push({ time, x: this.posX, y: this.posY });
    this.moved();
  }

  end({ time }: Touch): void {
    const first = this.samples.find((sample) => time - sample.time <= speedSpan);
    const seconds = first === undefined ? 0 : (time - first.time) / 1000;
    this.x.fly(seconds > 0 ? (this.posX - first!.x) / seconds : 0);
    this.y.fly(seconds > 0 ? (this.posY - first!.y) / seconds : 0);
    this.keepStepping();
  }

  lose(): void {
    this.x.fly(0);
    this.y.fly(0);
    this.keepStepping();
  }

  /** Answers whether it moved, so that a pane at its end leaves the wheel to the one around it. */
  turnWheel(dx: number, dy: number): boolean {
    if (!this.byTouch) return false;
    const { posX, posY } = this;
    const isTurned = this.direction === 'horizontal' && dx === 0;
    this.scrollTo(posX + (isTurned ? dy : dx), posY + (isTurned ? 0 : dy));
    if (posX === this.posX && posY === this.posY) return false;
    this.tellEnd();
    return true;
  }

  private onTouchBegin({ touchId }: UITouch): void {
    const touch = touches.get(touchId);
    if (touch === undefined) return;
    this.measure();
    touch.offer(this);
    if (!this.x.isFlying && !this.y.isFlying) return;
    // The finger stops the content; it does not mean what happens to pass beneath it.
    touch.loseTap();
    this.lose();
  }

  // ---- movement

  private get main(): ScrollAxis {
    return this.direction === 'horizontal' ? this.x : this.y;
  }

  private advance(distance: number, animated: boolean): void {
    // Quick taps on an arrow add up.
    if (this.direction === 'horizontal') this.scrollTo(this.x.goal + distance, this.posY, animated);
    else this.scrollTo(this.posX, this.y.goal + distance, animated);
  }

  private keepStepping(): void {
    if (this.isStepping) return;
    this.isStepping = true;
    stage.onFrame(FramePhase.Animate, this.stepFrame);
  }

  private readonly stepFrame = (seconds: number): void => {
    const wasMoving = this.isMoving;
    this.x.step(seconds);
    this.y.step(seconds);
    if (wasMoving) this.moved();
    if (this.isMoving) return;
    this.stopStepping();
    this.tellEnd();
  };

  private stopStepping(): void {
    this.isStepping = false;
    stage.offFrame(FramePhase.Animate, this.stepFrame);
  }

  private tellEnd(): void {
    if (this.main.isAtEnd) this.owner.emit(UIEvent.ScrollEnd, this.owner);
  }

  private moved(): void {
    this.place();
    this.goRound();
    this.onMoved();
    this.owner.emit(UIEvent.Scroll, this.owner);
  }

  /** A looping content starts anew without anybody seeing it. */
  private goRound(): void {
    const { loop, position } = this.main;
    if (loop === 0 || (position >= 0 && position < loop)) return;
    this.shift(-Math.floor(position / loop) * loop);
  }

  private place(): void {
    this.owner.content.setPosition(-this.posX, this.posY);
    this.refreshBars();
  }

  private refreshBars(): void {
    this.bars.x?.refresh(this.owner.height);
    this.bars.y?.refresh(this.owner.width);
  }

  private measure(): void {
    if (this.sizeIsGiven) return;
    let width = 0;
    let height = 0;
    for (const child of this.owner.children) {
      width = Math.max(width, child.x + child.width * child.scaleX);
      height = Math.max(height, child.y + child.height * child.scaleY);
    }
    this.takeSize(width, height);
    this.refreshBars();
  }

  private takeSize(width: number, height: number): void {
    this.contentSize = { width, height };
    if (this.direction !== 'vertical') this.x.content = width;
    if (this.direction !== 'horizontal') this.y.content = height;
  }

  private keepInside(): void {
    const isFree = !this.isMoving && ![...touches.values()].some((touch) => touch.mover === this);
    const { posX, posY } = this;
    if (isFree && (posX !== this.x.clamp(posX) || posY !== this.y.clamp(posY))) this.scrollTo(posX, posY);
    else this.refreshBars();
  }

  /** A position set by code under a scrolling finger becomes the finger's new start. */
  private regrab(): void {
    const touch = [...touches.values()].find(({ mover }) => mover === this);
    if (touch !== undefined) this.grab(touch);
  }

  dispose(): void {
    this.cancelDragging();
    this.stopStepping();
    this.owner.off(UIEvent.TouchBegin, this.onTouchBegin, this);
    this.bars.x?.node.destroy();
    this.bars.y?.node.destroy();
  }
}
