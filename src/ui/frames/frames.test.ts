/*
 * Runs the frames inside real windows that `ViewManager` opens from a small package registered
 * here. The tabbed window's pages write their lifecycle calls to a shared `log`, so the tests can
 * check order as well as outcome; the simple frames are created inside an otherwise bare window
 * and filled by hand. Widgets and the function lock are set up once, while `log` and `wait` are
 * reset before each test and both windows are closed after it.
 */
import Long from 'long';
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { hooks } from '#framework/hooks';
import { BagData } from '#game/bag/BagData';
import { CoreCrisisData } from '#game/cores/CoreCrisisData';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import type { CoreCrisisBgShow } from '#game/widgets/CoreCrisisBadges';
import { stage } from '#platform/scene/Stage';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIComponent } from '#platform/ui/UIComponent';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { PB_ItemData } from '#proto';
import { frames } from '#tests/fixtures/frames';
import { usePackage } from '#tests/fixtures/testPackages';
import { loadWidgets } from '#tests/fixtures/widgets';
import { BasePanel } from '../BasePanel';
import { BaseView } from '../BaseView';
import { BoardData } from '../BoardData';
import { ViewManager } from '../ViewManager';
import { registView } from '../ViewRegistry';
import type { WaitHandle } from '../WaitHandles';
import type { BoardCfg } from './BoardCfg';
import type { CommonBoard2 } from './CommonBoard2';
import type { CommonBoardCC } from './CommonBoardCC';

const log: string[] = [];
let wait: WaitHandle | undefined;

abstract class TestPanel extends BasePanel {
  override OpenPanel(): void {
    log.push(`open ${this.view.name}`);
  }
  override OnVisible(): void {
    log.push(`show ${this.view.name}`);
  }
  override OnUnVisible(): void {
    log.push(`hide ${this.view.name}`);
  }
  override ClosePanel(): void {
    log.push(`close ${this.view.name}`);
  }
}
class FirstPanel extends TestPanel {}
/**
 * Reads `wait` while the page is opening, so a test has to assign it before it opens the window.
 */
class SecondPanel extends TestPanel {
  override DoOpenWaitHandle(): void {
    if (wait !== undefined) this.AddWaitHandle(wait);
  }
}

/**
 * The lock hook below refuses key 1, so the list shows four buttons and positions shift by one: 0
 * is First, 1 is Second, 2 refuses and 3 only acts.
 */
const cfg: BoardCfg = {
  TabberCfg: [
    { titleName: '锁', panel: FirstPanel, viewName: 'Locked', modKey: 1 },
    { titleName: '一', panel: FirstPanel, viewName: 'First', modKey: 2, helpTips: 7 },
    {
      titleName: '二',
      tileShowName: '第二页',
      panel: SecondPanel,
      viewName: 'Second',
      modKey: 3,
      btnCloseShow: false,
    },
    { titleName: '拒', panel: FirstPanel, viewName: 'Refused', check_func: () => true },
    { titleName: '动', click_func: () => log.push('action') },
  ],
};

@registView
class TabsTestView extends BaseView {
  protected override viewRegcfg = { UIPackName: 'FrameTest', ViewName: 'Tabs' };
  protected override boardCfg = cfg;
}

@registView
class SimpleTestView extends BaseView {
  protected override viewRegcfg = { UIPackName: 'FrameTest', ViewName: 'Simple' };
}

/**
 * Each round advances the fixture's frames and then the stage by a sixtieth of a second.
 */
const run = (count = 3) => {
  for (let frame = 0; frame < count; frame++) {
    frames();
    stage.frame(1 / 60);
  }
};
const open = (view: typeof TabsTestView | typeof SimpleTestView, param?: unknown) => {
  ViewManager.Inst().OpenView(view, param);
  run();
  return ViewManager.Inst().getView(view)!;
};
const part = <T extends UIComponent>(view: BaseView, name: string) => view.viewBoard!.getChild<T>(name)!;
/**
 * The index counts the buttons on show, after locked tabs are left out, not the entries of `cfg`.
 */
const tap = (view: BaseView, index: number) => part<UIList>(view, 'TabList').children[index]!.fireClick();

beforeAll(() => {
  const page = { children: { TxtName: 'text 页' } };
  usePackage('FrameTest', {
    components: {
      Tabs: { children: { board: 'CommonBoard/CommonBoard2_3', panels: 'component' } },
      Simple: {},
      Locked: page,
      First: page,
      Second: page,
      Refused: page,
    },
  });
  loadWidgets();
  // Tabs without a `modKey` never ask this hook, so the refusing and the acting tab stay in the
  // list.
  hooks.isFunctionOpen = (key) => ({ isOpen: key !== 1, reason: '' });
});
beforeEach(() => {
  log.length = 0;
  wait = undefined;
});
// The manager is a singleton, so a window left open by a failed test would still be there for the
// next one.
afterEach(() => {
  ViewManager.Inst().CloseView(TabsTestView);
  ViewManager.Inst().CloseView(SimpleTestView);
});

describe('a frame with tabs', () => {
  const title = (view: BaseView) => part<UIText & UIComponent>(view, 'TitleShow').text;

  it('leaves out locked tabs and starts on the first one, or on that of the key that opened the window', () => {
    // Key 1 belongs to the locked tab, so the search among the visible tabs gives -1, which is
    // raised to 0 and selects First.
    const view = open(TabsTestView, { modkey: 1 });
    expect(part<UIList>(view, 'TabList').numItems).toBe(4);
    expect(title(view)).toBe('一');
    ViewManager.Inst().CloseView(view);
    // The title is the `tileShowName` of the tab, which wins over its `titleName`.
    expect(title(open(TabsTestView, { modkey: 3 }))).toBe('第二页');
  });

  it('makes a page once and shows it each time its tab is chosen', () => {
    const view = open(TabsTestView);
    // First has help and doesn't mention the close button, so both show; Second has no help and
    // sets `btnCloseShow` to false, so both disappear.
    expect([part(view, 'BtnHelp').visible, part(view, 'BtnClose').visible]).toEqual([true, true]);
    tap(view, 1);
    expect([part(view, 'BtnHelp').visible, part(view, 'BtnClose').visible]).toEqual([false, false]);
    // First already has its page, so going back logs a show but no second open.
    view.SelectTabbar(2);
    ViewManager.Inst().CloseView(view);
    // Pages are told in the order they were made, not in the order of hiding and showing: choosing
    // Second hides First before showing Second, but returning shows First before hiding Second. A
    // new page opens before either call.
    expect(log).toEqual([
      'open First',
      'show First',
      'open Second',
      'hide First',
      'show Second',
      'show First',
      'hide Second',
      'close First',
      'close Second',
    ]);
  });

  it('keeps its page, and that tab lit, when a tab refuses or only acts', () => {
    const view = open(TabsTestView, { modkey: 3 });
    const lit = () => part<UIList>(view, 'TabList').children.map((tab) => (tab as UIButton).selected);
    // Drops the entries from opening the window, so that what remains comes from the two taps.
    log.length = 0;
    for (const tab of [2, 3]) {
      tap(view, tab);
      expect([title(view), lit()]).toEqual(['第二页', [false, true, false, false]]);
    }
    // The refusing tab runs no action, and neither tap shows or hides a page.
    expect(log).toEqual(['action']);
  });

  it('holds a page back until it is ready', () => {
    // The test keeps this same object and completes it later, which is what releases the page.
    wait = { handleName: 'picture', complete: false };
    const view = open(TabsTestView, { modkey: 3 });
    expect(log).not.toContain('open Second');
    wait.complete = true;
    run(1);
    expect(log).toContain('open Second');
    const page = view.view!.getChild<UIComponent>('panels')!.getChild('Second')!;
    expect(page.visible).toBe(true);
    // The page declares no size in the package, so it is stretched to the `panels` component that
    // holds it.
    expect(page.height).toBeGreaterThan(900);
  });
});

describe('a simple frame', () => {
  // The data passed in should name `SimpleTestView`, the window opened here, because the close
  // button closes the view in the data.
  const make = (kind: string, data: BoardData) => {
    const board = ViewManager.Inst().GetPackageItem<CommonBoard2>(
      'CommonBoard',
      kind,
      open(SimpleTestView).view!,
    );
    board.SetData(data);
    return board;
  };

  it('shows its title as wide as its characters, and help only where there is some', () => {
    const board = make('CommonBoard2', new BoardData(SimpleTestView, 'ABCD'));
    // Four characters of 40 with three gaps of 1 give 163.
    expect([board.viewNode.title.width, board.viewNode.BtnHelp.visible]).toEqual([163, false]);
    board.SetData(new BoardData(SimpleTestView, null, 0));
    expect([board.title, board.viewNode.BtnHelp.visible]).toEqual(['ABCD', true]);
    // Forty characters would need 1639, so the width is capped at the frame's own less the room
    // for its corners.
    board.SetTitle('字'.repeat(40));
    expect(board.viewNode.title.width).toBeLessThan(board.width);
  });

  it.each([
    ['CommonBoard3', 1],
    ['CommonBoard2', 0],
    ['CommonBoard2_2', 0],
  ])('%s closes its window, then calls back %i times', (kind, times) => {
    // The check sits inside the callback to prove that the window is already closed when it runs.
    const closed = vi.fn(() => expect(ViewManager.Inst().IsOpen(SimpleTestView)).toBe(false));
    const board = make(kind, new BoardData(SimpleTestView, '标题', 1, closed));
    board.viewNode.BtnClose.emit(UIEvent.Click);
    expect(ViewManager.Inst().IsOpen(SimpleTestView)).toBe(false);
    expect(closed).toHaveBeenCalledTimes(times);
  });

  it('lights the dot of its core when the bag has the chips of the next level', () => {
    const board = make('CommonBoard2_cc', new BoardData(SimpleTestView)) as unknown as CommonBoardCC;
    const badge = board.viewNode.cc_descshow as unknown as CoreCrisisBgShow;
    board.SetCoreMark(CoreCrisisType.Gem);
    const { need_item, need_num } = CoreCrisisData.Inst().GetCCparam(CoreCrisisType.Gem);
    // Sets the chip count, lets one frame pass and returns the number on the dot.
    const give = (count: number) => {
      BagData.Inst().setItemNum(PB_ItemData.create({ itemId: need_item, num: Long.fromNumber(count) }));
      frames(1);
      return badge.viewNode.RedPoint.num;
    };
    // One chip short leaves the dot dark; the exact number lights it.
    expect([give(need_num - 1), give(need_num)]).toEqual([0, 1]);
    // With each core at the highest level in the table there is no next level, so even 999 chips
    // light nothing.
    const top = Math.max(...Cfg.CfgLimitCore!.core.map((row) => row.limit_level));
    CoreCrisisData.Inst().SetCoreInfo({ coreLevel: Array(6).fill(top) });
    expect(give(999)).toBe(0);
  });
});
