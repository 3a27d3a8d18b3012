import { Timer, type TimerHandle } from '#framework/Timer';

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
    this.timer = Timer.Inst().AddRunTimer(() => this.step(1), this.interval, this.left, false);
  }

  /** Goes to the end at once. */
  skip(): void {
    if (this.isRunning) this.step(this.left);
  }

  stop(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.done = undefined;
  }

  private step(cells: number): void {
    const { done } = this;
    this.left -= cells;
    this.cell = (this.cell + cells) % this.cells;
    this.light(this.cell);
    if (this.left > 0) return;
    this.stop();
    done?.();
  }
}
