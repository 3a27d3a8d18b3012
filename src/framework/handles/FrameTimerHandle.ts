import { guard } from '#platform/events';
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

  /** The immediate call comes last: it may end the handle already. */
  register(): void {
    const [callback, step, budget, immediate = true] = this.values;
    this.timer = Timer.Inst().AddRunFrameTimer(callback, step, budget, false);
    if (immediate) guard(callback, callback);
  }

  unregister(): void {
    Timer.Inst().CancelTimer(this.timer);
  }
}
