import type { Point } from '../scene/Affine';
import { UITouch } from '../ui/UIEvent';
import type { UIObject } from '../ui/UIObject';

/** Something that can go along with a touch: a scroll pane or a dragged object. */
export interface TouchMover {
  /** Whether it goes along with a touch that has moved this far. */
  wants(touch: Touch): boolean;
  grab(touch: Touch): void;
  move(touch: Touch): void;
  /** The finger left while it held the touch. */
  end(touch: Touch): void;
  /** Something else took the touch, or the touch was taken back. */
  lose(): void;
}

/** One finger (or the mouse with its button down) from press to release, in the UI root's coordinates. */
export class Touch {
  x: number;
  y: number;
  readonly startX: number;
  readonly startY: number;
  /** The pressed object and its parents up to the root. */
  path: readonly UIObject[] = [];
  /** What lies under the finger when it leaves; none when the touch is broken off. */
  over: UIObject | null = null;
  /** The host took the touch away: nothing is clicked or dropped. */
  isBroken = false;
  /** Still a tap, not a scroll or a drag. */
  isTap = true;
  /** What goes along with the touch at the moment. */
  mover: TouchMover | null = null;
  private candidates: TouchMover[] = [];
  private releases: (() => void)[] = [];

  constructor(
    readonly id: number,
    point: Point,
    public rawPos: Point,
    readonly isMouse: boolean,
    /** When the finger was where it is, in milliseconds. Frames may draw that much later. */
    public time: number,
  ) {
    this.x = this.startX = point.x;
    this.y = this.startY = point.y;
  }

  /** The farther way from where the touch began, across or down. */
  get distance(): number {
    return Math.max(Math.abs(this.x - this.startX), Math.abs(this.y - this.startY));
  }

  /** Offers to go along; of several, the first one that wants the touch gets it. */
  offer(mover: TouchMover): void {
    this.candidates.push(mover);
  }

  /** Hands the touch to the mover; whatever held it stops. */
  take(mover: TouchMover): void {
    const former = this.mover;
    this.candidates = this.candidates.filter((other) => other !== mover);
    this.mover = mover;
    former?.lose();
    this.loseTap();
    mover.grab(this);
  }

  /** Takes the touch away from the mover, for good. */
  refuse(mover: TouchMover): void {
    this.candidates = this.candidates.filter((other) => other !== mover);
    if (this.mover !== mover) return;
    this.mover = null;
    mover.lose();
  }

  /** The touch as the target's listeners get to know it. */
  event(type: string, target: UIObject): UITouch {
    return new UITouch(type, this.id, this.x, this.y, this.rawPos, target);
  }

  moveTo(point: Point, rawPos: Point, time: number): void {
    this.time = time;
    this.x = point.x;
    this.y = point.y;
    this.rawPos = rawPos;
  }

  /** Moves what holds the touch, or finds what wants it. */
  drive(): void {
    if (this.mover !== null) {
      this.mover.move(this);
      return;
    }
    const mover = this.candidates.find((candidate) => candidate.wants(this));
    if (mover !== undefined) this.take(mover);
  }

  finish(): void {
    const { mover } = this;
    this.mover = null;
    this.candidates = [];
    mover?.end(this);
    this.release();
  }

  /** Calls back once: when the finger leaves, or when the touch becomes a scroll or a drag. */
  onRelease(callback: () => void): void {
    this.releases.push(callback);
  }

  loseTap(): void {
    this.isTap = false;
    this.release();
  }

  private release(): void {
    const { releases } = this;
    this.releases = [];
    for (const callback of releases) callback();
  }
}

/** The touches that are under way, by id. */
export const touches = new Map<number, Touch>();

/** The touch of the id, else the latest one. */
export function touchOf(id: number | undefined): Touch | undefined {
  return id === undefined ? [...touches.values()].at(-1) : touches.get(id);
}
