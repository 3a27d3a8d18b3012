/*
 * Follows one player through the life of the exclusive packs: a login, a level-up that brings new
 * ones, purchases and the end of their time. Client controllers and server features run together
 * on a clock that the test moves. The steps build on each other, so the numbers expected late in
 * the test depend on the levels, waits and purchases before them.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { LevelupView } from '#game/dialogs/LevelupView';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import { RoleData } from '#game/role/RoleData';
import { clock } from '#platform/clock';
import type { UIText } from '#platform/ui/UIText';
import { activityFeature } from '#server/features/activity';
import { exclusiveGiftFeature } from '#server/features/exclusiveGift';
import { payOrder } from '#server/features/recharge';
import { role } from '#server/features/role';
import { levelListeners } from '#server/features/roleGrowth';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { loadWidgets } from '#tests/fixtures/widgets';
import { part, pass, tap } from '#tests/fixtures/windows';
import { ViewManager } from '#ui/ViewManager';
import { ExclusiveGiftBagCtrl } from './ExclusiveGiftBagCtrl';
import { ExclusiveGiftBagData } from './ExclusiveGiftBagData';
import { ExclusiveGiftBagView } from './ExclusiveGiftBagView';

const isOpen = () => ViewManager.Inst().IsOpened('ExclusiveGiftBagView');

beforeAll(() => {
  loadWidgets();
  // Changes in the very first frames are not counted.
  frames(10);
});

test('new packs show themselves, are sold once, and the window leaves with the last', () => {
  const { player, logIn } = joined(
    [ActivityCtrl, ExclusiveGiftBagCtrl],
    [activityFeature, exclusiveGiftFeature],
  );
  const data = ExclusiveGiftBagData.Inst();
  // Lets frames pass first, so that the dot has time to be counted again before it is read.
  const dots = () => {
    frames(20);
    return RemindCtrl.Inst().GetRemindNum(Mod.ExclusiveGiftBag.View);
  };
  // Pays an order as soon as the client creates it, so a tap on the buy button delivers the pack
  // without a real payment.
  vi.spyOn(OrderCtrl, 'generateOrder').mockImplementation(({ orderId }) => void payOrder(player, orderId));
  // Sets the level on the server's side and on the client's, as the two keep it separately here.
  const reach = (level: number) => {
    role.of(player).level = level;
    RoleData.Inst().SetRoleLevel(level);
  };
  // Builds an order id by hand from the activity and the pack's id, to pay for packs without going
  // through the window.
  const order = (pack: number) => `x_${ACTIVITY_TYPE.ZhuanShuLiBaoRuKou}-${pack}-0`;
  clock.advance(30 * 86_400_000);
  reach(15);
  logIn();
  pass(0.5);
  // Packs that are there at login light the dot but open no window. The clock moves in
  // milliseconds, while the time left is in seconds.
  expect([isOpen(), data.IsGiftBagActShow(), data.ActTimeShow()! > 86_000, dots()]).toEqual([
    false,
    true,
    true,
    1,
  ]);

  // One hour lies between the packs of the two levels, which makes their ends differ later on.
  clock.advance(3_600_000);
  reach(20);
  // Open before the listeners bring the new packs, so that these have to wait for it to close.
  ViewManager.Inst().OpenView(LevelupView);
  for (const listener of levelListeners) listener(player, 20);
  pass(0.5);
  expect([isOpen(), dots()]).toEqual([false, 1]);
  ViewManager.Inst().CloseView(LevelupView);
  pass(0.5);
  // The window has opened by itself, and opening it has put out the dot.
  expect([isOpen(), dots()]).toEqual([true, 0]);
  const price = () => part<UIText>(ExclusiveGiftBagView, 'Price').text;
  const left = () => data.GetPackList().map(({ id }) => id);
  // The new packs stand behind those of the last level, and show themselves first.
  expect([price(), left(), part(ExclusiveGiftBagView, 'BtnLeft').visible]).toEqual([
    '¥18',
    [1, 2, 3, 4],
    true,
  ]);
  // Moves from pack 3 to pack 4, the last one, so there is nothing further to the right.
  tap(ExclusiveGiftBagView, 'BtnRight');
  expect([price(), part(ExclusiveGiftBagView, 'BtnRight').visible]).toEqual(['¥30', false]);
  tap(ExclusiveGiftBagView, 'BtnBuy');
  expect(left()).toEqual([1, 2, 3]);

  // Each pack stays until its own end; what was ordered before it is delivered after it.
  clock.advance(86_000_000);
  logIn();
  pass(0.5);
  // The packs of the first level have now had 3,600 and 86,000 seconds, 89,600 in all, and are
  // gone. Pack 3 has had about 86,000 and is still on offer; pack 4 was bought.
  expect([left(), isOpen()]).toEqual([[3], true]);
  expect(payOrder(player, order(1))).toBe(true);
  // The window fell back to the first pack left, which is 3. Buying it empties the list, and that
  // closes the window and hides the entry.
  tap(ExclusiveGiftBagView, 'BtnBuy');
  pass(0.5);
  expect([isOpen(), data.IsGiftBagActShow()]).toEqual([false, false]);
  const noPack = 99;
  // No pack has this id, so the payment is refused.
  expect(payOrder(player, order(noPack))).toBe(false);
});
