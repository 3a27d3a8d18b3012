import { TimeFormatType, timeText } from '#config/time/TimeFormat';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import type { AdvertState } from '#game/role/adverts';

interface Button {
  title: string;
  greyed: boolean;
  ShowRedPoint(show: boolean): void;
}

/** The button behind which an advert waits; it counts down until the next one may be watched. */
export class AdvertButton {
  private timer: TimerHandle | undefined;

  constructor(
    private readonly button: Button,
    private readonly title: string,
    private readonly state: () => AdvertState,
    /** What shows the button anew when the pause is over. */
    private readonly again = () => this.flush(),
  ) {}

  flush(): void {
    const { button } = this;
    const { next, isReady } = this.state();
    this.stop();
    button.greyed = !isReady;
    button.ShowRedPoint(isReady);
    button.title = this.title;
    if (next <= gameClock.server) return;
    const tick = () => {
      button.title = timeText(Math.max(0, next - gameClock.server), TimeFormatType.TYPE_TIME_0);
    };
    this.timer = Timer.Inst().AddCountDownCT(tick, this.again, next);
  }

  stop(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.timer = undefined;
  }
}
