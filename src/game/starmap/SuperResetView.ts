/*
 * Offers to reset all talents, showing the price and the items that come back. InitData ties the
 * shown refund to the star data through holdOffer, and a tap on the button goes on just while that
 * offer holds and the price can be paid. The request then runs through askOnce, and the view
 * closes once it has been asked.
 */
import { Language } from '#config/Language';
import { COLORS } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import { mayPay } from '#game/bag/lacks';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { holdOffer, offerOf } from '#ui/popups/holdOffer';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { STAR_MAP_REQ_TYPE } from './STAR_MAP_REQ_TYPE';
import { StarMapCtrl } from './StarMapCtrl';
import { StarMapSuperData } from './StarMapSuperData';
import { resetPrice, resetRefund, talentRequest } from './talentTree';

/** Takes all talents back for a price, and shows what that returns. */
@registView
export class SuperResetView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'StarMapExtra',
    ViewName: 'ResetConfirmView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    item_list: child<UIList>(),
    IconCost: child<UILoader>(),
    TxtCost: child<UIText>(),
    TxtDesc: child<UIText>(),
    BtnReset: child<UIObject>(),
  };

  /** Whether a reset still returns what is shown. */
  private holds = () => true;

  override InitData(): void {
    const { Board, item_list, IconCost, TxtCost, BtnReset } = this.viewNode;
    this.holds = holdOffer(this, offerOf(StarMapSuperData.Inst().starInfo, resetRefund));
    const { item_id, num } = resetPrice();
    Board.SetData(new BoardData(this, Language.StarMap.ResetTitle));
    item_list.SetData(Item.DefaultCreateListItem(resetRefund()));
    UH.SetIcon(IconCost, Item.GetIconId(item_id), ICON_TYPE.ITEM);
    // With a price of 50, holding 49 turns the number red and holding 50 leaves it white.
    UH.SetText(TxtCost, num, Item.GetNum(item_id) < num ? COLORS.Red1 : COLORS.White);
    BtnReset.onClick(this.OnClickReset, this);
  }

  private OnClickReset(): void {
    // The price is read again at the tap instead of being kept from InitData.
    const { item_id, num } = resetPrice();
    // The offer is tested first, so mayPay is not called for a refund that has changed since it
    // was shown.
    if (!this.holds() || !mayPay(item_id, num)) return;
    // The activation of a talent uses the same talentRequest key. The reset counts as done when
    // nothing is left to refund.
    const isAsked = askOnce(
      talentRequest,
      StarMapSuperData.Inst().starInfo,
      () => resetRefund().length === 0,
      () => StarMapCtrl.Inst().SendCSStarMapReq(STAR_MAP_REQ_TYPE.NEW_BIG_RESET),
    );
    // Closing depends on the request having been asked, not on its result; otherwise the view
    // stays open for another try.
    if (isAsked) this.closeView();
  }
}
