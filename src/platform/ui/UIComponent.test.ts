/*
 * Checks how a tree of components behaves when hooks throw, when a window is disposed and when
 * children are sorted. The trees are built in code, without a package.
 */
import { expect, test, vi } from 'vitest';
import { stage } from '../scene/Stage';
import { delayCall } from '../tween/Tween';
import { UIComponent } from './UIComponent';
import { uiRoot } from './UIRoot';

test('a hook that fails is logged with its object and keeps nobody from being shown or ended', () => {
  const report = vi.spyOn(console, 'error').mockReturnValue();
  class Broken extends UIComponent {
    override onEnable(): void {
      throw new Error('broken');
    }
    /**
     * The same function serves both hooks, so the second report names onEnable as well.
     */
    override onDestroy = this.onEnable;
  }
  const window = new UIComponent();
  const broken = window.addChild(new Broken());
  const inner = broken.addChild(new UIComponent());
  const last = window.addChild(new UIComponent());
  uiRoot.addChild(window);
  expect([inner.isShown, last.isShown]).toEqual([true, true]);
  window.dispose();
  expect([inner.isDisposed, last.isDisposed]).toEqual([true, true]);
  expect(report.mock.calls.map(([line]) => line)).toEqual([
    '[Broken] onEnable failed:',
    '[Broken] onEnable failed:',
  ]);
  report.mockRestore();
});

test('what moves an object ends with it', () => {
  const window = new UIComponent();
  const icon = window.addChild(new UIComponent());
  const late = vi.fn();
  // The icon owns the call; the step of 0.2 below would be long enough to run it.
  delayCall(0.1, late, icon);
  window.dispose();
  stage.step(0.2);
  expect(late).not.toHaveBeenCalled();
});

test('children lie by their sorting order, equal ones as they were added', () => {
  const window = new UIComponent();
  const orders = [5, 0, -1, 0, 5, 2];
  orders.forEach((order, index) => {
    const child = new UIComponent();
    child.name = String(index);
    child.sortingOrder = order;
    window.addChild(child);
  });
  const names = () => window.children.map(({ name }) => name).join('');
  expect(names()).toBe('213504');
  // Index 0 is held behind the child with order -1, which gives 231504.
  window.setChildIndex(window.getChild('3')!, 0);
  // Order 1 puts it after the zeros and before the 2.
  window.getChild('0')!.sortingOrder = 1;
  expect(names()).toBe('231054');
  // Nodes are moved separately from the children, so both orders need checking.
  expect(window.content.children.map(({ name }) => name).join('')).toBe(names());
});
