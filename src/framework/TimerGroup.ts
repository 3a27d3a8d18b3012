import { Timer, type TimerHandle } from './Timer';

/** Timers that are cancelled together, when their owner ends or begins anew. */
export class TimerGroup {
  private readonly timers = new Set<TimerHandle | undefined>();

  add(timer: TimerHandle | undefined): void {
    this.timers.add(timer);
  }

  /** Calls back once. */
  after(seconds: number, callback: () => void): void {
    this.add(Timer.Inst().AddRunTimer(callback, seconds, 1, false));
  }

  cancel(): void {
    for (const timer of this.timers) Timer.Inst().CancelTimer(timer);
    this.timers.clear();
  }
}
