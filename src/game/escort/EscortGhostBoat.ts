/*
 * Draws the ghost boat with its challenge button, red dot and countdown. The button sends the boss
 * fight request, while the dot and the countdown are refreshed from outside through SetRed and
 * FlushTime, as the item subscribes to no data itself.
 */
import { Language } from '#config/Language';
import { TimeFormatType } from '#config/time/TimeFormat';
import { COLORSTR } from '#framework/enums/COLORS';
import { gameClock } from '#framework/time/gameClock';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIButton } from '#platform/ui/UIButton';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { ESCORT_OPER_TYPE } from './ESCORT_OPER_TYPE';
import { EscortCtrl } from './EscortCtrl';
import { EscortData } from './EscortData';
import { ghostWindow } from './ghostWindow';

/** The ghost boat, which can be challenged until it flees. */
export class EscortGhostBoatItem extends BaseItem {
  override viewNode = {
    BtnChallenge: child<UIButton>(),
    redPoint: child<RedPoint>(),
    Timer: child<TimeMeter>(),
  };
  /**
   * The end of the window now being counted, or 0 before the first count.
   */
  private close = 0;

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnChallenge.onClick(() =>
      EscortCtrl.Inst().SendEcsortReq(ESCORT_OPER_TYPE.OPER_BOSS_FIGHT),
    );
  }

  SetRed(): void {
    this.viewNode.redPoint.SetNum(EscortData.Inst().GetGhostFirstRed());
  }

  /** Begins the day's count; it runs on by itself. */
  FlushTime(): void {
    const { close } = ghostWindow(gameClock.server);
    const left = close - gameClock.server;
    // A window that has ended starts nothing, and neither does a second call for the same window,
    // so repeated calls do not restart the meter.
    if (left <= 0 || close === this.close) return;
    this.close = close;
    const { Timer } = this.viewNode;
    Timer.SetOutline(true, COLORSTR.Green2);
    Timer.TotalTime(left, TimeFormatType.TYPE_TIME_5, Language.Escort.GhostTimeDesc);
  }
}
