/*
 * Tests the list of ways to get an item, the use of gifts and the help window. Items and texts
 * come from the config tables, while spies stand in for unlocks, running events and the request to
 * use an item. Windows are closed and spies restored after each test, but the bag and the queue of
 * floating texts are shared.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import type { IdList } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { Common } from '#config/texts/shared';
import { Mod } from '#framework/mod/Mod';
import { BagCtrl } from '#game/bag/BagCtrl';
import { BagData } from '#game/bag/BagData';
import { FunOpen } from '#game/unlocks/FunOpen';
import type { UILabel } from '#platform/ui/UILabel';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { PB_ItemData } from '#proto';
import { loadWidgets } from '#tests/fixtures/widgets';
import { openWindow, part, pass, tap } from '#tests/fixtures/windows';
import { FloatingTextDate } from '#ui/popups/FloatingTextDate';
import { ViewManager } from '#ui/ViewManager';
import { DialogTipsView } from './DialogTipsView';
import { eventSources, GetWayData } from './GetWayData';
import { HelpView } from './HelpView';
import { ItemInfoUseView } from './ItemInfoUseView';
import { ItemInfoView } from './ItemInfoView';
import { ItemOptionalGiftView } from './ItemOptionalGiftView';

const views = ViewManager.Inst();
/**
 * Takes the texts out of the queue while reading them, so a call tells only what was added since
 * the one before.
 */
const told = () =>
  FloatingTextDate.Inst()
    .resultData.result.splice(0)
    .map(({ desc }) => desc);
const own = (itemId: number, num: number) =>
  BagData.Inst().setItemNum(PB_ItemData.create({ itemId, num: num as never }));
/** The first gift whose entries the player chooses, or gets all. */
const giftOf = (isChosen: boolean) =>
  Object.values(Cfg.CfgGiftData!).find(({ gift_type }) => (gift_type === 3) === isChosen)!;

beforeAll(loadWidgets);
afterEach(() => {
  for (const view of [ItemInfoView, ItemInfoUseView, ItemOptionalGiftView, HelpView]) views.CloseView(view);
  vi.restoreAllMocks();
});

/**
 * The event types that the table below switches on. For the second one, isOpenServerEventRunning
 * has to agree with isActivityOpen, so both spies read the same list.
 */
const [funds, openServer] = [2050, 69];

// A way is one id or several joined by a bar. In '2|999|7' the 999 adds nothing and the others
// keep their order. With no event running, '27|30' is listed under the general ActShow; with the
// funds running it gets their name instead.
test.each<[way: IdList, open: number[], shown: string[]]>([
  ['27|30', [], [Common.ActShow]],
  ['27|30', [funds], ['等级基金']],
  [3, [], []],
  ['2|999|7', [], ['商城', '开箱子']],
  [69, [], []],
  [69, [openServer], ['新服活动']],
  ['', [], []],
])('the ways %s, with the events %o running, are listed as %o', (way, open, shown) => {
  vi.spyOn(FunOpen.prototype, 'GetFunIsOpen').mockReturnValue({ is_open: true, content: '' });
  vi.spyOn(eventSources, 'isActivityOpen').mockImplementation((type) => open.includes(type));
  vi.spyOn(eventSources, 'isOpenServerEventRunning').mockReturnValue(open.includes(openServer));
  expect(
    GetWayData.Inst()
      .GetWayList(way)
      .map(({ desc }) => desc),
  ).toEqual(shown);
});

test('the shop is locked with the window that gathers it', () => {
  const isOpen = vi.spyOn(FunOpen.prototype, 'GetFunIsOpen').mockReturnValue({ is_open: false, content: '' });
  expect(GetWayData.Inst().GetWayList(2)).toEqual([]);
  // The lock that counts is that of the gathering window, so this is the module that must be asked
  // about.
  expect(isOpen).toHaveBeenCalledWith(Mod.Other.View);
});

test('a way leads to its window and closes the one that lists it', () => {
  vi.spyOn(FunOpen.prototype, 'GetFunIsOpen').mockReturnValue({ is_open: true, content: '' });
  // The target isn't really opened; the test only counts the request for it.
  const open = vi.spyOn(ViewManager.prototype, 'OpenViewByKey').mockReturnValue(true);
  openWindow(ItemInfoView, { item_id: 40010 });
  const ways = part<UIList>(ItemInfoView, 'GetWayList');
  expect(ways.isVisible).toBe(true);
  ways.getChildAt(0)!.fireClick();
  expect(open).toHaveBeenCalledTimes(1);
  expect(views.IsOpen(ItemInfoView)).toBe(false);
});

test('gifts are opened as many at once as the player confirms', () => {
  const { id } = giftOf(false);
  const use = vi.spyOn(BagCtrl.prototype, 'SendUseItem').mockReturnValue();
  own(id, 5);
  openWindow(ItemInfoUseView, { itemId: id });
  // The count starts at the 5 that are held, so one more is refused. The step down then leaves 4,
  // the number sent in the end.
  tap(ItemInfoUseView, 'BtnAdd');
  expect(told()).toEqual([Common.NotEnoughNum]);
  tap(ItemInfoUseView, 'BtnReduce');
  tap(ItemInfoUseView, 'BtnUse');
  // The button only asks. The request goes out after the confirmation in DialogTipsView, which is
  // given time to open before it is tapped.
  expect(use).not.toHaveBeenCalled();
  pass(0.5);
  tap(DialogTipsView, 'BtnConfirm');
  expect(use).toHaveBeenCalledExactlyOnceWith(id, 4);
  expect(views.IsOpen(ItemInfoUseView)).toBe(false);
});

test('an optional gift takes a choice; a second tap on it tells about the item', () => {
  const { id } = giftOf(true);
  const use = vi.spyOn(BagCtrl.prototype, 'SendUseItem').mockReturnValue();
  own(id, 5);
  openWindow(ItemOptionalGiftView, { itemId: id });
  tap(ItemOptionalGiftView, 'BtnUse');
  expect(told()).toEqual([Common.ItemSelect]);
  // Unlike the window in the test above, this one starts at 1, so three taps make the 4 that is
  // sent.
  for (let taps = 0; taps < 3; taps++) tap(ItemOptionalGiftView, 'BtnAdd');
  // The third entry. Choices are sent as bits, so index 2 becomes 1 << 2, that is 0b100.
  const entry = part<UIList>(ItemOptionalGiftView, 'ItemList').getChildAt(2)!;
  entry.fireClick();
  pass(0.5);
  expect(views.IsOpen(ItemInfoView)).toBe(false);
  entry.fireClick();
  pass(0.5);
  expect(views.IsOpen(ItemInfoView)).toBe(true);
  tap(ItemOptionalGiftView, 'BtnUse');
  expect(use).toHaveBeenCalledExactlyOnceWith(id, 4, 0b100);
});

// Help is given as a row number that counts from 1 or as the text itself: 3 reads textdesc[2]. A
// plain text appears under the general title, and so does a number without a row, shown as its
// digits. An undefined desc means that the row's own is expected.
test.each([
  [3, Cfg.CfgLanguageData?.textdesc[2]?.title, undefined],
  ['一句话', Common.Explain, '一句话'],
  [99, Common.Explain, '99'],
])('help %s', (help, title, desc) => {
  openWindow(HelpView, help);
  // Undefined for a plain text, whose Number is NaN, and for 99. The lines below reach for the row
  // only where the table gives no expected value.
  const row = Cfg.CfgLanguageData!.textdesc[Number(help) - 1];
  expect(part<UILabel>(HelpView, 'Board').title).toBe(title ?? row!.title);
  expect(part<UIText>(HelpView, 'Desc').text).toBe(desc ?? row!.desc);
});
