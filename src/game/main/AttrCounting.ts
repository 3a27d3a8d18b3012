import { Timer, type TimerHandle } from '#framework/Timer';
import type { UIList } from '#platform/ui/UIList';
import type { MainAttrItem3 } from './MainAttrItems';

const interval = 0.05;
/** The steps that count up; the new values then stand for as many more, with their arrows. */
const countingSteps = 6;
const lastStep = 14;

/** Lets the base attributes count to their new values. */
export class AttrCounting {
  private timer: TimerHandle | undefined;
  private step = 0;

  constructor(private readonly list: UIList) {}

  start(): void {
    this.stop();
    this.step = 0;
    this.timer = Timer.Inst().AddRunTimer(() => this.advance(), interval, lastStep, false);
  }

  stop(): void {
    Timer.Inst().CancelTimer(this.timer);
  }

  private advance(): void {
    this.step++;
    for (const row of this.list.children as MainAttrItem3[]) {
      row.EffectShow(this.step < lastStep, this.step, this.step > countingSteps);
    }
  }
}
