/*
 * Drives `touchInput` with simulated fingers on the shared `uiRoot` and checks what objects are
 * told and where they end up. Fingers are given in screen points, while sizes, positions and
 * scroll offsets are in UI units, two to a point, so most expected numbers come from doubled
 * finger coordinates. Listeners append to `calls`, which makes their order part of the check.
 * Frames pass only by `stage.step`, which carries glides and animated scrolling on. Each test
 * starts with a new window and an empty list.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { usePackage } from '#tests/fixtures/testPackages';
import { stage } from '../scene/Stage';
import { ScrollPane } from '../ui/ScrollPane';
import { UIButton } from '../ui/UIButton';
import { UIComponent } from '../ui/UIComponent';
import { UIEvent, type UITouch } from '../ui/UIEvent';
import { UIInput, useKeyboard } from '../ui/UIInput';
import type { TouchPoint, UIObject } from '../ui/UIObject';
import { UIRichText } from '../ui/UIRichText';
import { uiRoot } from '../ui/UIRoot';
import { type Drop, dragDrop } from './DragDrop';
import { InputBlocker } from './InputBlocker';
import { touchInput } from './TouchInput';

usePackage('Test', { pictures: { Gem: { size: [100, 100] } } });

function place<T extends UIObject>(
  object: T,
  x: number,
  y: number,
  size: number,
  parent: UIComponent = uiRoot,
): T {
  object.setSize(size, size);
  object.setPosition(x, y);
  return parent.addChild(object);
}

/**
 * Down and up on one spot with no move between, so nothing here can turn into a drag.
 */
function tap(x: number, y: number): void {
  touchInput.begin(0, x, y);
  touchInput.end(0, x, y);
}

/** Moves the finger in steps of a frame, 10 points each. */
function slide(dx: number, dy: number, x: number, y: number): void {
  // The longer way sets the number of steps: 50 by 50 makes 5 steps of 10 on both axes. The first
  // move is already one step away from the start, so `begin` has to come before.
  const steps = Math.max(Math.abs(dx), Math.abs(dy)) / 10;
  for (let step = 1; step <= steps; step++) {
    stage.step(1 / 60);
    touchInput.move(0, x + (dx * step) / steps, y + (dy * step) / steps);
  }
}

let window: UIComponent;
let calls: string[];

beforeEach(() => {
  // The screen shows a UI unit as half a point.
  uiRoot.setScreenSize(400, 750);
  calls = [];
  window = place(new UIComponent(), 0, 0, 800);
});
afterEach(() => {
  // The root is shared by all tests, so what one of them adds must go before the next.
  uiRoot.removeChildren(true);
  uiRoot.clearClick();
});

describe('a tap', () => {
  it('tells those left by the finger, then the link, then the end, then the click, from the target up', () => {
    const text = place(new UIRichText(), 100, 100, 200, window);
    text.setup({ is: 'rich', text: '[url=rules]rules[/url]', fontSize: 40, size: [200, 200] });
    text.on(UIEvent.Link, (target: string) => calls.push(`link ${target}`));
    for (const [name, object] of [['text', text] as const, ['window', window] as const]) {
      object.on(UIEvent.TouchEnd, () => calls.push(`end ${name}`));
      object.onClick(({ x, rawPos }: UITouch) => calls.push(`click ${name} ${x} ${rawPos.x}`));
    }
    // Point 60 is 120 units on the root, 20 units inside the text that starts at 100. Listeners
    // get the units as `x` and the point itself as `rawPos.x`.
    tap(60, 60);
    expect(calls).toEqual([
      'link rules',
      'end text',
      'end window',
      'click text 120 60',
      'click window 120 60',
    ]);
  });

  it('finds the whole text of the input that is typed into', () => {
    const input = place(new UIInput(), 200, 200, 100, window);
    // The text arrives only when the keyboard is told to finish, so the click reads 'all' only if
    // typing ends before the click is told.
    useKeyboard({ open() {}, close() {}, finish: () => input.type('all') });
    place(new UIButton(), 0, 0, 100, window).onClick(() => calls.push(input.text));
    tap(10, 10);
    useKeyboard(undefined);
    expect(calls).toEqual(['all']);
  });

  it('is lost when the finger leaves the object, which still hears the end', () => {
    const button = place(new UIButton(), 0, 0, 100, window);
    button.onClick(() => calls.push('click'));
    button.on(UIEvent.TouchEnd, () => calls.push('end'));
    // The button ends at 100 units: point 45 is 90 and inside, point 55 is 110 and outside.
    touchInput.begin(0, 45, 20);
    touchInput.move(0, 55, 20);
    touchInput.end(0, 55, 20);
    expect(calls).toEqual(['end']);
    button.fireClick();
    expect(calls).toEqual(['end', 'click']);
  });

  it('marks its one hit test at the end', () => {
    const types: number[] = [];
    class Vibration extends UIComponent {
      override hitTest(point: TouchPoint): UIObject | null {
        if (super.hitTest(point) !== null) types.push(point.type);
        // Null keeps this child from becoming the target, so the button beneath still gets its
        // click.
        return null;
      }
    }
    const button = place(new UIButton(), 0, 0, 100, window);
    place(new Vibration(), 0, 0, 100, button);
    button.onClick(() => calls.push('click'));
    tap(10, 10);
    expect(types).toEqual([0, 2]);
    expect(calls).toEqual(['click']);
  });

  it('is swallowed by a blocker, and ignored while the UI takes no touches; a press is told in any case', () => {
    const press = vi.fn();
    uiRoot.on(UIEvent.Press, press);
    const above = place(new UIComponent(), 0, 0, 800);
    // Untouchable, so the first tap passes through to the window; the blocker then makes its node
    // swallow the second.
    above.touchable = false;
    window.onClick(() => calls.push('window'));
    tap(10, 10);
    const blocker = above.node.addComponent(InputBlocker);
    tap(10, 10);
    // Turned off first, so that only the root's `touchable` can stop the third tap.
    blocker.enabled = false;
    uiRoot.touchable = false;
    tap(10, 10);
    uiRoot.touchable = true;
    expect(calls).toEqual(['window']);
    expect(press).toHaveBeenCalledTimes(3);
    // The root lives on into later tests, and `afterEach` does not remove this listener.
    uiRoot.off(UIEvent.Press, press);
  });
});

describe('scrolling', () => {
  let pane: ScrollPane;
  beforeEach(() => {
    // A view of 400 units over a button of 1000 leaves 600 to scroll, the farthest `posY` unless a
    // test sets another content size.
    window.height = 400;
    pane = new ScrollPane(window, 'vertical');
    window.scrollPane = pane;
    place(new UIButton(), 0, 0, 1000, window).onClick(() => calls.push('click'));
  });

  it('follows the finger from 20 units on, goes on when let go, and comes to rest inside', () => {
    touchInput.begin(0, 50, 150);
    // 9 points are 18 units, just short of the 20 that start scrolling.
    touchInput.move(0, 50, 141);
    expect(pane.posY).toBe(0);
    slide(0, -50, 50, 150);
    const left = pane.posY;
    expect(left).toBeGreaterThan(50);
    touchInput.end(0, 50, 100);
    const ends = vi.fn();
    window.on(UIEvent.ScrollEnd, ends);
    for (let frame = 0; frame < 10; frame++) stage.step(1 / 60);
    expect(pane.posY).toBeGreaterThan(left);
    for (let frame = 0; frame < 300; frame++) stage.step(1 / 60);
    expect(pane.posY).toBe(600);
    expect(ends).toHaveBeenCalledTimes(1);
    // The pane has taken the touch over, so the button under the finger gets no click.
    expect(calls).toEqual([]);
  });

  it.each([15, 30, 60])('glides as far after the same flick when %i pictures a second are drawn', (rate) => {
    pane.setContentSize(800, 10_000);
    touchInput.begin(0, 50, 150, false, 0);
    // The finger tells where it is 60 times a second; pictures come in between.
    for (let time = 1000 / 60, drawn = 0; time < 201; time += 1000 / 60) {
      // 150 points in 200 milliseconds are 1.5 units a millisecond. The time is passed with each
      // move, so the speed need not depend on the frames drawn between.
      touchInput.move(0, 50, 150 - (150 * time) / 200, time);
      for (; drawn < time; drawn += 1000 / rate) stage.step(1 / rate);
    }
    touchInput.end(0, 50, 0, 200);
    const { posY } = pane;
    for (let frame = 0; frame < 5 * rate; frame++) stage.step(1 / rate);
    // Counted from where the finger let go: each rate has to land between 660 and 820 units
    // further on.
    expect(Math.abs(pane.posY - posY - 740)).toBeLessThan(80);
  });

  it('obeys the latest finger, and adds up steps', () => {
    pane.setContentSize(800, 10_000);
    touchInput.begin(0, 50, 190);
    slide(0, -50, 50, 190);
    const { posY } = pane;
    touchInput.begin(1, 90, 190);
    // These 80 units only win the pane for the second finger. Its next point scrolls by 2 units,
    // and the first finger's later move counts for nothing.
    touchInput.move(1, 90, 150);
    touchInput.move(1, 90, 149);
    touchInput.move(0, 50, 100);
    expect(pane.posY).toBe(posY + 2);
    touchInput.end(0, 50, 100);
    touchInput.end(1, 90, 149);
    pane.scrollTo(0, 0);
    pane.scrollStep = 500;
    pane.step(1, true);
    stage.step(0.1);
    // Asked for while the first step is under way, this one adds to its goal and not to the offset
    // reached so far: 500 + 500 = 1000.
    pane.step(1, true);
    stage.step(1);
    expect(pane.posY).toBe(1000);
  });

  it('leaves a touch to the code that cancels it, and to whoever moves the other way', () => {
    touchInput.begin(0, 50, 150);
    slide(0, -50, 50, 150);
    const { posY } = pane;
    pane.cancelDragging();
    // The finger is still down, yet its further 50 points must leave the pane alone.
    slide(0, -50, 50, 100);
    touchInput.end(0, 50, 50);
    expect(pane.posY).toBe(posY);
    touchInput.begin(0, 50, 100);
    slide(100, 0, 50, 100);
    touchInput.end(0, 150, 100);
    expect(pane.posY).toBe(posY);
  });

  it('is steered by the wheel and by code, but not past the ends', () => {
    touchInput.wheel(10, 10, 0, 50);
    expect(pane.posY).toBe(100);
    pane.step(2);
    expect(pane.posY).toBe(150);
    // Five pages would lead past the end, so the offset is held at 600.
    pane.page(5);
    expect(pane.posY).toBe(600);
    pane.toStart(true);
    for (let frame = 0; frame < 60; frame++) stage.step(1 / 60);
    expect(pane.posY).toBe(0);
  });
});

describe('dragging', () => {
  it('moves a draggable object, or another one in its place', () => {
    const cell = place(new UIComponent(), 100, 100, 100, window);
    const block = place(new UIComponent(), 300, 300, 100, window);
    cell.draggable = true;
    block.on(UIEvent.DragEnd, ({ x, y }: UITouch) => calls.push(`end ${x} ${y}`));
    touchInput.begin(0, 60, 60);
    slide(50, 0, 60, 60);
    touchInput.end(0, 110, 60);
    // The first 20 units only start the drag: `grab` notes 100 - 140 = -40, so the finger's end at
    // 220 puts the cell at 180.
    expect(cell.x).toBe(180);
    cell.on(UIEvent.DragStart, ({ touchId }: UITouch) => {
      // The cell gives the touch up before the block takes it. The block then keeps its distance
      // of 80 and 160 from the finger at 220, 140, and ends at 380, 380 when the finger is at 300,
      // 220.
      cell.stopDrag();
      block.startDrag(touchId);
    });
    touchInput.begin(0, 100, 60);
    slide(50, 50, 100, 60);
    touchInput.end(0, 150, 110);
    expect([cell.x, block.x, block.y]).toEqual([180, 380, 380]);
    expect(calls).toEqual(['end 300 220']);
  });

  it('tells when the host takes the touch away, in place of the end', () => {
    const cell = place(new UIComponent(), 100, 100, 100, window);
    cell.draggable = true;
    for (const type of [UIEvent.DragEnd, UIEvent.DragBreak]) cell.on(type, () => calls.push(type));
    touchInput.begin(0, 60, 60);
    slide(50, 0, 60, 60);
    touchInput.cancel(0);
    expect(calls).toEqual([UIEvent.DragBreak]);
  });

  it('drops a carried picture on the nearest listener, and then ends its touch', () => {
    const area = place(new UIComponent(), 200, 200, 400, window);
    // Lies under the drop point but listens for nothing, so the search has to go up to `area`.
    place(new UIComponent(), 0, 0, 100, area);
    area.on(UIEvent.Drop, ({ x, y, data }: Drop) => calls.push(`drop ${x} ${y} ${data}`));
    touchInput.begin(0, 20, 20);
    const picture = dragDrop.start('Test/Gem', { data: 'gem', within: area })!;
    expect(dragDrop.start('Test/Gem')).toBeNull();
    picture.on(UIEvent.TouchEnd, () => calls.push('end'));
    // Centred on the finger: 40 - 50 = -10. That is outside `within`, which takes effect only from
    // the first move.
    expect([picture.x, picture.y]).toEqual([-10, -10]);
    touchInput.move(0, 120, 130);
    // The finger at 240, 260 asks for 190, 210, but the area begins at 200, so x is held there.
    expect([picture.x, picture.y]).toEqual([200, 210]);
    touchInput.end(0, 120, 130);
    // The drop tells the finger's place and not the picture's: 240 - 200 = 40 and 260 - 200 = 60.
    expect(calls).toEqual(['drop 40 60 gem', 'end']);
    expect(dragDrop.isRunning).toBe(false);
  });
});
