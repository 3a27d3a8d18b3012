import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { ActivityData } from '#game/activity/ActivityData';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { PackData } from '../pack/PackData';

/** Packs that each have an end of their own, and an entry that counts down to the first one's. */
export abstract class GiftData<Info extends object> extends PackData<Info> {
  private expiry: TimerHandle | undefined;

  /** Whether the entry shows. */
  protected get isShown(): boolean {
    return ActivityRandData.Inst().IsACtOpen(this.type) && this.GetPackList().length > 0;
  }

  /** The seconds left for the first pack; the entry is looked at anew when they are over. */
  ActTimeShow(): number | undefined {
    Timer.Inst().CancelTimer(this.expiry);
    const end = this.GetPackList()[0]?.end;
    if (end === undefined) return undefined;
    this.expiry = Timer.Inst().AddServerTimer(() => ActivityData.Inst().CheckRandOpenData(), end);
    return end - Math.floor(gameClock.server);
  }

  override onSwitch(): void {
    Timer.Inst().CancelTimer(this.expiry);
    super.onSwitch();
  }
}
