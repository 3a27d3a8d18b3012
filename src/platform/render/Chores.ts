import { guard } from '../events';

/** Milliseconds of a frame that chores may take; where frames are slow anyway, a third of their time, up to a limit. */
const budget = 20;
const longest = 300;

/** Small pieces of work that no single frame has to do all at once: drawing pictures, sending them to the card. */
export class Chores {
  private readonly queue: { chore: () => void; isLong: boolean }[] = [];
  private lastWork = performance.now();

  /** A long one has a frame to itself. */
  add(chore: () => void, isLong = false): void {
    this.queue.push({ chore, isLong });
  }

  /** Once a frame. */
  work(): void {
    const now = performance.now();
    const end = now + Math.min(Math.max(budget, (now - this.lastWork) / 3), longest);
    this.lastWork = now;
    for (let done = 0; this.queue.length > 0 && performance.now() < end; done++) {
      const { chore, isLong } = this.queue[0]!;
      if (isLong && done > 0) break;
      this.queue.shift();
      guard(this, chore);
      if (isLong) break;
    }
  }
}
