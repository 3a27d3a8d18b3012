import { guard } from '../events';

/** Chores go on until a frame has taken so many milliseconds; at least they have a third of its time, up to a limit. */
const budget = 20;
const longest = 300;

/** Small pieces of work that no single frame has to do all at once: drawing pictures, sending them to the card. */
export class Chores {
  private readonly queue: { chore: () => void; isLong: boolean }[] = [];
  private lastBegin = performance.now();
  /** A long chore has let a full frame pass; it waits for no second one. */
  private hasWaited = false;

  /** A long one has a frame to itself. */
  add(chore: () => void, isLong = false): void {
    this.queue.push({ chore, isLong });
  }

  /** Once a frame, which began at that time. */
  work(frameBegin: number): void {
    const now = performance.now();
    const end = Math.max(frameBegin + budget, now + Math.min((frameBegin - this.lastBegin) / 3, longest));
    this.lastBegin = frameBegin;
    if (this.queue[0]?.isLong) {
      this.hasWaited = !this.hasWaited && now > frameBegin + budget / 2;
      if (!this.hasWaited) guard(this, this.queue.shift()!.chore);
      return;
    }
    while (this.queue[0]?.isLong === false && performance.now() < end) guard(this, this.queue.shift()!.chore);
  }
}
