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
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import { PB_SCActivityStatus } from '#proto';
import { activityFeature } from '#server/features/activity';
import { payOrder } from '#server/features/recharge';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { makePanel } from '#tests/fixtures/panels';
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
  vi.spyOn(OrderCtrl, 'generateOrder').mockImplementation(({ orderId }) => void payOrder(player, orderId));
  let panel!: UIComponent;
  RoleData.Inst().SetRoleLevel(20);
  logIn();
  makePanel('MoreServer', foreverCardComponents, (made) => {
    panel = made;
  });
  const tap = () => panel.getChild('btnBuy')!.fireClick();
  /** What the page shows: the button, how many gifts, and the red dot. */
  const look = () => {
    frames(20);
    const { title, greyed } = panel.getChild<CommonButtonBuy>('btnBuy')!;
    const dots = RemindCtrl.Inst().GetRemindNum(Mod.ServerActivity.ForeverCard);
    return [title.replace(' ', ''), greyed, panel.getChild<UIList>('RewardList')!.numItems, dots];
  };
  expect(look()).toEqual(['128元', false, 2, 0]);
  tap();
  expect(look()).toEqual(['领取', false, 3, 1]);
  tap();
  expect(look()).toEqual(['已领取', true, 3, 0]);
  tap();
  expect(center.mock.calls).toEqual([['今日已领取']]);

  player.send(
    PB_SCActivityStatus.create({ activityType: ACTIVITY_TYPE.ForeverCard, status: ActStatusType.Close }),
  );
  expect([data.IsDailyGidtOpen(), data.IsActiveForeverCard()]).toEqual([false, true]);
});
