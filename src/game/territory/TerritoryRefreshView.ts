/*
 * Offers new items for the territory's slots, paid at once in diamonds or by way of the advert
 * window. Opening it records the items on offer, and paying goes ahead only while that offer
 * holds. The advert button sends no request itself but opens TerritoryRefreshAdView, which closes
 * this window too once a refresh is asked for there.
 */
import { Language } from '#config/Language';
import { mayPay } from '#game/bag/lacks';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RoleData } from '#game/role/RoleData';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { holdOffer } from '#ui/popups/holdOffer';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { askRefresh, refreshAdvert, refreshesLeft, shownItems } from './refreshes';
import { RefreshPayment } from './TERRITORY_REQ';
import { TerritoryCtrl } from './TerritoryCtrl';
import { TerritoryData } from './TerritoryData';
import { TerritoryRefreshAdView } from './TerritoryRefreshAdView';

/** New items for all slots, for diamonds or an advert. */
@registView
export class TerritoryRefreshView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TerritoryRefresh',
    ViewName: 'TerritoryRefreshView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnAd: child<UIButton>(),
    BtnFree: child<UIButton>(),
    IconCost: child<UILoader>(),
    NumShow: child<UIText>(),
    TimesShow: child<UIText>(),
  };

  /**
   * Stands in until InitData stores the check that holdOffer returns for the items shown.
   */
  private holds = () => true;

  override InitData(): void {
    const { Board, BtnAd, BtnFree } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnAd.onClick(this.OnClickAd, this);
    BtnFree.onClick(this.OnClickPay, this);
    // The count of refreshes can change while the window is open, so price, count and greying are
    // drawn again.
    this.AddSmartDataCare(RoleData.Inst().AdFlush, () => this.flush(), 'flush_info');
    this.holds = holdOffer(this, shownItems());
    this.flush();
  }

  private flush(): void {
    const { BtnAd, IconCost, NumShow, TimesShow } = this.viewNode;
    const { re_item = 0, re_item_num1 } = TerritoryData.Inst().GetOtherCfg() ?? {};
    const { isUnlocked, left } = refreshAdvert();
    UH.GoldIcon(IconCost, re_item);
    UH.SetText(NumShow, re_item_num1);
    UH.SetText(TimesShow, refreshesLeft());
    // Grey while the advert is locked or used up: unlocked with 2 left is lit, unlocked with 0
    // left is grey. OnClickAd does not rely on this look and tests the count again.
    BtnAd.greyed = !isUnlocked || left === 0;
  }

  private OnClickAd(): void {
    if (refreshAdvert().left === 0) PublicPopupCtrl.Inst().Center(Language.Common.AdFreeTime);
    else ViewManager.Inst().OpenView(TerritoryRefreshAdView);
  }

  private OnClickPay(): void {
    const { re_item = 0, re_item_num1 = 0 } = TerritoryData.Inst().GetOtherCfg() ?? {};
    // A lapsed offer ends here before mayPay looks at the price. Both config values fall back to
    // 0.
    if (!this.holds() || !mayPay(re_item, re_item_num1)) return;
    const send = () => TerritoryCtrl.Inst().SendRefreshContainerInfo(RefreshPayment.Diamonds);
    // The request is sent by askRefresh, not here. Unless it returns true the window stays open
    // for another choice.
    if (askRefresh(send)) this.closeView();
  }
}
