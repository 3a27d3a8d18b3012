/*
 * Plays an effect, then shows the new total and its gain for a moment. SetData starts a chain of
 * two timed steps: the first brings up the numbers, the second clears them and hides the group. A
 * further rise during the chain drops the pending step and starts again.
 */
import { Timer, type TimerHandle } from '#framework/Timer';
import { effectPlayer } from '#game/widgets/EffectPlayer';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

const riseEffect = 4164073;
/** From the effect's start to the numbers, and as long again to the end. */
const stepSeconds = 0.8;

export interface CapabilityRise {
  cur: number;
  pre: number;
}

/** Celebrates a rise of the player's capability. */
export class TopLayerViewCapShowItem extends BaseItem<CapabilityRise> {
  override viewNode = { CapShow: child<UIText>(), CapAdd: child<UIText>(), GpShow: child<UIObject>() };
  private timer_handle: TimerHandle | undefined;

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.GpShow.visible = false;
  }

  override SetData(data: CapabilityRise): void {
    super.SetData(data);
    // Returns before the timer is touched, so a celebration that is already running goes on to its
    // end.
    if (data.cur <= data.pre) return;
    this.viewNode.GpShow.visible = true;
    const effects = effectPlayer(this);
    effects?.StopEff(riseEffect);
    effects?.PlayEff(riseEffect);
    this.later(() => {
      this.showNumbers(String(data.cur), `+${data.cur - data.pre}`);
      this.later(() => {
        this.showNumbers('', '');
        this.viewNode.GpShow.visible = false;
      });
    });
  }

  private showNumbers(cap: string, rise: string): void {
    UH.SetText(this.viewNode.CapShow, cap);
    UH.SetText(this.viewNode.CapAdd, rise);
  }

  /**
   * Both steps share one handle, so a new step replaces a pending one. Without the cancel, an
   * older chain would clear the numbers of a newer one.
   */
  private later(callback: () => void): void {
    Timer.Inst().CancelTimer(this.timer_handle);
    this.timer_handle = Timer.Inst().AddRunTimer(callback, stepSeconds, 1, false);
  }

  override onDestroy(): void {
    Timer.Inst().CancelTimer(this.timer_handle);
  }
}
