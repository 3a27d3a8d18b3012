/*
 * Drives the small menu that opens beside a harness slot or a listed piece. InitData finds the
 * piece, decides which buttons show and binds them, while OpenCallBack puts the menu next to the
 * point it was opened from. A choice closes the menu before it opens the next view, puts the piece
 * on or asks about smelting. Smelting and wearing work on the piece found at opening.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { MOUNR_REQ_TYPE } from '../MOUNR_REQ_TYPE';
import { MountCtrl } from '../MountCtrl';
import { MountData } from '../MountData';
import { HarnessMenu, type MenuParam } from './harnessMenu';
import {
  GetDetailHarnessInfo,
  GetTypeEquipRed,
  GetTypeWashRed,
  type HarnessDetail,
  wear,
  wornPiece,
} from './harnessPieces';
import { askForPiece } from './harnessWash';
import { MountEquipDetailView } from './MountEquipDetailView';
import { MountEquipSelectView } from './MountEquipSelectView';
import { MountEquipWashView } from './MountEquipWashView';

/** The buttons; the menu is as long as those on show. */
class HarnessMenuButtons extends BaseItem {
  override viewNode = {
    BtnDetail: child<UIObject>(),
    BtnWash: child<CommonButtonBuy>(),
    BtnExchange: child<CommonButtonBuy>(),
    BtnSmelt: child<UIObject>(),
  };
}

/** What can be done with a harness slot or a piece. */
@registView
export class MountEquipOpView extends BaseView<MenuParam> {
  protected override viewRegcfg = {
    UIPackName: 'MountEquipOp',
    ViewName: 'MountEquipOpView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.None,
  };
  protected override extendsCfg = [{ ResName: 'Menu', ExtendsClass: HarnessMenuButtons }];
  protected override viewNode = { fullscreen: child<UIObject>(), Menu: child<HarnessMenuButtons>() };

  override InitData({ oper_type, index }: MenuParam): void {
    const { fullscreen, Menu } = this.viewNode;
    const { BtnDetail, BtnWash, BtnExchange, BtnSmelt } = Menu.viewNode;
    const isSlot = oper_type === HarnessMenu.Slot;
    // For a slot the index is a slot type, otherwise it is the index of a piece. An empty slot
    // gives undefined.
    const detail = isSlot ? wornPiece(index) : GetDetailHarnessInfo(index);
    fullscreen.onClick(this.closeView, this);
    // A filled slot offers details, washing and exchange, and an empty one exchange alone. The
    // picker offers details and exchange, the bag details, washing and smelting.
    BtnDetail.visible = detail !== undefined;
    BtnWash.visible = detail !== undefined && oper_type !== HarnessMenu.Picker;
    BtnExchange.visible = oper_type !== HarnessMenu.Bag;
    BtnSmelt.visible = oper_type === HarnessMenu.Bag;
    // The red dot counts are kept by slot type, so they are asked for only when the index is one;
    // a piece's index would name some unrelated slot.
    BtnWash.ShowRedPoint(isSlot && GetTypeWashRed(index) > 0);
    BtnExchange.ShowRedPoint(isSlot && GetTypeEquipRed(index) > 0);
    const open = ViewManager.Inst();
    // The menu closes with every choice.
    const choose = (button: UIObject, action: () => void) =>
      button.onClick(() => {
        this.closeView();
        action();
      });
    // Bound before the return below, because an empty slot has no piece but still needs this
    // button to choose one.
    choose(BtnExchange, () => {
      // The slot type travels under the name bag_index, and MountEquipSelectView reads it as its
      // slot.
      if (isSlot) open.OpenView(MountEquipSelectView, { bag_index: index });
      else if (detail !== undefined) wearPicked(detail);
    });
    // The remaining buttons all act on a piece, so they stay unbound without one.
    if (detail === undefined) return;
    const param = { bag_index: detail.piece.index };
    choose(BtnDetail, () => open.OpenView(MountEquipDetailView, param));
    choose(BtnWash, () => open.OpenView(MountEquipWashView, param));
    choose(BtnSmelt, () => smelt(detail));
  }

  override OpenCallBack(): void {
    const { Menu } = this.viewNode;
    const { pos, show_type } = this.ViewParams!;
    // The opening point comes in root coordinates and has to be turned into the view's own before
    // the menu is placed.
    const { x, y } = this.view!.rootToLocal(pos);
    const lowest = this.view!.height - Menu.height;
    // With show_type set the menu starts at x, otherwise it ends there. The lower limit keeps it
    // from running off the bottom: in a view 1000 high, a menu of 300 asked for at 850 is put at
    // 700.
    Menu.setPosition(show_type ? x : x - Menu.width, Math.min(y, lowest));
  }
}

/**
 * The picker closes only if wear reports success; otherwise it stays open for another choice.
 */
function wearPicked(detail: HarnessDetail): void {
  if (wear(detail)) ViewManager.Inst().CloseView(MountEquipSelectView);
}

/** Gives a piece up for what it is worth, after a question. */
function smelt({ piece, row }: HarnessDetail): void {
  const { ResolveTitle, ResolveContent, ResolveSuccess } = Language.Mount;
  const { flush_info } = MountData.Inst();
  // The name carries the piece's index, so questions about two pieces are not taken for the same
  // one.
  const request = `smelt harness ${piece.index}`;
  const desc = Format(ResolveContent, row.name, Item.GetName(row.sell_item_id), row.sell_item_num);
  // Success is judged by the data and not by the sending: the request has worked once no piece is
  // found under this index, and only a finished one shows the success text.
  const cb = () =>
    askOnce(
      request,
      flush_info,
      () => GetDetailHarnessInfo(piece.index) === undefined,
      () => MountCtrl.Inst().SendCSMountReq(MOUNR_REQ_TYPE.DECOMPOSE, piece.index),
      (isDone) => isDone && PublicPopupCtrl.Inst().Center(ResolveSuccess),
    );
  askForPiece(request, ResolveTitle, () => ({ desc, cb }));
}
