import type { Area } from '../ui/flow';
import { UIEvent } from '../ui/UIEvent';
import { UIImage } from '../ui/UIImage';
import type { UIObject } from '../ui/UIObject';
import { UIPackage } from '../ui/UIPackage';
import { uiRoot } from '../ui/UIRoot';
import { Drag, stopDrag } from './Drag';
import { ancestry } from './rise';
import { type Touch, touchOf } from './touches';

/** The carried picture lies above every window. */
const frontmost = Number.MAX_SAFE_INTEGER;

/** What a listener of `UIEvent.Drop` gets; the point is in the target's own coordinates. */
export interface Drop {
  target: UIObject;
  x: number;
  y: number;
  /** What the drag was started with. */
  data: unknown;
}

export interface CarryOptions {
  data?: unknown;
  /** The touch that carries it; the latest when not given. */
  touchId?: number;
  /** The object in whose area the picture stays. */
  within?: UIObject;
}

/** The end of a carried picture's touch: first the drop, then the end of the touch on the picture itself. */
class CarryDrag extends Drag {
  constructor(
    private readonly picture: UIImage,
    private readonly data: unknown,
  ) {
    super(picture);
  }

  override end(touch: Touch): void {
    const target = touch.over && ancestry(touch.over).find((object) => object.hasListener(UIEvent.Drop));
    if (target)
      target.emit(UIEvent.Drop, { target, ...target.rootToLocal(touch), data: this.data } satisfies Drop);
    this.picture.receive(touch.event(UIEvent.TouchEnd, this.picture));
    this.picture.dispose();
  }
}

/** A picture carried by the finger, one at a time, and dropped on the nearest object that listens for drops. */
class DragDrop {
  private picture: UIImage | null = null;

  get isRunning(): boolean {
    return this.picture !== null && !this.picture.isDisposed;
  }

  /**
   * Shows the package picture centred on the finger. Answers it, so that the end of its touch can be listened
   * to; nothing when a picture is carried already or no finger is down.
   */
  start(address: string, { data, touchId, within }: CarryOptions = {}): UIObject | null {
    const touch = touchOf(touchId);
    if (this.isRunning || touch === undefined) return null;
    const picture = new UIImage();
    const frame = UIPackage.picture(address);
    if (frame !== null) picture.show(frame);
    picture.touchable = false;
    picture.sortingOrder = frontmost;
    if (within !== undefined) picture.dragArea = rootArea(within);
    picture.setPosition(touch.x - picture.width / 2, touch.y - picture.height / 2);
    this.picture = uiRoot.addChild(picture);
    touch.take(new CarryDrag(picture, data));
    return picture;
  }

  /** Takes the picture away; nothing is dropped and nobody is told. */
  cancel(): void {
    if (this.picture === null) return;
    stopDrag(this.picture);
    this.picture.dispose();
    this.picture = null;
  }
}

function rootArea(object: UIObject): Area {
  const { x, y } = object.localToRoot();
  const far = object.localToRoot({ x: object.width, y: object.height });
  return { x, y, width: far.x - x, height: far.y - y };
}

export const dragDrop = new DragDrop();
