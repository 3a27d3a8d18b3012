import { ObjectPool } from '../ObjectPool';
import { Timer, type TimerHandle } from '../Timer';
import { HandleBase } from './HandleBase';

type Values = Parameters<Timer['AddRunFrameTimer']>;

/** A frame timer that ends with its collector. */
export class FrameTimerHandle extends HandleBase<Values> {
  private timer: TimerHandle | undefined;

  static Create(...values: Values): FrameTimerHandle {
    return ObjectPool.Get(FrameTimerHandle).init(...values);
  }

  register(): void {
    this.timer = Timer.Inst().AddRunFrameTimer(...this.values);
  }

  unregister(): void {
    Timer.Inst().CancelTimer(this.timer);
  }
}
