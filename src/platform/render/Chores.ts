import { guard } from '../events';

/** Milliseconds of a frame that chores may take; where frames are slow anyway, a third of their time, up to a limit. */
const budget = 20;
const longest = 300;

/** Small pieces of work that no single frame has to do all at once: drawing pictures, sending them to the card. */
export class Chores {
  private readonly queue: (() => void)[] = [];
  private lastWork = performance.now();

  add(chore: () => void): void {
    this.queue.push(chore);
  }

  /** Once a frame. */
  work(): void {
    const now = performance.now();
    const end = now + Math.min(Math.max(budget, (now - this.lastWork) / 3), longest);
    this.lastWork = now;
    while (this.queue.length > 0 && performance.now() < end) guard(this, this.queue.shift()!);
  }
}
