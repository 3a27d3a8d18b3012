/*
 * Plays one raise of the emperor's level from the tap in the window to the server and back. The
 * role first gets its cards and loses its seals, so the window is seen in turn with too few seals,
 * with enough, and at the highest level. The client's level, the server's seals and the requests
 * sent are compared after each step.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { BagCtrl } from '#game/bag/BagCtrl';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RechargeType } from '#game/orders/RechargeType';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSTeQuanReq } from '#proto';
import { addItems, bagFeature, itemNum, pay } from '#server/features/bag';
import { privilegeFeature } from '#server/features/privilege';
import { offers } from '#server/features/recharge';
import { joined } from '#tests/fixtures/joined';
import { loadWidgets } from '#tests/fixtures/widgets';
import { openWindow, part, pass, tap } from '#tests/fixtures/windows';
import { PrivilegeCtrl } from '../privilege/PrivilegeCtrl';
import { EmperorImproveCtrl } from './EmperorImproveCtrl';
import { EmperorImproveData } from './EmperorImproveData';
import { EmperorImproveView } from './EmperorImproveView';

const view = EmperorImproveView;
const textOf = (name: string) => part<UIText>(view, name).text;
/** The rows of a list, each as its texts and whether it shows the arrow. */
const rows = (name: string) =>
  part<UIList>(view, name).children.map((child) => {
    const row = child as UIComponent;
    // Only the cells of the next level have an ImgUp; for the others the lookup is undefined and
    // no arrow is written.
    const arrow = row.getChild('ImgUp')?.isVisible;
    return `${row.getChild<UIText>('Name')!.text} ${row.getChild<UIText>('Value')!.text}${arrow ? ' ↑' : ''}`;
  });

beforeAll(loadWidgets);

test("the holder of the highest card raises the emperor's level for its price", () => {
  const { player, requests, logIn } = joined(
    [BagCtrl, EmperorImproveCtrl, PrivilegeCtrl],
    [bagFeature, privilegeFeature],
  );
  const seal = Cfg.CfgPrivilegeCard!.emperor_improve[0]!.up_order[0]!;
  const missing = vi.spyOn(PublicPopupCtrl.Inst(), 'ItemNotEnoughNotice').mockReturnValue();
  const asked = () => requests.filter((request) => request instanceof PB_CSTeQuanReq).length;
  // The level is the client's and the seals are the server's, so both ends of the exchange are
  // checked.
  const levels = () => [EmperorImproveData.Inst().GetLevel(), itemNum(player, seal.item_id)];
  logIn();
  for (const card of [0, 1, 2]) offers.get(RechargeType.TE_QUAN)!(player, card, 0)!.deliver();
  // Takes away all seals the role holds by now, so that the first tap falls short.
  pay(player, [{ item_id: seal.item_id, num: itemNum(player, seal.item_id) }]);

  openWindow(view);
  expect([textOf('CurLevel'), textOf('NextLevel')]).toEqual(['Lv.0', 'Lv.1']);
  expect([rows('ListAttrCur')[0], rows('ListAttrUp')[0]]).toEqual(['生命 0', '生命 500 ↑']);
  tap(view, 'BtnUp');
  // The tap names the missing item and sends nothing.
  expect([missing.mock.calls, asked()]).toEqual([[[seal.item_id]], 0]);

  // One seal more than the price of 5, hence the 6 below and the 1 that is left after the raise.
  addItems(player, [{ item_id: seal.item_id, num: seal.num + 1 }]);
  pass(0.1);
  expect([part<CommonButtonBuy>(view, 'BtnUp').greyed, Item.GetNum(seal.item_id)]).toEqual([false, 6]);
  // Two clicks before the answer can arrive must lead to one request, which is what askOnce is
  // for.
  part(view, 'BtnUp').fireClick();
  part(view, 'BtnUp').fireClick();
  pass(0.1);
  expect([levels(), asked()]).toEqual([[1, 1], 1]);

  // The number of rows is the highest level, so from here on there is no next row.
  EmperorImproveData.Inst().SetEmperorImproveLevel(Cfg.CfgPrivilegeCard!.emperor_improve.length);
  pass(0.1);
  const center = vi.spyOn(PublicPopupCtrl.Inst(), 'Center').mockReturnValue();
  tap(view, 'BtnUp');
  // With no next row the current gains stand on both sides, so the value stays at 50000 without an
  // arrow, and the greyed button still answers with a notice.
  expect([rows('ListAttrUp')[0], center.mock.calls]).toEqual(['生命 50000', [['已达到最高等级']]]);
});
