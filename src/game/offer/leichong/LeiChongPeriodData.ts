import { Cfg } from '#config/tables/index';
import type { PeriodRechargeTable } from '#config/tables/offers';
import { TimeFormatType } from '#config/time/TimeFormat';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import type { PB_SCRaLeiChong2Info, PB_SCRaLeiChong3Info } from '#proto';
import { RechargeTiersData } from './RechargeTiersData';

export class ActInfoData {
  /** What the player has recharged in this period. */
  @smartdata rechargeNum = 0;
  @smartdata fetchMask: PB_SCRaLeiChong2Info['fetchFlag'] | number = 0;
}

/** Rewards for what is recharged within a period; all begins anew with the next one. */
export abstract class LeiChongPeriodData extends RechargeTiersData {
  readonly ActInfo = CreateSMD(ActInfoData);
  protected readonly record = this.ActInfo;
  /** How the time left is shown. */
  abstract readonly timeFormat: TimeFormatType;
  protected abstract get table(): PeriodRechargeTable | null;
  /** The last second of the period. */
  abstract get ActEndTime(): number;

  SetActInfo({ chongZhiNum, fetchFlag }: PB_SCRaLeiChong2Info | PB_SCRaLeiChong3Info): void {
    this.ActInfo.rechargeNum = Number(chongZhiNum);
    this.ActInfo.fetchMask = fetchFlag;
  }

  protected get tiers() {
    return this.table?.reward ?? [];
  }
  protected get fetched() {
    return this.ActInfo.fetchMask;
  }
  get RechargeNum(): number {
    return this.ActInfo.rechargeNum;
  }
  GetPreviewList() {
    return this.table?.other[0]?.reward_id ?? [];
  }

  override onSwitch(): void {
    ResetSMD(this.ActInfo);
  }
}

/** The offer of one day. */
export class LeiChongYiTianData extends LeiChongPeriodData {
  protected readonly activity = ACTIVITY_TYPE.LeiChongYiTian;
  readonly timeFormat = TimeFormatType.TYPE_TIME_5;

  protected get table() {
    return Cfg.CfgOneLeiChong;
  }
  get ActEndTime(): number {
    return TimeCtrl.Inst().tomorrowStarTime - 1;
  }
}

/** The offer of one week, which ends with Sunday. */
export class LeiChongQiTianData extends LeiChongPeriodData {
  protected readonly activity = ACTIVITY_TYPE.LeiChongQiTian;
  readonly timeFormat = TimeFormatType.TYPE_TIME_4;

  protected get table() {
    return Cfg.CfgSevenLeiChong;
  }
  get ActEndTime(): number {
    return TimeCtrl.Inst().GetNextWeekMonTime() - 1;
  }
}
