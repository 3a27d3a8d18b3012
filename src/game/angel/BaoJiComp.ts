import { Timer, type TimerHandle } from '#framework/Timer';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';

const startEffect = 4164114;
/** By level; those beyond have none. */
const levelEffects = [4164113, 4164115, 4164116, 4164117, 4164118];

/** Seconds: before the first level, from its effect to the level, from there to the next one. */
const pauses = { start: 1.8, landing: 0.1, next: 0.4 };

/** Lets levels that were gained at once land one after another. */
export class BaoJiComp extends BaseItem {
  override viewNode = { StartEffect: child<UIEffectShow>(), LevelEffect: child<UIEffectShow>() };
  private left = 0;
  private timer: TimerHandle | undefined;
  private onLevel = () => {};

  SetBaoJiNum(count: number, onLevel: () => void): void {
    this.finish();
    this.left = count;
    this.onLevel = onLevel;
    this.visible = true;
    restart(this.viewNode.StartEffect, startEffect);
    AudioManager.Inst()?.Play(AudioTag.JiHuo);
    this.after(pauses.start, () => this.showLevel(0));
  }

  private showLevel(index: number): void {
    restart(this.viewNode.LevelEffect, levelEffects[index]);
    this.after(pauses.landing, () => {
      this.land();
      this.after(pauses.next, () => (this.left > 0 ? this.showLevel(index + 1) : this.finish()));
    });
  }

  private land(): void {
    this.left--;
    this.onLevel();
  }

  /** Whoever looks away misses no level. */
  private finish(): void {
    Timer.Inst().CancelTimer(this.timer);
    while (this.left > 0) this.land();
    this.visible = false;
  }

  private after(seconds: number, callback: () => void): void {
    this.timer = Timer.Inst().AddRunTimer(callback, seconds, 1, false);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.finish();
  }
}

function restart(player: UIEffectShow, effect: number | undefined): void {
  player.StopAllEff();
  if (effect !== undefined) player.PlayEff(effect);
}
