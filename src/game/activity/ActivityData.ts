import { DataBase } from '#framework/DataBase';
import { TimeType } from '#framework/enums/TimeType';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { gameClock } from '#framework/time/gameClock';
import type { PB_SCActivityStatus } from '#proto';
import { ActivityRandData } from './ActivityRandData';
import { ActStatusType } from './ActStatusType';

export class ActivityResultData {
  /** Grows when lists of entries have to be built again. */
  @smartdata is_activity_status_change = 0;
}

/** Which activities run, as the server tells it. */
export class ActivityData extends DataBase {
  readonly ResuleData = CreateSMD(ActivityResultData);
  private readonly statuses = new Map<number, PB_SCActivityStatus>();
  private last: PB_SCActivityStatus | undefined;

  SetActivityStatus(status: PB_SCActivityStatus): void {
    if (this.CheckActivityStatusChange(status)) {
      if (status.status === ActStatusType.Close) ActivityRandData.Inst().OpenClose(status.activityType);
      this.CheckRandOpenData();
    }
    this.last = status;
    this.statuses.set(status.activityType, status);
  }

  /** Entries are shown or hidden anew: called by features whose own entry may have changed. */
  CheckRandOpenData(): void {
    this.ResuleData.is_activity_status_change++;
  }

  GetActivityStatusInfo(type: number): PB_SCActivityStatus | undefined {
    return this.statuses.get(type);
  }

  /** An activity that the server has not told of is closed. */
  GetActivityStatus(type: number): ActStatusType {
    return this.statuses.get(type)?.status ?? ActStatusType.Close;
  }

  IsOpen(type: number): boolean {
    return this.GetActivityStatus(type) === ActStatusType.Open;
  }

  /** When the present period began, in seconds of the server. */
  GetStartStampTime(type: number): number {
    return this.statuses.get(type)?.param_1 ?? 0;
  }

  GetEndStampTime(type: number): number {
    return this.statuses.get(type)?.param_2 ?? 0;
  }

  /** The day of the present period, which has 24 hours from the period's start on. */
  GetActivityDay(type: number): number {
    return Math.floor((gameClock.server - this.GetStartStampTime(type)) / TimeType.TIME_DAY_SECOND_NUM) + 1;
  }

  /** When the next of these days begins. */
  GetNextDay(type: number): number {
    return this.GetStartStampTime(type) + this.GetActivityDay(type) * TimeType.TIME_DAY_SECOND_NUM;
  }

  /** What one server runs another may not. */
  override onSwitch(): void {
    this.last = undefined;
    this.statuses.clear();
    this.CheckRandOpenData();
  }

  /** The server may repeat a message. */
  private CheckActivityStatusChange({ activityType, status }: PB_SCActivityStatus): boolean {
    return this.last?.activityType !== activityType || this.last.status !== status;
  }
}
