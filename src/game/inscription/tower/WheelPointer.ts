import { Timer, type TimerHandle } from '#framework/Timer';
import type { UIObject } from '#platform/ui/UIObject';

/** Degrees of a step, and the seconds between two of them. */
const draw_co = { speed: 5, interval: 0.02 };
const degreesPerCell = 45;
const firstCellOffset = 20;

/** Turns a wheel's pointer to its cells, from where it stands. */
export class WheelPointer {
  private timer: TimerHandle | undefined;

  constructor(private readonly pointer: UIObject) {}

  get isTurning(): boolean {
    return this.timer !== undefined;
  }

  /** Cells are counted from 1. */
  turnTo(cell: number, stopped: () => void): void {
    this.stop();
    const target = degreesPerCell * cell - firstCellOffset;
    const step = () => {
      this.pointer.rotation = (Math.round(this.pointer.rotation) + draw_co.speed) % 360;
      if (this.pointer.rotation !== target) return;
      this.stop();
      stopped();
    };
    this.timer = Timer.Inst().AddRunTimer(step, draw_co.interval, undefined, false);
  }

  stop(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.timer = undefined;
  }
}
