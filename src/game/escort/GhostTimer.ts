import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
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
    this.timer = isOpen
      ? Timer.Inst().AddServerTimer(again, until)
      : Timer.Inst().AddCountDownCT(() => this.show(until - gameClock.server), again, until);
  }

  private show(seconds: number): void {
    const { TimeStr7, TimeStr8 } = Language.UiTimeMeter;
    const left = Math.max(0, Math.floor(seconds));
    const minutes = Math.floor(left / 60);
    const text =
      minutes > 0
        ? Format(TimeStr7, Math.floor(minutes / 60), minutes % 60)
        : Format(TimeStr8, minutes, left % 60);
    UH.SetText(this.viewNode.time, text);
  }

  private cancel(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.timer = undefined;
  }

  override onDestroy(): void {
    super.onDestroy();
    this.cancel();
  }
}
