import { Language } from '#config/Language';
import { TimeHelper } from '#config/time/TimeHelper';
import { AdType } from '#framework/enums/AdType';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { RoleCtrl } from '#game/role/RoleCtrl';
import { RoleData } from '#game/role/RoleData';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2_2 } from '#ui/frames/CommonBoard2_2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { refreshAdvert } from './refreshAdvert';
import { TerritoryData } from './TerritoryData';

const withDiamonds = 1;
const countDownSize = 28;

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
    BtnAd: child<UIButton>(),
    BtnFree: child<UIButton>(),
    IconCost: child<UILoader>(),
    NumShow: child<UIText>(),
    TimesShow: child<UIText>(),
    desc: child<UIText>(),
  };
  private timer: TimerHandle | undefined;

  override InitData(): void {
    const { Board, BtnAd, BtnFree, desc } = this.viewNode;
    Board.SetData(new BoardData(this));
    UH.SetText(desc, Language.Territory.refreshAd);
    BtnAd.onClick(this.OnClickAd, this);
    BtnFree.onClick(this.OnClickPay, this);
    this.AddSmartDataCare(RoleData.Inst().AdFlush, () => this.flush(), 'flush_info');
    this.flush();
  }

  private flush(): void {
    const { BtnAd, IconCost, NumShow, TimesShow } = this.viewNode;
    const { re_item = 0, re_item_num2 } = TerritoryData.Inst().GetOtherCfg() ?? {};
    const { isUnlocked, isUsedUp, wait, leftText } = refreshAdvert();
    UH.GoldIcon(IconCost, re_item);
    UH.SetText(NumShow, re_item_num2);
    UH.SetText(TimesShow, leftText);
    BtnAd.greyed = !isUnlocked || isUsedUp || wait > 0;
    Timer.Inst().CancelTimer(this.timer);
    this.timer = undefined;
    if (wait === 0) {
      BtnAd.title = Language.Inscription.Turntable.BtnFree;
      return;
    }
    BtnAd.fontSize = countDownSize;
    const tick = () => {
      BtnAd.title = TimeHelper.TimeformatDHMS(refreshAdvert().wait);
    };
    this.timer = Timer.Inst().AddCountDownCT(tick, () => this.flush(), gameClock.server + wait);
  }

  private OnClickAd(): void {
    const { AdFreeTime, AdColdTime } = Language.Common;
    const { isUsedUp, wait } = refreshAdvert();
    if (isUsedUp) PublicPopupCtrl.Inst().Center(AdFreeTime);
    else if (wait > 0) PublicPopupCtrl.Inst().Center(AdColdTime);
    else {
      const { territory_refresh } = Language.adv;
      ChannelAgent.Inst().advert(GameToChannel.wx_advert, AdType.territory_refresh, territory_refresh);
      this.closeBoth();
    }
  }

  private OnClickPay(): void {
    if (refreshAdvert().isUsedUp) {
      PublicPopupCtrl.Inst().Center(Language.Common.AdFreeTime);
      return;
    }
    RoleCtrl.Inst().ReqAdverReward(AdType.territory_refresh, withDiamonds);
    this.closeBoth();
  }

  private closeBoth(): void {
    this.closeView();
    ViewManager.Inst().CloseView('TerritoryRefreshView');
  }

  override CloseCallBack(): void {
    Timer.Inst().CancelTimer(this.timer);
  }
}
