/*
 * Offers one draw, ten draws or a draw for an advert, and shows the costs and the draws left until
 * an SSR spirit is certain. It asks for draws but never handles their results: those arrive in
 * LingShiCtrl, which opens LingShiDrawResultView. The two windows share the static LingShiDrawNum,
 * which is set here ahead of each request. Costs follow the spirits' FlushData and the advert
 * button follows the role's AdFlush.
 */
import { Language } from '#config/Language';
import { AdType } from '#framework/enums/AdType';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { ObjectPool } from '#framework/ObjectPool';
import { advertState } from '#game/role/adverts';
import { RoleData } from '#game/role/RoleData';
import { AdvertButton } from '#game/widgets/AdvertButton';
import { spacedTitle } from '#game/widgets/CommonButton';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { Currency2 } from '#game/widgets/Currency';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { awaitPicture } from '#ui/awaitPicture';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import type { UISpineShow } from '#ui/effects/UISpineShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { awaitSpirit } from './backdrop';
import { askDraw, DrawCount, drawForAdvert, showDrawCost } from './draws';
import { LingShiData } from './LingShiData';
import { LingShiDrawRateView } from './LingShiDrawRateView';
import { LingShiDrawResultView } from './LingShiDrawResultView';

const petals = 4163003;

/** Calls spirits: one, ten, or one a day for an advert. */
@registView
export class LingShiDrawView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'LingShiDraw',
    ViewName: 'LingShiDrawView',
    LayerType: ViewLayer.Buttom,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = {
    Bg: child<UILoader>(),
    EffectShow: child<UIEffectShow>(),
    TxtTitle: child<UIText>(),
    LeftTips: child<UIText>(),
    CostOne: child<Currency2>(),
    CostTen: child<Currency2>(),
    BtnOne: child<UIObject>(),
    BtnTen: child<UIObject>(),
    BtnAd: child<CommonButtonBuy>(),
    BtnReward: child<UIObject>(),
    BtnReturn: child<UIObject>(),
  };
  private puppet: UISpineShow | undefined;
  /**
   * Kept so that CloseCallBack can stop it.
   */
  private advert: AdvertButton | undefined;

  override InitData(): void {
    const { TxtTitle, BtnOne, BtnTen, BtnAd, BtnReward, BtnReturn } = this.viewNode;
    const data = LingShiData.Inst();
    UH.SetText(TxtTitle, data.CfgOtherMtitle);
    BtnOne.onClick(() => this.draw(DrawCount.One));
    BtnTen.onClick(() => this.draw(DrawCount.Ten));
    const { BtnFree } = Language.LingShi;
    // The state is passed as a function, so that it can be read anew after the advert record
    // changes.
    const advert = new AdvertButton(BtnAd, spacedTitle(BtnFree), () => advertState(AdType.lingshi_draw));
    this.advert = advert;
    BtnAd.onClick(() => {
      // An advert brings a single draw. Without this line the result window would still offer ten
      // after an earlier draw of ten.
      LingShiDrawResultView.LingShiDrawNum = DrawCount.One;
      drawForAdvert();
    });
    BtnReward.onClick(() => ViewManager.Inst().OpenView(LingShiDrawRateView));
    BtnReturn.onClick(() => this.closeView());
    hooks.guideAnchor('LingShiDraw1', BtnOne);
    // LingShiCtrl also triggers this field when the bag changes, so the costs keep up with
    // materials gained or spent elsewhere.
    this.AddSmartDataCare(data.FlushData, () => this.flushCosts(), 'FlushLingShiInfo');
    this.AddSmartDataCare(RoleData.Inst().AdFlush, () => advert.flush());
    // Both are filled once by hand, as the window may open long after the last message.
    this.flushCosts();
    advert.flush();
  }

  override DoOpenWaitHandle(): void {
    awaitPicture(this, this.viewNode.Bg, 'loader/lingshi/bg2');
    this.puppet = awaitSpirit(this, '80012', [400, -1500]);
  }

  override OpenCallBack(): void {
    this.viewNode.EffectShow.PlayEff(petals);
  }

  /**
   * The count is set before the request because the result window reads it for the title and cost
   * of its own draw button.
   */
  private draw(count: DrawCount): void {
    LingShiDrawResultView.LingShiDrawNum = count;
    askDraw(count);
  }

  private flushCosts(): void {
    const { LeftTips, CostOne, CostTen } = this.viewNode;
    // Reads 100 until the server has told the real number.
    UH.SetText(LeftTips, Format(Language.LingShi.LeftTips, LingShiData.Inst().InfoLeftTimes));
    showDrawCost(CostOne, DrawCount.One);
    showDrawCost(CostTen, DrawCount.Ten);
  }

  override CloseCallBack(): void {
    // The name has to be the one given in InitData, or the guide would keep pointing at a button
    // of a closed window.
    hooks.guideAnchor('LingShiDraw1', null);
    this.advert?.stop();
    // There is no puppet if the window closes before DoOpenWaitHandle has run. Once pushed, it
    // belongs to the pool and may be handed to another user.
    if (this.puppet !== undefined) ObjectPool.Push(this.puppet);
  }
}
