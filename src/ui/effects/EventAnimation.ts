import { EventCtrl } from '#framework/EventCtrl';
import { ConstValue } from '#framework/helpers/ConstValue';
import { ClipAnimation } from '#platform/clip/ClipAnimation';
import { registerClass } from '#platform/scene/classNames';
import type { Sprite } from '#platform/scene/Sprite';

/** An animation that begins once all its sprites have been shown, or when an event of the game says "PLAY". */
export class EventAnimation extends ClipAnimation {
  target: Sprite[] = [];
  event: string[] = [];
  private isBegun = false;

  override onLoad(): void {
    for (const name of this.event) EventCtrl.Inst().on(name, this.onEvent, this);
  }

  override update(seconds: number): void {
    if (!this.isBegun && this.target.every(({ enabled, node }) => enabled && node.isActiveInScene)) {
      this.isBegun = true;
      if (this.event.length === 0) super.onLoad();
    }
    super.update(seconds);
  }

  /** Whoever shows it next sees its beginning, not where it was broken off. */
  override onDisable(): void {
    if (this.event.length === 0) return;
    this.stop();
    this.play();
    this.pause();
  }

  override onDestroy(): void {
    for (const name of this.event) EventCtrl.Inst().off(name, this.onEvent, this);
  }

  private onEvent(command: unknown): void {
    if (command === ConstValue.ANI_PARAM.PLAY && this.node.isActiveInScene) this.play();
  }
}

registerClass('EventAnimation', EventAnimation);
