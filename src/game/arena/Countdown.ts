import { TimeFormatType, timeText } from '#config/time/TimeFormat';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';

/** Shows the minutes and seconds that are left on a button or label, one count at a time. */
export class Countdown {
  private timer: TimerHandle | undefined;

  constructor(private readonly show: (time: string) => void) {}

  get isRunning(): boolean {
    return this.timer !== undefined;
  }

  start(seconds: number, onEnd: () => void): void {
    this.cancel();
    const end = gameClock.server + seconds;
    const tick = () => {
      const left = Math.max(0, Math.round(end - gameClock.server));
      this.show(timeText(left, TimeFormatType.TYPE_TIME_6, false));
    };
    const finish = () => {
      this.timer = undefined;
      onEnd();
    };
    this.timer = Timer.Inst().AddCountDownCT(tick, finish, end);
  }

  cancel(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.timer = undefined;
  }
}
