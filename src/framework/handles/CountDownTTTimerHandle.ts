/*
 * Ties a count-down to a pooled handle: `Create` stores the arguments, `register` starts the timer
 * with them and `unregister` cancels it.
 */
import { ObjectPool } from '../ObjectPool';
import { Timer, type TimerHandle } from '../Timer';
import { HandleBase } from './HandleBase';

type Values = Parameters<Timer['AddCountDownTT']>;

/** A count-down on the client's clock that ends with its collector. */
export class CountDownTTTimerHandle extends HandleBase<Values> {
  /**
   * Undefined when a needed argument was missing; cancelling then does nothing.
   */
  private timer: TimerHandle | undefined;

  static Create(...values: Values): CountDownTTTimerHandle {
    return ObjectPool.Get(CountDownTTTimerHandle).init(...values);
  }

  register(): void {
    this.timer = Timer.Inst().AddCountDownTT(...this.values);
  }

  unregister(): void {
    Timer.Inst().CancelTimer(this.timer);
  }
}
