import { gameClock } from '#framework/time/gameClock';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { PackData } from '../pack/PackData';

/** Packs that each have an end of their own, and an entry that counts down to the first one's. */
export abstract class GiftData<Info extends object> extends PackData<Info> {
  /** Whether the entry shows. */
  protected get isShown(): boolean {
    return ActivityRandData.Inst().IsACtOpen(this.type) && this.GetPackList().length > 0;
  }

  /** The seconds left for the first pack. */
  ActTimeShow(): number | undefined {
    const end = this.GetPackList()[0]?.end;
    return end === undefined ? undefined : end - Math.floor(gameClock.server);
  }
}
