/*
 * Runs the lucky packs from login to their end, with client and server features together on a
 * clock that the test moves. It checks that buying goes by the pack's place in the server's list
 * and that the window closes itself once nothing is left. The first import is there only for its
 * side effects.
 */
import '#server/features/luckyGift';
import { expect, test, vi } from 'vitest';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import { RoleData } from '#game/role/RoleData';
import { clock } from '#platform/clock';
import { activityFeature } from '#server/features/activity';
import { payOrder } from '#server/features/recharge';
import { role } from '#server/features/role';
import { joined } from '#tests/fixtures/joined';
import { loadWidgets } from '#tests/fixtures/widgets';
import { openWindow, part, pass, tap } from '#tests/fixtures/windows';
import { ViewManager } from '#ui/ViewManager';
import { LuckyGiftCtrl } from './LuckyGiftCtrl';
import { LuckyGiftData } from './LuckyGiftData';
import { LuckyGiftView } from './LuckyGiftView';

test('the window sells the pack it shows, by its place in the list of the server, until its time is over', () => {
  loadWidgets();
  const { player, logIn } = joined([ActivityCtrl, LuckyGiftCtrl], [activityFeature]);
  // Pays an order as soon as it is created, so a tap on the button completes the purchase.
  vi.spyOn(OrderCtrl, 'generateOrder').mockImplementation(({ orderId }) => void payOrder(player, orderId));
  const data = LuckyGiftData.Inst();
  const places = () => data.GetPackList().map(({ id }) => id);
  role.of(player).level = 120;
  RoleData.Inst().SetRoleLevel(30);
  logIn();
  pass();
  // The ids are places in the server's full list, so two packs on offer can be 8 and 9 rather than
  // 0 and 1.
  expect([data.IsLuckyGiftShow(), places()]).toEqual([true, [8, 9]]);

  openWindow(LuckyGiftView);
  tap(LuckyGiftView, 'BtnRight');
  expect(part(LuckyGiftView, 'BtnRight').visible).toBe(false);
  tap(LuckyGiftView, 'BtnBuy');
  // The window had moved on to pack 9, so that one is sold and 8 remains.
  expect(places()).toEqual([8]);
  // The window sees by itself that the last one's time is over.
  clock.advance(7_200_000);
  // A few frames are enough: the window looks at its pack's time in each of them.
  pass(0.1);
  expect([places(), ViewManager.Inst().IsOpened('LuckyGiftView')]).toEqual([[], false]);
});
