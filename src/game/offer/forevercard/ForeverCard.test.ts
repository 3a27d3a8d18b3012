/*
 * Follows the card through its page: the purchase, the gift of the day, a tap too many and the end
 * of the activity. Client and server features run joined, so each tap goes through a real request
 * and answer, and only the payment and the notice are replaced. The server's card feature is
 * imported just for the effect of loading it.
 */
import '#server/features/foreverCard';
import { beforeAll, expect, test, vi } from 'vitest';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { ActStatusType } from '#game/activity/ActStatusType';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import { RoleData } from '#game/role/RoleData';
import { PB_SCActivityStatus } from '#proto';
import { activityFeature } from '#server/features/activity';
import { payOrder } from '#server/features/recharge';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { openPage } from '#tests/fixtures/openPage';
import { loadWidgets } from '#tests/fixtures/widgets';
import { ForeverCardCtrl } from './ForeverCardCtrl';
import { ForeverCardData } from './ForeverCardData';
import { foreverCardComponents } from './ForeverCardView';

beforeAll(() => {
  loadWidgets();
  frames(10);
});

test('the card is bought once, brings a gift a day, and outlives its activity', () => {
  const { player, logIn } = joined([ActivityCtrl, ForeverCardCtrl], [activityFeature]);
  const data = ForeverCardData.Inst();
  const center = vi.spyOn(PublicPopupCtrl.Inst(), 'Center').mockReturnValue();
  // The order is paid on the server at once, in place of a real payment.
  vi.spyOn(OrderCtrl, 'generateOrder').mockImplementation(({ orderId }) => void payOrder(player, orderId));
  RoleData.Inst().SetRoleLevel(20);
  logIn();
  const page = openPage(foreverCardComponents);
  const tap = () => page.tap('btnBuy');
  /** What the page shows: the button, how many gifts, and the red dot. */
  const look = () => {
    // The answer and the redraw need some frames, so the page is read only after they have run.
    frames(20);
    const dots = RemindCtrl.Inst().GetRemindNum(Mod.ServerActivity.ForeverCard);
    const gifts = page.find('RewardList').children.length;
    return [page.text('btnBuy'), page.find('btnBuy').greyed, gifts, dots];
  };
  // The page goes from the price, to a gift that can be taken with its red dot, to a greyed button
  // without one.
  expect(look()).toEqual(['128元', false, 2, 0]);
  tap();
  expect(look()).toEqual(['领取', false, 3, 1]);
  tap();
  expect(look()).toEqual(['已领取', true, 3, 0]);
  tap();
  // The third tap brings only the notice, and this is the only notice of the whole run.
  expect(center.mock.calls).toEqual([['今日已领取']]);

  player.send(
    PB_SCActivityStatus.create({ activityType: ACTIVITY_TYPE.ForeverCard, status: ActStatusType.Close }),
  );
  // With the activity closed the offer is gone, but the card still counts as active, as that is
  // read from the card's own record.
  expect([data.IsDailyGidtOpen(), data.IsActiveForeverCard()]).toEqual([false, true]);
});
