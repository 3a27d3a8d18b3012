/*
 * Holds what the server tells of the claimed tiers and joins it with the recharged total, which
 * `RechargeData` keeps. The tier logic of the base class reads both through `fetched` and
 * `RechargeNum`. As the total lies in another record, its changes have to be passed on by
 * `FlushSMD`.
 */
import { Cfg } from '#config/tables/index';
import { CreateSMD, ResetSMD, SMDTriggerNotify, smartdata } from '#framework/smartdata/smartdata';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityData } from '#game/activity/ActivityData';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { RechargeData } from '#game/orders/RechargeData';
import type { PB_SCRaLeiChongInfo } from '#proto';
import { FirstChargeData } from '../firstcharge/FirstChargeData';
import { RechargeTiersData } from './RechargeTiersData';

export class LeiChongResultData {
  /**
   * Undefined until the first message, which is different from a message without claims.
   */
  @smartdata info: PB_SCRaLeiChongInfo | undefined;
}

/** Rewards for all that the player has ever recharged. */
export class LeiChongYouLiData extends RechargeTiersData {
  readonly ResultData = CreateSMD(LeiChongResultData);
  protected readonly record = this.ResultData;
  protected readonly activity = ACTIVITY_TYPE.LeiChong;

  SetLeiChongInfo(message: PB_SCRaLeiChongInfo): void {
    this.ResultData.info = message;
  }

  protected get tiers() {
    return Cfg.CfgLeiChong?.reward ?? [];
  }
  protected get fetched() {
    return this.ResultData.info?.fetchFlag ?? 0;
  }
  get RechargeNum(): number {
    return RechargeData.Inst().GetHistoryChongzhi();
  }
  GetPreviewList() {
    return Cfg.CfgLeiChong?.item_show[0]?.reward_id ?? [];
  }

  /** Whether the offer shows: after the first charge, until all is claimed. */
  IsLeiChongActShow(): boolean {
    if (FirstChargeData.Inst().IsFirstActShow()) return false;
    if (!ActivityRandData.Inst().IsACtOpen(ACTIVITY_TYPE.LeiChong)) return false;
    // Without info nothing is known of the claims, so the offer stays hidden. An unclaimed tier
    // keeps it showing even if it is not reached yet.
    return this.ResultData.info !== undefined && this.tiers.some(({ seq }) => !this.IsFetched(seq));
  }

  GetRed(): number {
    // Both must have arrived: without the info `fetched` is 0, and reached tiers that were claimed
    // long ago would light the dot.
    if (this.ResultData.info === undefined || RechargeData.Inst().GetChongZhiInfo() === undefined) return 0;
    // 1 or 0, not a count: three claimable tiers still give 1.
    return Number(this.tiers.some((tier) => this.IsClaimable(tier)));
  }

  /** The entry takes the place of the first charge's. */
  FlushIconShow(): void {
    ActivityData.Inst().CheckRandOpenData();
  }

  /** A recharge may have reached a tier. */
  FlushSMD(): void {
    SMDTriggerNotify(this.ResultData);
  }

  override onSwitch(): void {
    ResetSMD(this.ResultData);
  }
}
