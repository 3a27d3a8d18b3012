import { Timer, type TimerHandle } from '#framework/Timer';

/** Seconds that the player sees the drawn cell before anything covers it. */
const rest = 0.4;

/** A light that runs over the cells of a wheel, one after another, until it rests on the drawn one. */
export class CellRun {
  /** The cell on which the light is. */
  cell = 0;
  private timer: TimerHandle | undefined;
  private left = 0;
  private done: (() => void) | undefined;

  constructor(
    private readonly cells: number,
    /** Seconds that the light stays on a cell. */
    private readonly interval: number,
    private readonly light: (cell: number) => void,
  ) {}

  get isRunning(): boolean {
    return this.done !== undefined;
  }

  /** Runs over so many cells. A run that is still under way ends here without a word. */
  run(steps: number, done: () => void): void {
    this.stop();
    this.left = steps;
    this.done = done;
    this.timer = Timer.Inst().AddRunTimer(() => this.step(), this.interval, steps, false);
  }

  /** Goes to the end at once. */
  skip(): void {
    if (!this.isRunning) return;
    this.move(this.left);
    this.end();
  }

  stop(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.done = undefined;
  }

  private step(): void {
    this.move(1);
    if (this.left === 0) this.timer = Timer.Inst().AddRunTimer(() => this.end(), rest, 1, false);
  }

  private move(cells: number): void {
    this.left -= cells;
    this.cell = (this.cell + cells) % this.cells;
    if (cells > 0) this.light(this.cell);
  }

  private end(): void {
    const { done } = this;
    this.stop();
    done?.();
  }
}
