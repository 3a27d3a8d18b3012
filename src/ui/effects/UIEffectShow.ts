import { getOrMake } from '#framework/getOrMake';
import { IsEmpty } from '#framework/IsEmpty';
import { clock, type TimerId } from '#platform/clock';
import { UIComponent } from '#platform/ui/UIComponent';
import { ResPath } from '../ResPath';
import { PooledEffect } from './PooledEffect';

/** Shows effects around its origin, so it stands in the middle of what it decorates. */
export class UIEffectShow extends UIComponent {
  private readonly effects = new Map<string, PooledEffect>();
  private stopTimer: TimerId | undefined;

  /** True when the effect plays or is on its way; `onLoaded` runs when it had to be loaded and has arrived. */
  PlayEff(id: number | string, onLoaded?: () => void): boolean {
    if (IsEmpty(id) || this.isDisposed) return false;
    const effect = getOrMake(this.effects, String(id), () => new PooledEffect());
    if (effect.isLoading) return false;
    if (effect.conf !== null) {
      effect.conf.play();
      return true;
    }
    effect.request(ResPath.UIEffect(id), (node) => {
      this.content.addChild(node);
      effect.conf?.play();
      onLoaded?.();
    });
    return true;
  }

  /** Ends an effect. One that is not given back stays hidden and plays again without a load. */
  StopEff(id: number | string, recycle = true): void {
    const effect = this.effects.get(String(id));
    if (recycle) effect?.clear();
    else effect?.conf?.stop();
  }

  /** Ends all effects, also those on their way; with a delay, once after so many seconds. */
  StopAllEff(delay = 0): void {
    clock.clear(this.stopTimer);
    if (delay > 0) {
      this.stopTimer = clock.setTimeout(() => this.StopAllEff(), delay * 1000);
      return;
    }
    for (const effect of this.effects.values()) effect.clear();
  }

  override onDestroy(): void {
    super.onDestroy();
    this.StopAllEff();
  }
}
