import { IsEmpty } from '#framework/IsEmpty';
import { Timer, type TimerHandle } from '#framework/Timer';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';

/** Plays an effect again and again. */
export class EffectReplay {
  private timer: TimerHandle | undefined;

  constructor(private readonly player: UIEffectShow) {}

  /** Without an effect nothing is shown; without a period it plays once. */
  play(effect: number | string | undefined, period: number): void {
    this.stop();
    this.player.visible = !IsEmpty(effect);
    if (effect === undefined || IsEmpty(effect)) return;
    this.player.PlayEff(effect);
    if (period > 0) {
      this.timer = Timer.Inst().AddRunTimer(() => this.play(effect, period), period, 1, false);
    }
  }

  stop(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.player.StopAllEff();
  }
}
