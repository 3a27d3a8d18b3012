/*
 * Shows the time until the next ghost window and hides during one. Each round reads the current
 * state and sets a timer for its end, which starts the next round, so the item switches back and
 * forth by itself.
 */
import { TimeFormatType, timeText } from '#config/time/TimeFormat';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ghostState } from './ghostWindow';

/** Counts down to the next ghost boat, and is hidden while one is there. */
export class GhostTimer extends BaseItem {
  override viewNode = { time: child<UIText>() };
  private timer: TimerHandle | undefined;

  override onConstruct(): void {
    super.onConstruct();
    this.onStartTimer();
  }

  private onStartTimer(): void {
    this.cancel();
    const { isOpen, until } = ghostState(gameClock.server);
    this.visible = !isOpen;
    const again = () => this.onStartTimer();
    // During a window there is no text to refresh, so one call at its end is enough.
    this.timer = isOpen
      ? Timer.Inst().AddServerTimer(again, until)
      : Timer.Inst().AddCountDownCT(() => this.show(until - gameClock.server), again, until);
  }

  private show(seconds: number): void {
    UH.SetText(this.viewNode.time, timeText(seconds, TimeFormatType.TYPE_TIME_5, false));
  }

  private cancel(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.timer = undefined;
  }

  override onDestroy(): void {
    super.onDestroy();
    // A timer left running would call into the destroyed item and start further rounds.
    this.cancel();
  }
}
