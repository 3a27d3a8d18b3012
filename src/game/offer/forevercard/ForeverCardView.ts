/*
 * Shows the forever card inside a hub and lets its single button buy the card, claim the daily
 * gift or tell that today's gift is taken. The card's state and its configuration both come from
 * `ForeverCardData`; a change of the `info` field runs `Flush`, which redraws the page. `Flush`
 * picks the button's title and `OnClickBuy` its action, each from the flags `isAct` and
 * `todayFetch`, so the two choices must be changed together.
 */
import { Language } from '#config/Language';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { HubPanel } from '#game/activity/hub/HubPanel';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { buyOffer } from '#game/orders/buyOffer';
import { RechargeData } from '#game/orders/RechargeData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { ExtendCfg } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { BenefitCell } from '../BenefitCell';
import { ForeverCard_OP_TYPE } from './ForeverCard_OP_TYPE';
import { ForeverCardCtrl } from './ForeverCardCtrl';
import { ForeverCardData } from './ForeverCardData';

/** The hubs' page of the forever card. */
export class ForeverCardView extends HubPanel {
  override viewNode = {
    Loader: child<UILoader>(),
    DetailList: child<UIList>(),
    RewardList: child<UIList>(),
    btnBuy: child<CommonButtonBuy>(),
  };

  protected override InitPanel(): void {
    const { Loader, btnBuy } = this.viewNode;
    this.AddSmartDataCare(ForeverCardData.Inst().ResultData, () => this.Flush(), 'info');
    Loader.icon = 'loader/serveractivity/forever_card';
    btnBuy.onClick(this.OnClickBuy, this);
    this.Flush();
  }

  override OnShow(): void {
    ForeverCardData.Inst().ClearFirstRemind();
  }

  private Flush(): void {
    // `OnShow` runs only when the page is shown, so this covers data that arrives while the player
    // is already looking at it.
    if (this.visible) ForeverCardData.Inst().ClearFirstRemind();
    const { card } = ForeverCardData.Inst();
    const cfg = ForeverCardData.Inst().GetForeverCardCfg();
    // Without the card's state or its configuration the page keeps whatever it showed before.
    if (card === undefined || cfg === undefined) return;
    const { DetailList, RewardList, btnBuy } = this.viewNode;
    const { buyReward, dayReward, buyMoney } = cfg.reward;
    const { YiLingQu, LingQu } = Language.ActCommon;
    const { isAct, todayFetch } = card;
    DetailList.SetData(cfg.details);
    // An inactive card advertises what the purchase brings, an active one what each day brings.
    RewardList.SetData(isAct ? dayReward : buyReward);
    btnBuy.greyed = isAct && todayFetch;
    // An inactive card shows the price, whatever `todayFetch` says; an active one shows `YiLingQu`
    // after today's claim and `LingQu` before it.
    btnBuy.SetTitle(!isAct ? RechargeData.UnitStrByGold(buyMoney) : todayFetch ? YiLingQu : LingQu);
  }

  private OnClickBuy(): void {
    const { card } = ForeverCardData.Inst();
    const reward = ForeverCardData.Inst().GetForeverCardCfg()?.reward;
    if (card === undefined || reward === undefined) return;
    const { Tip, ForeverCard } = Language.ForeverCard;
    if (!card.isAct) buyOffer(ACTIVITY_TYPE.ForeverCard, reward.buyMoney, ForeverCard, reward.cardType);
    else if (card.todayFetch) PublicPopupCtrl.Inst().Center(Tip);
    else {
      const data = ForeverCardData.Inst();
      const fetch = () => ForeverCardCtrl.Inst().SendReq(ForeverCard_OP_TYPE.FETCH, reward.cardType);
      // The condition reads `data.card` anew instead of the `card` taken at the tap, so that it
      // sees the state after the server's answer.
      askOnce('forever card', data.ResultData, () => data.card?.todayFetch === true, fetch);
    }
  }
}

/** For the hubs that show the page. */
export const foreverCardComponents: ExtendCfg[] = [
  { ResName: 'ForeverCardView', ExtendsClass: ForeverCardView },
  { ResName: 'ForeverCardItem', ExtendsClass: BenefitCell },
];
