import { clock } from '#platform/clock';
import { guard } from '#platform/events';
import { HandleCollector } from './handles/HandleCollector';
import { LooperHandle } from './handles/LooperHandle';
import { Singleton } from './Singleton';
import { gameClock } from './time/gameClock';

type Callback = () => void;

/** The calls that a frame's check found due: first all ticks run, then all ends. */
interface DueCalls {
  ticks: Callback[];
  ends: Callback[];
}

/** What `Timer` hands out, to cancel by. */
export interface TimerHandle {
  /** Collects what is due in this frame; true when the timer is finished. */
  check(due: DueCalls): boolean;
}

/** Seconds since the client started: setting the device's clock changes nothing for a timer. */
const passed = () => clock.sinceStart / 1000;

/** Ticks at an interval. A late one catches up by one tick per frame. */
class ClockTimer implements TimerHandle {
  private next: number;

  constructor(
    private readonly tick: Callback,
    private readonly interval: number,
    private ticksLeft: number,
    private readonly end?: Callback,
    private readonly isOver?: () => boolean,
  ) {
    this.next = passed() + interval;
  }

  check(due: DueCalls): boolean {
    if (this.end !== undefined && this.isOver?.()) {
      due.ends.push(this.end);
      this.ticksLeft = 0;
    }
    if (passed() > this.next) {
      this.next += this.interval;
      due.ticks.push(this.tick);
      if (this.ticksLeft > 0) this.ticksLeft--;
    }
    return this.ticksLeft === 0;
  }
}

/** Uses up a budget of frames: by whole steps with a call each, then by single frames with one call at the end. */
class FrameTimer implements TimerHandle {
  constructor(
    private readonly callback: Callback,
    private readonly step: number | undefined,
    private budget: number,
  ) {}

  check(due: DueCalls): boolean {
    if (this.step !== undefined && this.budget - this.step > 0) {
      this.budget -= this.step;
      due.ticks.push(this.callback);
    } else {
      this.budget--;
    }
    if (this.budget > 0) return false;
    due.ends.push(this.callback);
    return true;
  }
}

/** Without end, as the number of a repeating timer's ticks. */
const UNLIMITED = -1;

/**
 * The game's timers, checked once a frame after the smart data's deliveries. They replay the ticks that a pause of the
 * game has swallowed, one a frame: right for animations and counts of steps, and for all that happens once.
 * `clock.setInterval` runs once for all that it missed: take it for what is sent or asked for again and again.
 *
 * What is due at a time of the server goes by its clock (`AddCountDownCT`, `AddServerTimer`): a device that sleeps may
 * stop the others.
 *
 * With `immediate` the callback also runs once before the call returns; that run is not counted.
 */
export class Timer extends Singleton {
  private readonly handleCollector = HandleCollector.Create();
  private readonly timers = new Set<TimerHandle>();

  constructor() {
    super();
    this.handleCollector.Add(LooperHandle.Create(() => this.Update()));
  }

  /** The client's clock in seconds. */
  get ClientTime(): number {
    return gameClock.client;
  }

  /** Calls back every `interval` seconds; with 1 tick and `immediate` false it is a delay. */
  AddRunTimer(callback: Callback, interval: number, ticks = UNLIMITED, immediate = true): TimerHandle {
    return this.add(new ClockTimer(callback, interval, ticks), callback, immediate);
  }

  /** Step 1 calls back in each of the next `budget` frames, a budget of 1 once in the next frame. */
  AddRunFrameTimer(callback: Callback, step?: number, budget = 1, immediate = true): TimerHandle {
    return this.add(new FrameTimer(callback, step, budget), callback, immediate);
  }

  /** Ticks until `total` seconds have passed, then ends. Makes nothing when an argument is missing. */
  AddCountDownTT(
    tick: Callback | undefined,
    end: Callback | undefined,
    total: number | undefined,
    interval = 1,
    immediate = true,
  ): TimerHandle | undefined {
    if (tick === undefined || end === undefined || total === undefined) return undefined;
    const endTime = passed() + total;
    const timer = new ClockTimer(tick, interval, UNLIMITED, end, () => passed() > endTime);
    return this.add(timer, tick, immediate);
  }

  /** The same until the server's clock has passed `endTime`. */
  AddCountDownCT(
    tick: Callback | undefined,
    end: Callback | undefined,
    endTime: number | undefined,
    interval = 1,
    immediate = true,
  ): TimerHandle | undefined {
    if (tick === undefined || end === undefined || endTime === undefined) return undefined;
    const timer = new ClockTimer(tick, interval, UNLIMITED, end, () => gameClock.server > endTime);
    return this.add(timer, tick, immediate);
  }

  /** Calls back once, when the server's clock has passed a time. */
  AddServerTimer(callback: Callback, time: number): TimerHandle | undefined {
    return this.AddCountDownCT(() => {}, callback, time, 1, false);
  }

  /** A call that this frame's check has already collected still runs. */
  CancelTimer(timer: TimerHandle | undefined): void {
    if (timer !== undefined) this.timers.delete(timer);
  }

  override onDestroy(): void {
    HandleCollector.Destory(this.handleCollector);
  }

  private Update(): void {
    const due: DueCalls = { ticks: [], ends: [] };
    for (const timer of this.timers) {
      if (timer.check(due)) this.timers.delete(timer);
    }
    for (const tick of due.ticks) guard(tick, tick);
    for (const end of due.ends) guard(end, end);
  }

  private add(timer: TimerHandle, callback: Callback, immediate: boolean): TimerHandle {
    this.timers.add(timer);
    if (immediate) guard(callback, callback);
    return timer;
  }
}
