import { clock } from '../clock';
import type { Point } from '../scene/Affine';
import { UIComponent } from '../ui/UIComponent';
import { UIEvent } from '../ui/UIEvent';
import { endTyping } from '../ui/UIInput';
import type { UIObject } from '../ui/UIObject';
import { UIRichText } from '../ui/UIRichText';
import { uiRoot } from '../ui/UIRoot';
import { Drag } from './Drag';
import { ancestry, rise } from './rise';
import { Touch, touches } from './touches';

/** How far from its beginning a touch may end and still be a tap. */
const tapRange = 50;

/** What a hit test is told of the touch that it belongs to. */
const HitType = { Other: 0, TouchEnd: 2 } as const;

/**
 * Turns the host's touches, in screen coordinates, into the events of UI objects. Hosts that know when a touch happened
 * tell it in milliseconds, by a clock of their own.
 */
class TouchInput {
  begin(id: number, x: number, y: number, isMouse = false, time = clock.sinceStart): void {
    this.cancel(id);
    const touch = new Touch(id, uiRoot.toRoot({ x, y }), { x, y }, isMouse, time);
    touches.set(id, touch);
    uiRoot.emit(UIEvent.Press, touch.event(UIEvent.Press, uiRoot));
    const target = this.hit({ x, y }, HitType.Other);
    if (target === null) return;
    touch.path = ancestry(target);
    const draggable = touch.path.find((object) => object.draggable);
    if (draggable !== undefined) touch.offer(new Drag(draggable, true));
    rise(touch.event(UIEvent.TouchBegin, target));
  }

  move(id: number, x: number, y: number, time = clock.sinceStart): void {
    const touch = touches.get(id);
    if (touch === undefined) return;
    touch.moveTo(uiRoot.toRoot({ x, y }), { x, y }, time);
    touch.drive();
    const target = touch.path[0];
    if (target !== undefined) rise(touch.event(UIEvent.TouchMove, target));
  }

  /**
   * What is being typed is finished first, so that a button finds the whole text.
   * Those that were pressed but left by the finger hear the end first; then a tapped link; then the end rises
   * from the object under the finger; then the click, the same way.
   */
  end(id: number, x: number, y: number, time = clock.sinceStart): void {
    const touch = touches.get(id);
    if (touch === undefined) return;
    endTyping();
    touch.moveTo(uiRoot.toRoot({ x, y }), { x, y }, time);
    touch.over = this.hit({ x, y }, HitType.TouchEnd);
    const isTap = touch.isTap && touch.distance <= tapRange;
    const path = touch.over === null ? [] : ancestry(touch.over);
    this.finish(touch, path);
    if (touch.over === null) return;
    if (isTap && touch.over instanceof UIRichText) touch.over.tap(touch.x, touch.y);
    rise(touch.event(UIEvent.TouchEnd, touch.over));
    const clicked = isTap ? path.find((object) => touch.path.includes(object)) : undefined;
    if (clicked !== undefined) rise(touch.event(UIEvent.Click, clicked));
  }

  /** The host took the touch away: what was pressed is let go, nothing is clicked or dropped. */
  cancel(id: number): void {
    const touch = touches.get(id);
    if (touch === undefined) return;
    touch.isBroken = true;
    this.finish(touch, []);
  }

  /** Scrolls what lies under the mouse by so many screen points. */
  wheel(x: number, y: number, dx: number, dy: number): void {
    const target = this.hit({ x, y }, HitType.Other);
    if (target === null) return;
    const way = uiRoot.toRoot({ x: dx, y: dy });
    for (const object of ancestry(target)) {
      if (object instanceof UIComponent && object.scrollPane?.turnWheel(way.x, way.y)) return;
    }
  }

  private finish(touch: Touch, path: readonly UIObject[]): void {
    touches.delete(touch.id);
    touch.finish();
    for (const object of touch.path) {
      if (!path.includes(object)) object.receive(touch.event(UIEvent.TouchEnd, object));
    }
  }

  private hit(screen: Point, type: number): UIObject | null {
    const target = uiRoot.hitTest({ ...screen, type });
    return target?.node.swallowsTouches ? null : target;
  }
}

export const touchInput = new TouchInput();
