/*
 * Drives the one `ViewManager` through loading, covering, failing and closing windows. The test
 * windows share a tiny package whose text comes from `readText`, and write to `log` when they are
 * filled, so a test can compare what was shown with what was asked for. Time moves by `pass`, in
 * seconds, which lets a test stop between a request and its answer. Manager and packages outlive a
 * single test, so `beforeEach` closes the windows and lets time run before it resets the flags.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { clock } from '#platform/clock';
import { type Environment, useEnvironment } from '#platform/env/Environment';
import { registerKinds } from '#platform/ui/index';
import type { UIComponent } from '#platform/ui/UIComponent';
import { UIPackage } from '#platform/ui/UIPackage';
import { uiRoot } from '#platform/ui/UIRoot';
import { openWindow, pass } from '#tests/fixtures/windows';
import { BaseView } from './BaseView';
import { QuoteCtrl } from './QuoteCtrl';
import { ViewKey } from './ViewKey';
import { ViewLayer } from './ViewLayer';
import { ViewManager } from './ViewManager';
import { RegisterView, registView, regNewView } from './ViewRegistry';

const log: string[] = [];
/** Whether the bundle can be reached; its files take a moment. Where it hangs nothing ever answers. */
let online = true;
let hangs = false;
/**
 * Tells a fresh load from a package that was still held.
 */
let reads = 0;

abstract class TestView extends BaseView {
  /**
   * The layer comes from a getter because this field is set before a subclass's own fields; a
   * getter on the subclass's prototype already answers then.
   */
  protected override viewRegcfg = { UIPackName: 'WindowTest', ViewName: 'Window', LayerType: this.onLayer };
  protected get onLayer(): ViewLayer {
    return ViewLayer.Normal;
  }
  override InitData(param: unknown): void {
    log.push(`${this.name} ${param}`);
  }
}
@registView
class FirstView extends TestView {}
@registView
class SecondView extends TestView {}
@registView
class PageView extends TestView {
  protected override get onLayer() {
    return ViewLayer.Buttom;
  }
}
@registView
class OtherPageView extends TestView {
  protected override get onLayer() {
    return ViewLayer.Buttom;
  }
}
@regNewView
class KeptView extends TestView {
  override InitListener(): void {
    // Fails the set-up itself, even when the package is loaded.
    if (!online) throw new Error('not now');
    log.push('set up');
  }
}
@registView
class ListView extends TestView {
  /**
   * Does not call the inherited method, so a new parameter for the open window reaches the log as
   * `more` and not through `InitData`.
   */
  override TakeMore(param: unknown): void {
    log.push(`more ${param}`);
  }
}
@registView
class LateView extends TestView {
  /**
   * Another package, whose path contains `Late` and therefore answers after 300 ms instead of 50.
   */
  protected override viewRegcfg = { UIPackName: 'LateTest', ViewName: 'Window', LayerType: ViewLayer.Normal };
}
@registView
class LatePageView extends TestView {
  protected override viewRegcfg = { UIPackName: 'LateTest', ViewName: 'Window', LayerType: ViewLayer.Buttom };
}
/**
 * An anonymous class takes its name from the computed key, so this one is called exactly what
 * `ViewKey.Main` says.
 */
const MainView = {
  [ViewKey.Main]: class extends TestView {
    protected override get onLayer() {
      return ViewLayer.ButtomMain;
    }
  },
}[ViewKey.Main]!;
RegisterView(MainView);

const views = ViewManager.Inst();
const all = [
  FirstView,
  SecondView,
  ListView,
  LateView,
  PageView,
  OtherPageView,
  LatePageView,
  KeptView,
  MainView,
];
/**
 * Lists names in the order of `all`, not in the order of opening; the expectations below depend on
 * that.
 */
const open = () => all.filter((view) => views.IsOpened(view)).map(({ name }) => name);

beforeEach(() => {
  for (const view of all) views.CloseView(view);
  // 21 seconds outlast the 20 that a package without references stays and the 10 that a silent
  // load is given. The log is cleared only afterwards.
  pass(QuoteCtrl.c_time + 1);
  registerKinds();
  log.length = 0;
  online = true;
  hangs = false;
  reads = 0;
  const readText: Environment['readText'] = (path, done) => {
    reads++;
    const text = JSON.stringify({ components: { Window: { size: [100, 100], children: {} } } });
    // `hangs` counts when the file is asked for, `online` when the answer is due. A failing
    // `WindowTest` takes 50 ms, a pause of 300 and another 50, so half a second covers both tries.
    if (!hangs) clock.setTimeout(() => done(online ? text : undefined), path.includes('Late') ? 300 : 50);
  };
  useEnvironment({ readText } as Environment);
});

test('windows that wait for the same package open with one load; a closed one stays closed', () => {
  views.OpenView(FirstView, 'old');
  views.OpenView(SecondView);
  const error = vi.spyOn(console, 'error').mockReturnValue();
  views.OpenView(FirstView, 'new');
  error.mockRestore();
  views.CloseView(SecondView);
  pass(0.5);
  expect([open(), log, reads]).toEqual([['FirstView'], ['FirstView new'], 1]);
  views.CloseView(FirstView);
  // After 19 seconds the package is still there, and the new reference stops its release. The 21
  // seconds below let the release happen, so the file is read a second time.
  pass(QuoteCtrl.c_time - 1);
  openWindow(FirstView);
  expect(reads).toBe(1);
  views.CloseView(FirstView);
  pass(QuoteCtrl.c_time + 1);
  openWindow(FirstView);
  expect(reads).toBe(2);
});

test('what a window opens with is the newest parameter, wherever it is read', () => {
  views.OpenView(FirstView, 'old');
  vi.spyOn(console, 'error').mockReturnValueOnce();
  const view = openWindow(FirstView, 'new');
  expect([view.ViewParams, log]).toEqual(['new', ['FirstView new']]);
});

test('an open window that is asked for with something else shows that, above the others', () => {
  const row = { id: 3 };
  const param = { row, amounts: [1, 2], cb() {} };
  for (const view of [FirstView, PageView]) {
    const before = openWindow(view, param).view;
    // Covers the window first, so that being on top afterwards proves it was raised.
    openWindow(SecondView);
    const again = (next?: unknown) => {
      const { ViewParams, view: component } = openWindow(view, next);
      return { ViewParams, isKept: component === before, isTop: views.IsTopView(view) };
    };
    const error = vi.spyOn(console, 'error').mockReturnValue();
    // The row and the amounts are new objects with equal content and the function is the same one,
    // which counts as no change; so does a missing parameter.
    for (const same of [{ row: { id: 3 }, amounts: [1, 2], cb: param.cb }, undefined])
      expect(again(same)).toEqual({ ViewParams: param, isKept: true, isTop: true });
    error.mockRestore();
    log.length = 0;
    // One changed amount, a new function or another type is enough to count as different. Whether
    // the component is kept is left open here.
    for (const other of [{ ...param, amounts: [1, 3] }, { ...param, cb() {} }, 4])
      expect(again(other)).toMatchObject({ ViewParams: other, isTop: true });
    // One line for each of the three parameters: none was skipped or shown twice.
    expect(log).toHaveLength(3);
  }
  for (const view of [ListView, SecondView]) openWindow(view);
  views.OpenView(ListView, 'of it');
  expect([log.at(-1), views.IsTopView(ListView)]).toEqual(['more of it', true]);
});

test('a file that never answers holds nobody up for long', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  openWindow(MainView);
  pass(QuoteCtrl.c_time + 1);
  // Takes the package away by hand, so the next window has to ask for the file.
  UIPackage.remove('WindowTest');
  hangs = true;
  views.OpenView(PageView);
  pass(5);
  // Joins the load that `PageView` began five seconds ago.
  views.OpenView(OtherPageView);
  views.CloseView(PageView);
  expect(views.IsMainViewActive()).toBe(true);
  // Eleven seconds after the first request the limit of ten is over. It runs from that request, so
  // this page fails after waiting only six.
  pass(6);
  expect(views.IsOpen(OtherPageView)).toBe(false);
  hangs = false;
  openWindow(OtherPageView);
  error.mockRestore();
});

test('all windows whose package does not load are closed, and open at the next tap', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  online = false;
  for (const view of [FirstView, SecondView]) views.OpenView(view);
  pass(0.5);
  // Both windows wait for one load, and each reports its error; the silent second try adds no
  // report.
  expect([views.IsOpen(FirstView), views.IsOpen(SecondView), error.mock.calls.length]).toEqual([
    false,
    false,
    2,
  ]);
  online = true;
  openWindow(SecondView);
  error.mockRestore();
});

test('a kept window whose set-up failed is built anew, then shows the same component again', () => {
  // Loads the shared package while the bundle can be reached, so that only the set-up of
  // `KeptView` can fail below.
  openWindow(FirstView);
  const error = vi.spyOn(console, 'error').mockReturnValue();
  online = false;
  views.OpenView(KeptView);
  pass(0.5);
  expect(views.IsOpen(KeptView)).toBe(false);
  error.mockRestore();
  online = true;
  const { view } = openWindow(KeptView);
  views.CloseView(KeptView);
  expect(openWindow(KeptView).view).toBe(view);
  // The failed attempt threw before it could log, and reopening the kept component did not set it
  // up again.
  expect(log.filter((line) => line === 'set up')).toHaveLength(1);
});

test('pages take the place of the main screen and of ordinary windows', () => {
  for (const view of [MainView, FirstView, PageView]) openWindow(view);
  // `FirstView` was closed by the page, while the main screen stays open without being active.
  expect([open(), views.IsMainViewActive()]).toEqual([['PageView', 'MainView'], false]);
  openWindow(OtherPageView);
  // A page beneath another is hidden but not closed, so closing the upper one brings it back.
  expect(views.getView(PageView)!.view!.visible).toBe(false);
  views.CloseView(OtherPageView);
  expect([views.getView(PageView)!.view!.visible, views.IsMainViewActive()]).toEqual([true, false]);
  openWindow(SecondView);
  expect([views.IsTopView(SecondView), views.IsTopView(PageView, 1)]).toEqual([true, true]);
  openWindow(OtherPageView);
  // The page is open but covered; asking for it again brings it forward and closes `SecondView`.
  views.OpenTab(PageView, 0);
  expect([open(), views.IsTopView(PageView)]).toEqual([['PageView', 'OtherPageView', 'MainView'], true]);
  expect(views.getView(OtherPageView)!.view!.visible).toBe(false);
  views.ShowMain();
  expect([open(), views.IsMainViewActive()]).toEqual([['MainView'], true]);
});

test('a page that comes late leaves what was asked for after it on the screen, and takes it when asked for again', () => {
  const visible = () => all.filter((view) => views.getView(view)?.view?.visible).map(({ name }) => name);
  for (const view of [MainView, SecondView]) openWindow(view);
  // Needs 300 ms, so the two windows below are on show before it arrives.
  views.OpenView(LatePageView);
  for (const view of [PageView, FirstView]) openWindow(view);
  expect(views.IsOpened(LatePageView)).toBe(false);
  pass(0.5);
  // The late page counts as open but stays hidden under `PageView`, and it does not close
  // `FirstView` as a page asked for last would.
  expect([open(), visible()]).toEqual([
    ['FirstView', 'PageView', 'LatePageView', 'MainView'],
    ['FirstView', 'PageView'],
  ]);
  views.CloseView(PageView);
  expect(visible()).toEqual(['FirstView', 'LatePageView']);

  views.CloseView(LatePageView);
  // Lets the late package be released, so that the page is late once more.
  pass(QuoteCtrl.c_time + 1);
  views.OpenView(LatePageView);
  openWindow(PageView);
  // Asked for again while it still loads, the page is now the newest request and covers `PageView`
  // on arrival.
  views.OpenTab(LatePageView, 0);
  pass(0.5);
  expect(visible()).toEqual(['LatePageView']);
});

test('a new window lies above all others of its layer, however often windows come and go', () => {
  openWindow(FirstView);
  // Each round opens before it closes, so the highest order grows by 100 every time. 120 rounds
  // would need 12000, more than the layer's span of 10000, which forces a renumbering.
  for (let round = 0; round < 120; round++) {
    openWindow(round % 2 === 0 ? SecondView : KeptView);
    views.CloseView(round % 2 === 0 ? KeptView : SecondView);
  }
  const [lower, upper] = [FirstView, KeptView].map((view) => views.getView(view)!.view!.sortingOrder);
  expect(upper).toBeGreaterThan(lower!);
  // Orders of this layer begin at 200000 and must stay below 210000.
  expect(upper).toBeLessThan((ViewLayer.Normal + 1) * 10_000);
});

test('a window that takes longer to load lies beneath what was asked for after it; one that grows stays centred', () => {
  for (const view of [FirstView, LateView, SecondView]) views.OpenView(view);
  pass(0.5);
  const shown = [FirstView, LateView, SecondView].map((view) => views.getView(view)!.view!);
  const orders = shown.map(({ sortingOrder }) => sortingOrder);
  // Orders follow the requests, not the arrivals: `LateView` comes last but belongs in the middle.
  expect(orders).toEqual([...orders].sort((a, b) => a - b));
  const [first] = shown as [UIComponent];
  first.height += 100;
  expect(first.y).toBe(Math.floor((uiRoot.height - first.height) / 2));
});

test('a window that closes itself while it opens is gone, and an old one leaves the next alone', () => {
  for (const hook of ['InitData', 'OpenCallBack'] as const) {
    // A plain `function`, because `this` must be the window that is opening.
    const closing = vi.spyOn(KeptView.prototype, hook).mockImplementationOnce(function (this: KeptView) {
      this.closeView();
    });
    const view = views.OpenView(KeptView)!;
    pass(0.5);
    expect([views.IsOpen(KeptView), view.view!.parent]).toEqual([false, null]);
    closing.mockRestore();
  }
  const former = openWindow(FirstView);
  former.closeView();
  openWindow(FirstView);
  // Closes the earlier window a second time, now that its successor is open.
  former.closeView();
  expect(views.IsOpened(FirstView)).toBe(true);
});
