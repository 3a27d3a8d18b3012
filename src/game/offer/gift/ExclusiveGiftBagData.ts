import type { ExclusiveGiftBagGiftConfigurationRow } from '#config/tables/activities';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityData } from '#game/activity/ActivityData';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { isNewPeriod, markPeriodSeen } from '#game/activity/firstLook';
import type { PB_ExclusiveGiftData, PB_SCRaExclusiveGift } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { ExclusiveGiftBagView } from './ExclusiveGiftBagView';

const type = ACTIVITY_TYPE.ZhuanShuLiBaoRuKou;

export class ExclusiveResultData {
  /** Turns with every message. */
  @smartdata ExclusiveInfoFlush = false;
}

/** Packs that the server offers this player for a limited time. */
export class ExclusiveGiftBagData extends DataBase {
  readonly ResultData = CreateSMD(ExclusiveResultData);
  private gifts: readonly PB_ExclusiveGiftData[] = [];
  /** What was on offer by the last message; nothing before the first one. */
  private known: ReadonlySet<number> | undefined;
  private expiry: TimerHandle | undefined;

  /** A pack that was not there before shows itself; what is there at login doesn't. */
  OnExclusiveInfo({ gifts }: PB_SCRaExclusiveGift): void {
    const { known } = this;
    this.gifts = gifts;
    this.known = new Set(this.getGiftBag().map(({ seq }) => seq));
    this.ResultData.ExclusiveInfoFlush = !this.ResultData.ExclusiveInfoFlush;
    const isNew = known !== undefined && [...this.known].some((seq) => !known.has(seq));
    const activities = ActivityRandData.Inst();
    if (!isNew || !activities.IsACtOpen(type) || !activities.CheckRightActivity(type)) return;
    if (!ViewManager.Inst().IsOpen(ExclusiveGiftBagView)) ViewManager.Inst().OpenView(ExclusiveGiftBagView);
  }

  /** The packs that can be bought now. */
  getGiftBag(): PB_ExclusiveGiftData[] {
    const now = Math.floor(gameClock.server);
    return this.gifts.filter(({ endTimestamp }) => endTimestamp > now);
  }

  getGiftBagConfig(seq: number): ExclusiveGiftBagGiftConfigurationRow | undefined {
    return Cfg.CfgExclusiveGiftBagData?.gift_configuration.find((row) => row.type === seq);
  }

  IsGiftBagActShow(): boolean {
    return ActivityRandData.Inst().IsACtOpen(type) && this.getGiftBag().length > 0;
  }

  /** The seconds left for the first pack; the entry is looked at anew when they are over. */
  ActTimeShow(): number | undefined {
    Timer.Inst().CancelTimer(this.expiry);
    this.expiry = undefined;
    const [gift] = this.getGiftBag();
    if (gift === undefined) return undefined;
    const seconds = gift.endTimestamp - Math.floor(gameClock.server);
    const refresh = () => ActivityData.Inst().CheckRandOpenData();
    this.expiry = Timer.Inst().AddServerTimer(refresh, gift.endTimestamp);
    return seconds;
  }

  GetAllRed(): number {
    return Number(isNewPeriod(type));
  }

  ClearFirstRemind(): void {
    markPeriodSeen(type, this.ResultData);
  }

  override onSwitch(): void {
    Timer.Inst().CancelTimer(this.expiry);
    this.expiry = undefined;
    this.gifts = [];
    this.known = undefined;
    this.ResultData.ExclusiveInfoFlush = !this.ResultData.ExclusiveInfoFlush;
  }
}
