import { Timer, type TimerHandle } from '#framework/Timer';
import { clock } from '#platform/clock';

/** Seconds that the player sees the drawn cell before anything covers it. */
const rest = 0.4;
/** A timer may come a little early. */
const early = 0.01;

/** A light that runs over the cells of a wheel, one after another, until it rests on the drawn one. */
export class CellRun {
  /** The cell on which the light is. */
  cell = 0;
  private timer: TimerHandle | undefined;
  /** In milliseconds since the program started: the player may set the clock. */
  private begin = 0;
  private steps = 0;
  private taken = 0;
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
    this.steps = steps;
    this.taken = 0;
    this.done = done;
    this.begin = clock.sinceStart;
    this.timer = Timer.Inst().AddRunTimer(() => this.follow(), this.interval, undefined, false);
  }

  /** Goes to the end at once. */
  skip(): void {
    if (!this.isRunning) return;
    this.moveTo(this.steps);
    this.end();
  }

  stop(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.done = undefined;
  }

  /** The light is where the clock wants it, however few frames the device draws. */
  private follow(): void {
    this.moveTo(Math.floor((clock.sinceStart - this.begin) / 1000 / this.interval + early));
    if (this.taken < this.steps) return;
    Timer.Inst().CancelTimer(this.timer);
    this.timer = Timer.Inst().AddRunTimer(() => this.end(), rest, 1, false);
  }

  private moveTo(steps: number): void {
    const further = Math.min(steps, this.steps) - this.taken;
    if (further <= 0) return;
    this.taken += further;
    this.cell = (this.cell + further) % this.cells;
    this.light(this.cell);
  }

  private end(): void {
    const { done } = this;
    this.stop();
    done?.();
  }
}
