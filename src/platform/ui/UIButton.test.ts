/*
 * Checks buttons, progress bars and combo boxes by building them from a small package and touching
 * the root at fixed points. The components are added to the shared root without being moved, so
 * the points follow from the places and sizes in the package, and the root is emptied after each
 * test.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { usePackage } from '#tests/fixtures/testPackages';
import { touchInput } from '../input/TouchInput';
import type { UIButton } from './UIButton';
import type { UIComboBox } from './UIComboBox';
import type { UIComponent } from './UIComponent';
import { UIEvent } from './UIEvent';
import type { UIList } from './UIList';
import { UIPackage } from './UIPackage';
import type { UIProgressBar } from './UIProgressBar';
import { uiRoot } from './UIRoot';

/**
 * With a "down" page among them, a press changes the page and does not shrink the content.
 */
const looks = ['up', 'down', 'selected', 'disabled'];
usePackage('Test', {
  components: {
    Button: {
      is: 'button',
      size: [200, 80],
      controllers: { button: looks },
      children: { title: { is: 'text', at: [0, 0], text: '购买' } },
    },
    Tabs: {
      size: [800, 800],
      controllers: { Page: ['first', 'second'] },
      children: {
        One: { is: 'Button', at: [0, 0], opens: { Page: 0 } },
        Two: { is: 'Button', at: [0, 100], text: 'Two', selectedTitle: 'Two!', opens: { Page: 'second' } },
        Check: { is: 'Button', at: [0, 200], mode: 'check' },
        Radio: { is: 'Button', at: [0, 300], mode: 'radio' },
      },
    },
    Bar: {
      is: 'progress',
      size: [220, 30],
      children: {
        bar2: { is: 'plate', at: [10, 5], size: [200, 20], follow: 'width' },
        bar: { is: 'plate', at: [10, 5], size: [200, 20], follow: 'width' },
      },
    },
    Combo: {
      is: 'combo',
      size: [200, 80],
      controllers: { button: looks },
      dropdown: 'Drop',
      children: { title: { is: 'text', at: [0, 0] } },
    },
    Drop: {
      size: [220, 120],
      children: { list: { is: 'list', at: [10, 10], size: [200, 100], item: 'Button', gap: 0, columns: 1 } },
    },
  },
});

/**
 * The type argument is not checked at run time; it has to fit the component's kind.
 */
const make = <T extends UIComponent>(name: string) => uiRoot.addChild(UIPackage.create(`Test/${name}`)) as T;
const tap = (x: number, y: number) => {
  touchInput.begin(0, x, y);
  touchInput.end(0, x, y);
};
const lookOf = (button: UIButton) => button.getController('button')!.selectedPage;

uiRoot.setScreenSize(800, 1500);
// Anything left over would lie under the next test's taps.
afterEach(() => uiRoot.removeChildren(true));

it('a button shows its state and takes taps while it is grey', () => {
  const button = make<UIButton>('Button');
  const clicked = vi.fn();
  button.onClick(clicked);
  expect(button.title).toBe('购买');
  touchInput.begin(0, 10, 10);
  expect(lookOf(button)).toBe('down');
  touchInput.end(0, 10, 10);
  expect(lookOf(button)).toBe('up');
  button.greyed = true;
  expect(lookOf(button)).toBe('disabled');
  tap(10, 10);
  // One click from the separate begin and end, one from the tap while grey.
  expect(clicked).toHaveBeenCalledTimes(2);
  button.enabled = false;
  tap(10, 10);
  expect(clicked).toHaveBeenCalledTimes(2);
});

it('buttons turn on and off by taps, which is told, and show pages of their parent', () => {
  const tabs = make('Tabs');
  const [one, two, check, radio] = ['One', 'Two', 'Check', 'Radio'].map(
    (name) => tabs.getChild<UIButton>(name)!,
  );
  const changed = vi.fn();
  for (const button of [check!, radio!]) {
    button.on(UIEvent.Changed, changed);
    // Set from code, even a radio button turns off again, and no Changed is sent.
    button.selected = true;
    button.selected = false;
  }
  expect(changed).not.toHaveBeenCalled();
  // The check button goes on and off, which sends two events; the radio button goes on and ignores
  // its second tap, which makes three.
  for (const y of [210, 210, 310, 310]) tap(10, y);
  expect([check!.selected, radio!.selected, changed.mock.calls.length]).toEqual([false, true, 3]);

  expect([one!.selected, two!.selected, two!.titleObject!.text]).toEqual([true, false, 'Two']);
  // Hits Two, which lies from 100 to 180. The tap only switches the page; the page then selects
  // Two and deselects One.
  tap(10, 110);
  expect(tabs.getController('Page')!.selectedPage).toBe('second');
  expect([one!.selected, two!.selected, two!.titleObject!.text, two!.title]).toEqual([
    false,
    true,
    'Two!',
    'Two',
  ]);
});

it('a progress bar keeps its share at every width', () => {
  const bar = make<UIProgressBar>('Bar');
  bar.min = 10;
  bar.max = 30;
  bar.value = 15;
  bar.value2 = 99;
  const widths = () => ['bar', 'bar2'].map((name) => bar.getChild(name)!.width);
  // 15 is a quarter of the way from 10 to 30, so 50 of 200; 99 is past the maximum and fills the
  // bar.
  expect(widths()).toEqual([50, 200]);
  bar.width = 420;
  // The component grew by 200, so a full bar is now 400 and a quarter of it 100.
  expect(widths()).toEqual([100, 400]);
  bar.value = 0;
  expect(bar.getChild('bar')!.visible).toBe(false);
});

it('a combo box drops down its options and tells what the player chose', () => {
  const combo = make<UIComboBox>('Combo');
  const changed = vi.fn();
  combo.on(UIEvent.Changed, changed);
  combo.items = Array.from({ length: 12 }, (_, index) => `第${index}项`);
  combo.values = Array.from({ length: 12 }, (_, index) => index * 10);
  combo.colors = ['ff0000'];
  // Looked up among the values as the text "20", which is at index 2; the values therefore have to
  // be set before it.
  combo.value = 20;
  expect([combo.title, combo.selectedIndex]).toEqual(['第2项', 2]);

  tap(10, 10);
  // The cover has the highest sorting order, so it is the root's last child, and the drop-down is
  // its first.
  const drop = (uiRoot.children.at(-1) as UIComponent).getChildAt<UIComponent>(0);
  const list = drop!.getChild<UIList>('list')!;
  // Opening presses the box again after the finger has left, until the drop-down closes.
  expect(lookOf(combo)).toBe('down');
  // The box's width of 200 less the drop-down's margin of 20; ten of the twelve rows at 80 each.
  expect([list.width, list.height]).toEqual([180, 800]);
  // The box ends at 80 and the list starts 10 further down; the whole drop-down ends at 900, so it
  // fits below.
  expect([list.localToRoot().y, (list.children[0] as UIButton).color]).toEqual([90, 0xff0000]);
  // Five units into the first row, whose value 0 comes back as text.
  tap(20, 95);
  expect([combo.value, changed.mock.calls.length, lookOf(combo)]).toEqual(['0', 1, 'up']);

  tap(10, 10);
  // Beside the drop-down this hits the cover, which closes without a choice.
  tap(700, 1400);
  expect([uiRoot.numChildren, changed.mock.calls.length]).toEqual([1, 1]);
});
