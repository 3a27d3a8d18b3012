/*
 * Checks the windows that celebrate gains: when they leave, when their callbacks run and what they
 * show for blocks, attributes and levels. Time moves only through pass, so the sums of its
 * arguments tell how long a window has been up. The four windows in the list are closed after each
 * test, but the role's level is shared and keeps the value set last.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { ItemColor } from '#framework/enums/ItemColor';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { BoxData } from '#game/box/BoxData';
import { showCostume } from '#game/fashion/showCostume';
import { GemOnceGetView } from '#game/pet/gem/GemOnceGetView';
import { RoleData } from '#game/role/RoleData';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { loadWidgets } from '#tests/fixtures/widgets';
import { openWindow, part, pass } from '#tests/fixtures/windows';
import { ViewManager } from '#ui/ViewManager';
import type { ViewClass } from '#ui/ViewRegistry';
import { CommGetData, CommGetType } from './CommGetData';
import { CommonGetView2 } from './CommonGetView2';
import { CommonRewardView } from './CommonRewardView';
import { LevelupView } from './LevelupView';
import { UpLevelShowView } from './UpLevelShowView';

const views = ViewManager.Inst();

beforeAll(loadWidgets);
afterEach(() => {
  for (const view of [CommonRewardView, CommonGetView2, LevelupView, UpLevelShowView]) views.CloseView(view);
});

test('rewards leave by themselves, unless a costume is looked at in front of them', () => {
  const done = vi.fn();
  const costumes = Cfg.CfgFashion!.clothes.map(({ clothes_item }) => clothes_item);
  const seen = vi.fn();
  openWindow(CommonRewardView, { reward_data: [{ itemId: 40000, num: 5 }], call_back: done });
  pass(3);
  showCostume(costumes[0]!);
  pass(3.5);
  // By now 6.5 have gone by, more than the six seconds of the close timer. The costume in front is
  // what keeps the rewards open.
  expect(views.IsOpen(CommonRewardView)).toBe(true);

  showCostume(costumes[1]!, seen);
  const record = BoxData.Inst().GetboxResultData();
  // The box record changes while the second costume is on show. The costume must still run its
  // time, being open after 5 and gone after 7, and report its end just once.
  record.flush_shizhuang++;
  pass(5);
  expect(views.IsOpen(CommonGetView2)).toBe(true);
  pass(2);
  expect(views.IsOpen(CommonGetView2)).toBe(false);
  expect(seen).toHaveBeenCalledTimes(1);
  // This callback belongs to the rewards and waits for their own end, not for that of the costume.
  expect(done).not.toHaveBeenCalled();
  views.CloseView(CommonRewardView);
  expect(done).toHaveBeenCalledTimes(1);
});

test('rewards that come while others are shown or on their way join them', () => {
  const done = vi.fn();
  // Each request brings a callback that reports its own item, so the last check can tell that
  // joined rewards lose none of them and keep their order.
  const open = (itemId: number) =>
    views.OpenView(CommonRewardView, { reward_data: [{ itemId, num: 1 }], call_back: () => done(itemId) });
  const shown = () => part<UIList>(CommonRewardView, 'ListReward').numItems;
  open(40000);
  open(40001);
  // Both requests were made before any time passed, and one window shows the two of them.
  pass(5);
  expect(shown()).toBe(2);
  open(40002);
  expect(shown()).toBe(3);
  // A reward that joins gives the window its full time again: 10 after the first request it is
  // still open, and 7 after the last one it is gone.
  pass(5);
  expect(views.IsOpen(CommonRewardView)).toBe(true);
  pass(2);
  expect(done.mock.calls.flat()).toEqual([40000, 40001, 40002]);
});

// Each row pairs a window with a maker of its parameter, because the callback is a field for two
// of them and the last constructor argument for the third.
test.each([
  [CommonRewardView, (call_back: () => void) => ({ reward_data: [], call_back })],
  [GemOnceGetView, (call_back: () => void) => ({ reward_data: [], call_back })],
  [CommonGetView2, (call_back: () => void) => new CommGetData('', [], 0, 0, 0, 1, 0, call_back)],
])('whoever waits for the end of %o hears of it, also when it closes before it shows', (view, param) => {
  const done = vi.fn();
  views.OpenView(view as ViewClass, param(done));
  // No time passes between opening and closing. A caller that waits for the callback before going
  // on would be stuck if it didn't come.
  views.CloseView(view as ViewClass);
  expect(done).toHaveBeenCalledOnce();
});

test('blocks stand among other rewards in cells of their own', () => {
  const reward_data = [
    { blockId: 68030, color: 1203 },
    { itemId: 40000, num: 5 },
  ];
  openWindow(CommonRewardView, { reward_data, get_type: GET_TYPE.PUT_REASON_CUSTOM_BLOCK });
  // Both kinds share one list, and resourceName tells which cell was made for each entry.
  const rows = part<UIList>(CommonRewardView, 'ListReward').children;
  expect(rows.map(({ resourceName }) => resourceName)).toEqual(['CommonRewardCellBlock', 'CommonRewardCell']);
});

test('a showcase has room for three attributes', () => {
  // Five attributes go in for three lines. As add equals type, each line also shows which
  // attribute it took: the second must read +2.
  const attr = [1, 2, 3, 4, 5].map((type) => ({ type, add: type }));
  openWindow(CommonGetView2, new CommGetData('', attr, ItemColor.Blue, 0, CommGetType.Ride));
  expect([1, 2, 3].map((line) => part<UIText>(CommonGetView2, `Value${line}`).text)).toEqual([
    '+1',
    '+2',
    '+3',
  ]);
});

// The digits stand in the order of the names below, with undefined for a hidden picture. From 9 to
// 10, the old level fills only its right picture and the new one fills both.
test.each([
  [9, 10, [undefined, 9, 1, 0]],
  [3, 4, [undefined, 3, 4, undefined]],
  [12, 13, [1, 2, 1, 3]],
])('a growth from %i to %i is shown in the digits %o', (level_before, level_after, digits) => {
  openWindow(UpLevelShowView, { level_before, level_after });
  const shown = ['before_l', 'before_r', 'after_l', 'after_r'].map((name) => {
    const loader = part<UILoader>(UpLevelShowView, name);
    // Reads the digit back from what follows the last underscore in the icon: pet_lv_9 gives 9.
    return loader.visible ? Number(loader.icon.split('_').at(-1)) : undefined;
  });
  expect(shown).toEqual(digits);
});

test('a new level announces what the next ones unlock', () => {
  const next = Cfg.CfgFunOpen!.funopen.find(({ level_min }) => level_min > 0)!;
  // The highest level_max in the table, so one level more lies beyond every row. Nothing is left
  // to announce there: the lower group is hidden and the upper one stands at 302 instead of 181.
  const last = Math.max(...Cfg.CfgFunOpen!.funopen.map(({ level_max }) => level_max));
  const show = (level: number) => {
    RoleData.Inst().SetRoleLevel(level);
    openWindow(LevelupView);
    const view = (name: string) => part<UIComponent>(LevelupView, name);
    const shown = [
      view('TopGroup').y,
      view('DownGroup').visible,
      part<UIText>(LevelupView, 'OpenLevel').text,
    ];
    // Closed within the helper, so that the next call opens the window anew for its own level.
    views.CloseView(LevelupView);
    return shown;
  };
  expect(show(next.level_min)).toEqual([181, true, `${next.level_open}级开启`]);
  expect(show(last + 1)).toEqual([302, false, '']);

  openWindow(LevelupView);
  pass(5);
  RoleData.Inst().SetRoleLevel(last + 2);
  // Opened again with no close in between; the text must still follow the level that was set
  // meanwhile.
  views.OpenView(LevelupView);
  pass(5);
  expect(part<UIText>(LevelupView, 'Level2').text).toBe(`Lv.${last + 2}`);
});
