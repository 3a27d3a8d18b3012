/*
 * Checks the dialogs, the shared mask and the wait window through the ViewManager and
 * PublicPopupCtrl singletons. Fixtures stand in for the player's taps and for passing time.
 * Windows are closed after each test, but the singletons keep their data from one test to the
 * next.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { DialogTipsView } from '#game/dialogs/DialogTipsView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIText } from '#platform/ui/UIText';
import { loadWidgets } from '#tests/fixtures/widgets';
import { openWindow, part, pass, tap } from '#tests/fixtures/windows';
import { ViewManager } from '../ViewManager';
import { AgeTipView } from './AgeTipView';
import { CommonConfirmTipData, CommonConfirmTipView } from './CommonConfirmTipView';
import { CommonTipData, CommonTipView } from './CommonTipView';
import { DialogTipsTypes } from './DialogTipsTypes';
import { MaskView } from './MaskView';
import { PublicPopupData } from './PublicPopupData';
import { WaitView } from './WaitView';

const views = ViewManager.Inst();
const popups = PublicPopupCtrl.Inst();
const isOpen = (view: new () => object) => views.IsOpen(view.name);

beforeAll(() => {
  loadWidgets();
  openWindow(MaskView);
});

afterEach(() => {
  // MaskView isn't in this list: it is opened once for the whole run, and the tests rely on it
  // staying open.
  for (const view of [DialogTipsView, CommonConfirmTipView, CommonTipView, AgeTipView, WaitView])
    views.CloseView(view);
  vi.restoreAllMocks();
});

test('a tap beside a window closes the masked window on top, if it lets itself be closed', () => {
  openWindow(CommonTipView, new CommonTipData('', ''));
  // Notices stay above whatever comes after them.
  openWindow(CommonConfirmTipView, new CommonConfirmTipData('', ''));
  // The confirm dialog was opened last, yet the tip lies on the Notice layer, so the mask serves
  // the tip and this tap closes that one.
  tap(MaskView, 'Block');
  expect([isOpen(CommonConfirmTipView), isOpen(CommonTipView)]).toEqual([true, false]);
  openWindow(AgeTipView);
  // AgeTipView has BgBlock: the mask dims, but its tappable part is hidden.
  expect([part(MaskView, 'BG').visible, part(MaskView, 'Block').visible]).toEqual([true, false]);
  views.CloseView(AgeTipView);
  // With AgeTipView gone the mask falls back to the confirm dialog, which the same tap can now
  // close.
  tap(MaskView, 'Block');
  expect(isOpen(CommonConfirmTipView)).toBe(false);
  expect([part(MaskView, 'BG').visible, part(MaskView, 'Block').visible]).toEqual([false, false]);
});

test('the answer goes to the question on show, and runs once that is closed, so that it may ask the next one', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const answers: string[] = [];
  const ask = (question: string, next?: string) =>
    popups.DialogTips(question, undefined, () => {
      answers.push(question);
      if (next !== undefined) ask(next);
    });
  const shown = () => part<UIText>(DialogTipsView, 'DescShow').text;
  // No time passes before the next question, so this one is replaced before it is ever shown.
  ask('lost while loading');
  for (const question of ['first', 'newer']) {
    ask(question, 'next');
    pass(0.5);
    expect(shown()).toBe(question);
  }
  // The tap answers "newer", whose callback asks "next". "first" was replaced without an answer
  // and so is missing from the answers. Were the dialog closed after the callback, "next" would
  // vanish with it.
  tap(DialogTipsView, 'BtnConfirm');
  pass(0.5);
  expect([shown(), answers]).toEqual(['next', ['newer']]);
});

test('the wish not to be asked again holds even when the question itself is not answered', () => {
  popups.DialogTips('', DialogTipsTypes.box_sell, undefined, true);
  pass(0.5);
  // Held from before the close, so that the last check can look for a leftover listener on this
  // very button.
  const check = part<UIButton>(DialogTipsView, 'BtnNotTip');
  check.fireClick();
  tap(MaskView, 'Block');
  expect(isOpen(DialogTipsView)).toBe(false);
  expect(PublicPopupData.Inst().GetDialogTipsNotTips(DialogTipsTypes.box_sell)).toBe(true);
  // The wish is kept by type: silencing box_sell leaves login at its default of false.
  expect(PublicPopupData.Inst().GetDialogTipsNotTips(DialogTipsTypes.login)).toBe(false);
  expect(check.hasListener(UIEvent.Changed)).toBe(false);
});

test('one call ends the wait, also before its window has loaded', () => {
  popups.ShowWait('a');
  popups.ShowWait('b');
  pass(0.5);
  popups.ShowWait('c');
  pass();
  expect(part<UIText>(WaitView, 'DescShow').text).toBe('c');
  // Three calls without an owner make one wait, so a single HideWait ends it.
  popups.HideWait();
  expect(isOpen(WaitView)).toBe(false);
  popups.ShowWait('d');
  // The window is still loading here; half a second later it must not have appeared after all.
  popups.HideWait();
  pass(0.5);
  expect(isOpen(WaitView)).toBe(false);
});

test('the mask stays until the last of several has ended their wait, with the newest text of who still waits', () => {
  // Two empty objects serve as owners: they are told apart by identity, not by content.
  const [first, second] = [{}, {}];
  popups.ShowWait('a', first);
  popups.ShowWait('b', second);
  pass(0.5);
  popups.HideWait(second);
  // The repeated call must not end the wait of the other owner: a bare counter would drop from 2
  // to 0 here and close the window.
  popups.HideWait(second);
  pass();
  expect(part<UIText>(WaitView, 'DescShow').text).toBe('a');
  popups.HideWait(first);
  expect(isOpen(WaitView)).toBe(false);
});
