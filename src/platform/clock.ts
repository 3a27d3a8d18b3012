import { guard } from './events';

export type TimerId = number;

interface RuntimeTimer {
  due: number;
  every: number | undefined;
  callback: () => void;
}

/**
 * The client's one source of time and of runtime timers.
 * Timers fire between frames. The page's frame loop calls `follow` with the device's clock; tests step by hand.
 */
class Clock {
  private wall = Date.now();
  private elapsed = 0;
  /** Until when the device has already come while timers catch up after its sleep. */
  private present = 0;
  private nextId = 1;
  private readonly timers = new Map<TimerId, RuntimeTimer>();

  /** Wall clock in milliseconds since 1970. */
  get now(): number {
    return this.wall;
  }

  /** Milliseconds since the client started. */
  get sinceStart(): number {
    return this.elapsed;
  }

  setTimeout(callback: () => void, milliseconds: number): TimerId {
    return this.add({ due: this.begin + Math.max(0, milliseconds), every: undefined, callback });
  }

  /** Runs once for all the turns that a pause has swallowed: for what is asked or looked after again and again. */
  setInterval(callback: () => void, milliseconds: number): TimerId {
    const every = Math.max(1, milliseconds);
    return this.add({ due: this.begin + every, every, callback });
  }

  /** From when a new timer counts. */
  private get begin(): number {
    return Math.max(this.elapsed, this.present);
  }

  clear(id: TimerId | undefined): void {
    if (id !== undefined) this.timers.delete(id);
  }

  /** Sets the wall clock, for tests of dates and of a device whose time jumps. */
  setWall(milliseconds: number): void {
    this.wall = milliseconds;
  }

  /**
   * Lets the given time pass and runs the timers that are due, earliest first.
   * A repeating timer runs for each of its turns, or only once for all that it missed.
   */
  advance(milliseconds: number, catchesUp = true): void {
    const end = this.elapsed + milliseconds;
    const wallEnd = this.wall + milliseconds;
    for (let next = this.nextDue(end); next !== undefined; next = this.nextDue(end)) {
      const [id, timer] = next;
      const passed = Math.max(0, timer.due - this.elapsed);
      this.elapsed += passed;
      this.wall += passed;
      if (timer.every === undefined) this.timers.delete(id);
      else timer.due += timer.every * (catchesUp ? 1 : Math.floor((end - timer.due) / timer.every) + 1);
      guard(timer.callback, timer.callback);
    }
    this.elapsed = end;
    this.wall = wallEnd;
  }

  /**
   * Follows the device's clock: lets pass what passed there, sleep included, then takes over its wall time. What a late
   * timer begins counts from now: nothing could have answered it during the sleep.
   */
  follow(wall: number, milliseconds: number): void {
    this.present = this.elapsed + milliseconds;
    this.advance(milliseconds, false);
    this.wall = wall;
  }

  /** Forgets all timers, for a restart of the client in the same process. */
  reset(): void {
    this.timers.clear();
  }

  private add(timer: RuntimeTimer): TimerId {
    const id = this.nextId++;
    this.timers.set(id, timer);
    return id;
  }

  private nextDue(end: number): [TimerId, RuntimeTimer] | undefined {
    let first: [TimerId, RuntimeTimer] | undefined;
    for (const entry of this.timers) {
      if (entry[1].due <= end && (first === undefined || entry[1].due < first[1].due)) first = entry;
    }
    return first;
  }
}

export const clock = new Clock();
