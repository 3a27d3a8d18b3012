/*
 * Shows the first gear that is not claimed yet, with its rewards and one button that leads to the
 * shop, claims the reward or says that it is already claimed. Each new message redraws the window
 * through the watched record. FirstChargeData decides the state of the gear for both the drawing
 * and the tap, so the button does what its title says.
 */
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIRichText } from '#platform/ui/UIRichText';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { FirstCharge_OP_TYPE } from './FirstCharge_OP_TYPE';
import { FirstChargeCtrl } from './FirstChargeCtrl';
import { FirstChargeData } from './FirstChargeData';

const shineEffect = 4164041;

/** The current gear of the first recharges. */
@registView
export class FirstChargeView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FirstCharge',
    ViewName: 'FirstChargeView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    TxtDesc: child<UIRichText>(),
    ListReward: child<UIList>(),
    BtnRecharge: child<UIButton>(),
    ShowIcon: child<UILoader>(),
    EffectShow: child<UIEffectShow>(),
    Show: child<UIText>(),
  };

  override InitData(): void {
    const { BtnRecharge, EffectShow } = this.viewNode;
    // Each message replaces info as a whole, so watching this one field catches every change of
    // the marks.
    this.AddSmartDataCare(FirstChargeData.Inst().ResultData, () => this.FlushData(), 'info');
    BtnRecharge.onClick(this.OnClickRecharge, this);
    this.FlushData();
    EffectShow.PlayEff(shineEffect);
  }

  private FlushData(): void {
    const data = FirstChargeData.Inst();
    // With true the last gear stays on show after all are claimed; without it there would be
    // nothing left to draw.
    const gear = data.GetCurGear(true);
    if (gear === undefined) return;
    const { TxtDesc, ListReward, BtnRecharge, ShowIcon, Show } = this.viewNode;
    const { YiLingQu, LingQu, ChongZhi } = Language.ActCommon;
    const isFetched = data.IsChargeFetched(gear.seq);
    ListReward.SetData(Item.DefaultCreateListItem(gear.reward_item));
    UH.SetText(TxtDesc, gear.desc);
    UH.SetIcon(ShowIcon, Item.GetIconId(gear.item_show), ICON_TYPE.ITEM);
    UH.SetText(Show, gear.show);
    BtnRecharge.greyed = isFetched;
    // Claimed is asked first, since a claimed gear is also unlocked. For the gear with seq 0, a
    // firstChongMark of 0 sends to recharge, 1 offers the claim, and a fetchMark of 1 shows it as
    // claimed.
    BtnRecharge.title = isFetched ? YiLingQu : data.IsChargeActived(gear.seq) ? LingQu : ChongZhi;
  }

  /**
   * Follows the same three states as the button's title.
   */
  private OnClickRecharge(): void {
    const data = FirstChargeData.Inst();
    const gear = data.GetCurGear(true);
    if (gear === undefined) return;
    // A function and not a value, because askOnce needs to ask again after the answer. It stays
    // with the gear of this tap, although GetCurGear moves on to the next one once this is
    // claimed.
    const isFetched = () => data.IsChargeFetched(gear.seq);
    if (isFetched()) PublicPopupCtrl.Inst().Center(Language.ActCommon.JiangLiYiLingQu);
    else if (!data.IsChargeActived(gear.seq)) ViewManager.Inst().OpenViewByKey(Mod.Shop.DiamondShop);
    else {
      // The request names no gear; the operation stands for the current one.
      const fetch = () => FirstChargeCtrl.Inst().SendReq(FirstCharge_OP_TYPE.FETCH);
      askOnce('first charge', data.ResultData, isFetched, fetch);
    }
  }
}
