import type { Point } from '../scene/Affine';
import { UIEvent } from '../ui/UIEvent';
import type { UIObject } from '../ui/UIObject';
import { type Touch, type TouchMover, touches, touchOf } from './touches';

/** How far a finger, or the mouse, moves before a draggable object goes along. */
const touchSensitivity = 10;
const mouseSensitivity = 2;

/** An object that moves with a touch. */
export class Drag implements TouchMover {
  private offsetX = 0;
  private offsetY = 0;

  constructor(
    readonly object: UIObject,
    /** Begun by the player on the object itself, which is told so. */
    private readonly isOwn = false,
  ) {}

  wants(touch: Touch): boolean {
    return touch.distance >= (touch.isMouse ? mouseSensitivity : touchSensitivity);
  }

  grab(touch: Touch): void {
    const finger = this.inParent(touch);
    this.offsetX = this.object.x - finger.x;
    this.offsetY = this.object.y - finger.y;
    if (this.isOwn) this.tell(UIEvent.DragStart, touch);
  }

  move(touch: Touch): void {
    const { object } = this;
    if (object.isDisposed) return;
    const finger = this.inParent(touch);
    let x = finger.x + this.offsetX;
    let y = finger.y + this.offsetY;
    const area = object.dragArea;
    if (area !== null) {
      const corner = this.inParent(area);
      const far = this.inParent({ x: area.x + area.width, y: area.y + area.height });
      x = Math.max(corner.x, Math.min(x, far.x - object.width));
      y = Math.max(corner.y, Math.min(y, far.y - object.height));
    }
    object.setPosition(x, y);
    this.tell(UIEvent.DragMove, touch);
  }

  end(touch: Touch): void {
    this.tell(touch.isBroken ? UIEvent.DragBreak : UIEvent.DragEnd, touch);
  }

  lose(): void {}

  private tell(type: string, touch: Touch): void {
    this.object.emit(type, touch.event(type, this.object));
  }

  private inParent(point: Point): Point {
    return this.object.parent?.rootToContent(point) ?? point;
  }
}

/** Lets an object go along with a touch that is under way: the given one, else the latest. */
export function startDrag(object: UIObject, touchId?: number): void {
  touchOf(touchId)?.take(new Drag(object));
}

/** Stops an object that goes along with a touch where it is; nobody is told. */
export function stopDrag(object: UIObject): void {
  for (const touch of touches.values()) {
    if (touch.mover instanceof Drag && touch.mover.object === object) touch.refuse(touch.mover);
  }
}
