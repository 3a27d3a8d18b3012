/*
 * Offers a refresh of the territory's items for an advert, or for diamonds. Opening the window
 * records the items on offer through holdOffer, and both buttons do nothing once that offer no
 * longer holds. Each button wraps its request in a function for askRefresh, and both refresh
 * windows close only if askRefresh returns true. A change of AdFlush redraws the price, the
 * refreshes left and the advert button.
 */
import { Language } from '#config/Language';
import { AdType } from '#framework/enums/AdType';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { mayWatchAdvert } from '#game/role/adverts';
import { RoleCtrl } from '#game/role/RoleCtrl';
import { RoleData } from '#game/role/RoleData';
import { AdvertButton } from '#game/widgets/AdvertButton';
import type { CommonButton } from '#game/widgets/CommonButton';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2_2 } from '#ui/frames/CommonBoard2_2';
import { child } from '#ui/nodes';
import { holdOffer } from '#ui/popups/holdOffer';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { askRefresh, refreshAdvert, refreshesLeft, shownItems } from './refreshes';
import { TerritoryData } from './TerritoryData';

/**
 * Goes to ReqAdverReward next to the advert type, so that paying asks for the same reward as
 * watching does.
 */
const withDiamonds = 1;

/** New items for all slots for watching an advert, or for diamonds in its place. */
@registView
export class TerritoryRefreshAdView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'InscriptionTurntableAd',
    ViewName: 'InscriptionTurntableAdView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard2_2>(),
    BtnAd: child<CommonButton>(),
    BtnFree: child<UIButton>(),
    IconCost: child<UILoader>(),
    NumShow: child<UIText>(),
    TimesShow: child<UIText>(),
    desc: child<UIText>(),
  };
  /**
   * Tells whether the offer still stands. InitData puts the real check here, and until then the
   * field is merely callable.
   */
  private holds = () => true;
  private advert: AdvertButton | undefined;

  override InitData(): void {
    const { Board, BtnAd, BtnFree, desc } = this.viewNode;
    Board.SetData(new BoardData(this));
    UH.SetText(desc, Language.Territory.refreshAd);
    // refreshAdvert is handed over as a function, not as its result, so the button can read the
    // current state whenever it is flushed.
    this.advert = new AdvertButton(BtnAd, Language.Inscription.Turntable.BtnFree, refreshAdvert);
    BtnAd.onClick(this.OnClickAd, this);
    BtnFree.onClick(this.OnClickPay, this);
    this.AddSmartDataCare(RoleData.Inst().AdFlush, () => this.flush(), 'flush_info');
    // Taken from the items shown at opening, because the player decides about those.
    this.holds = holdOffer(this, shownItems());
    this.flush();
  }

  private flush(): void {
    const { IconCost, NumShow, TimesShow } = this.viewNode;
    // Without a config the item falls back to 0 and the price stays undefined. The price here is
    // re_item_num2, while TerritoryRefreshView charges re_item_num1.
    const { re_item = 0, re_item_num2 } = TerritoryData.Inst().GetOtherCfg() ?? {};
    UH.GoldIcon(IconCost, re_item);
    UH.SetText(NumShow, re_item_num2);
    UH.SetText(TimesShow, refreshesLeft());
    this.advert?.flush();
  }

  private OnClickAd(): void {
    // The offer is tested first, so mayWatchAdvert is not even asked about an offer that has
    // lapsed.
    if (!this.holds() || !mayWatchAdvert(AdType.territory_refresh)) return;
    const { territory_refresh } = Language.adv;
    const { wx_advert } = GameToChannel;
    const watch = () => ChannelAgent.Inst().advert(wx_advert, AdType.territory_refresh, territory_refresh);
    if (askRefresh(watch)) this.closeBoth();
  }

  private OnClickPay(): void {
    if (!this.holds()) return;
    // Paying draws on the same count as watching: with 0 left, diamonds buy nothing here either.
    if (refreshAdvert().left === 0) {
      PublicPopupCtrl.Inst().Center(Language.Common.AdFreeTime);
      return;
    }
    const pay = () => RoleCtrl.Inst().ReqAdverReward(AdType.territory_refresh, withDiamonds);
    if (askRefresh(pay)) this.closeBoth();
  }

  private closeBoth(): void {
    this.closeView();
    // Closed by name, since TerritoryRefreshView imports this class and importing it back would
    // make the two modules depend on each other.
    ViewManager.Inst().CloseView('TerritoryRefreshView');
  }

  override CloseCallBack(): void {
    // The advert button exists only after InitData, hence the optional call.
    this.advert?.stop();
  }
}
