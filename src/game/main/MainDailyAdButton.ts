/*
 * Shows a button for the daily advert while that advert is ready, and starts it on a tap. InitData
 * subscribes to the advert state and the role's level and draws once; after that FlushDailyAdShow
 * sets the visibility and plans its own next run. The amount on the button, its icon and the tip
 * all draw on the same configured reward.
 */
import { Language } from '#config/Language';
import { AdType } from '#framework/enums/AdType';
import { CommonId } from '#framework/enums/CommonId';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Format } from '#framework/helpers/Format';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { advertState, watchAdvert } from '#game/role/adverts';
import { RoleData } from '#game/role/RoleData';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** The advert that brings diamonds; it shows while one may be watched. */
export class MainDailyAdButton extends BaseItemGB {
  override viewNode = { icon: child<UILoader>(), NumShow: child<UIText>(), RedPointShow: child<RedPoint>() };
  private readonly handleCollector = HandleCollector.Create();
  private waitTimer: TimerHandle | undefined;

  /** Called once by the bottom bar. */
  InitData(): void {
    const { AdFlush, ResultData } = RoleData.Inst();
    this.handleCollector.Add(SMDHandle.Create(AdFlush, () => this.FlushDailyAdShow()));
    this.handleCollector.Add(SMDHandle.Create(ResultData, () => this.FlushDailyAdShow(), 'roleLevel'));
    this.onClick(this.OnClickDailyAd, this);
    this.FlushDailyAdShow();
    this.FlushShow();
  }

  /**
   * Only the first award counts. The result is undefined when the advert has no configuration, so
   * callers fall back to an amount of 0 and the diamond icon.
   */
  private get reward() {
    return RoleData.Inst().CfgAdTypeSeq(AdType.daily)?.ad_award[0];
  }

  FlushShow(): void {
    const { icon, NumShow, RedPointShow } = this.viewNode;
    UH.SetText(NumShow, `+${this.reward?.num ?? 0}`);
    UH.GoldIcon(icon, this.reward?.item_id ?? CommonId.Diamond);
    // The dot can stay lit for good, because the whole button is hidden while no advert is ready.
    RedPointShow.SetNum(1);
  }

  FlushDailyAdShow(): void {
    Timer.Inst().CancelTimer(this.waitTimer);
    const { next, isReady } = advertState(AdType.daily);
    this.visible = isReady;
    // Only a moment still ahead gets a timer: with next at 1000 and the server at 940 it runs at
    // 1000. A moment already reached gets none, which keeps the method from calling itself without
    // end.
    if (next > gameClock.server)
      this.waitTimer = Timer.Inst().AddServerTimer(() => this.FlushDailyAdShow(), next);
  }

  OnClickDailyAd(): void {
    const tip = Format(Language.adv.daily, this.reward?.num ?? 0);
    watchAdvert(AdType.daily, tip);
  }

  override onDestroy(): void {
    super.onDestroy();
    Timer.Inst().CancelTimer(this.waitTimer);
    HandleCollector.Destory(this.handleCollector);
  }
}
