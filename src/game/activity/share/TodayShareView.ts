/*
 * Shows the reward for sharing the game and the buttons that lead to it. The page watches the
 * record in TodayShareData and redraws through flushinfo whenever it changes. Its main button
 * first starts a share through TodayShareCtrl and, once that is confirmed, fetches the reward; a
 * second button offers an advert instead.
 */
import { Language } from '#config/Language';
import { AdType } from '#framework/enums/AdType';
import { Format } from '#framework/helpers/Format';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import type { ExtendCfg } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { HubPanel } from '../hub/HubPanel';
import { TodayShare_OP_TYPE } from './TodayShare_OP_TYPE';
import { TodayShareCtrl } from './TodayShareCtrl';
import { TodayShareData } from './TodayShareData';

/** Where the share button stands: in the middle, or beside the one that doubles the reward. */
const shareX = { alone: 240, beside: 76 };

/** The welfare hub's page of the reward for sharing the game. */
export class TodayShareView extends HubPanel {
  override viewNode = {
    TodayStatus: child<UIText>(),
    reward_list: child<UIList>(),
    loaderBg: child<UILoader>(),
    BtnShare: child<CommonButtonBuy>(),
    BtnDouble: child<CommonButtonBuy>(),
  };

  protected override InitPanel(): void {
    const { reward_list, loaderBg, BtnShare, BtnDouble } = this.viewNode;
    const data = TodayShareData.Inst();
    loaderBg.icon = 'loader/serveractivity/today_share';
    // Filled once as the page opens; flushinfo does not touch the rewards.
    reward_list.SetData(data.GetRewardShow());
    BtnShare.onClick(this.OnClickShare, this);
    BtnDouble.onClick(this.OnClickDouble, this);
    // Watches the whole record, because the share mark and the count together decide which buttons
    // show.
    this.AddSmartDataCare(data.flush_info, () => this.flushinfo());
    this.flushinfo();
    this.AskWhileOpen(() => TodayShareCtrl.Inst().SendReq(TodayShare_OP_TYPE.INFO));
  }

  private flushinfo(): void {
    const { TodayStatus, BtnShare, BtnDouble } = this.viewNode;
    const { Status, BtnStatus } = Language.TodayShare;
    const data = TodayShareData.Inst();
    // Due means shared but not yet taken. Before that the main button shares, and once the reward
    // is taken both buttons are gone.
    const isDue = data.IsShared() && !data.IsFetch();
    // The third title is skipped, and a missing one becomes empty text.
    const [share = '', takeOnce = '', , take = ''] = BtnStatus;
    UH.SetText(TodayStatus, Format(Status, data.flush_info.fetch_times));
    BtnShare.visible = !data.IsFetch();
    // Set before the title and position of BtnShare, which both depend on it: with two buttons it
    // stands at 76, alone at 240.
    BtnDouble.visible = isDue && data.IsOpenDouble();
    BtnShare.SetTitle(BtnDouble.visible ? takeOnce : isDue ? take : share);
    BtnShare.x = BtnDouble.visible ? shareX.beside : shareX.alone;
    for (const button of [BtnShare, BtnDouble]) button.ShowRedPoint(data.GetRedNum() > 0);
  }

  private OnClickShare(): void {
    if (TodayShareData.Inst().IsShared())
      this.take(() => TodayShareCtrl.Inst().SendReq(TodayShare_OP_TYPE.FETCH));
    else TodayShareCtrl.Inst().Share();
  }

  /**
   * Sends no FETCH itself; the request goes to the host as an advert of the type
   * today_share_twice.
   */
  private OnClickDouble(): void {
    const { today_share } = Language.adv;
    this.take(() =>
      ChannelAgent.Inst().advert(GameToChannel.wx_advert, AdType.today_share_twice, today_share),
    );
  }

  /** The reward is there once, by whichever button. */
  private take(send: () => void): void {
    const data = TodayShareData.Inst();
    // Both buttons use the same key and the same test for a reward already taken, and differ only
    // in what they send.
    askOnce('daily share', data.flush_info, () => data.IsFetch(), send);
  }
}

/** For the hub that shows the page. */
export const todayShareComponents: ExtendCfg[] = [
  { ResName: 'TodayShareView', ExtendsClass: TodayShareView },
];
