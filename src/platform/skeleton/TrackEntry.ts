import type { AnimationDef } from './SkeletonData';

/** One animation as a track plays it. Its start and end can be cut while it plays. */
export class TrackEntry {
  /** Seconds from the animation's start. */
  time = 0;
  start = 0;
  end: number;
  /** True once it has reached its end at least once. */
  isComplete = false;
  /** Another one took its place; what it still had to tell is dropped. */
  isReplaced = false;
  /** What plays after this one's end. */
  next: TrackEntry | null = null;

  constructor(
    /** The name it was asked for by. */
    readonly name: string,
    readonly animation: AnimationDef,
    readonly loop: boolean,
  ) {
    this.end = animation.duration;
  }

  /** Moves on and tells, in order, what it passes; answers the seconds left after its end. */
  advance(seconds: number, onEvent: (name: string) => void, onComplete: () => void): number {
    if (this.isComplete && !this.loop) return seconds;
    let left = seconds;
    this.time = Math.max(this.time, this.start);
    for (;;) {
      const from = this.time;
      this.time = Math.min(this.end, from + left);
      left -= this.time - from;
      this.tellEvents(from, this.time, onEvent);
      if (this.isReplaced || this.time < this.end) return 0;
      this.isComplete = true;
      onComplete();
      if (this.isReplaced) return 0;
      if (!this.loop || this.next !== null || this.end <= this.start) return left;
      this.time = this.start;
      if (left <= 0) return 0;
    }
  }

  private tellEvents(from: number, to: number, onEvent: (name: string) => void): void {
    for (const [time, name] of this.animation.events ?? []) {
      const isFirst = time === from && from === this.start && to > from;
      if (!this.isReplaced && ((time > from && time <= to) || isFirst)) onEvent(name);
    }
  }
}
