import { Cfg } from '#config/tables/index';
import type { RechargeTierRow } from '#config/tables/offers';
import { DataBase } from '#framework/DataBase';
import { bit } from '#framework/helpers/bit';
import { CreateSMD, ResetSMD, SMDTriggerNotify, smartdata } from '#framework/smartdata/smartdata';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityData } from '#game/activity/ActivityData';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { RechargeData } from '#game/orders/RechargeData';
import type { PB_SCRaLeiChongInfo } from '#proto';
import { FirstChargeData } from '../firstcharge/FirstChargeData';

export class LeiChongResultData {
  @smartdata info: PB_SCRaLeiChongInfo | undefined;
}

export interface LeiChongTier {
  row: RechargeTierRow;
  isFetched: boolean;
  isReached: boolean;
}

/** Rewards for all that the player has ever recharged, in tiers. */
export class LeiChongYouLiData extends DataBase {
  readonly ResultData = CreateSMD(LeiChongResultData);

  SetLeiChongInfo(message: PB_SCRaLeiChongInfo): void {
    this.ResultData.info = message;
  }

  /** The tiers in the table's order; none before the server has told which are claimed. */
  private get tiers(): LeiChongTier[] {
    const { info } = this.ResultData;
    const total = RechargeData.Inst().GetHistoryChongzhi();
    if (info === undefined) return [];
    return (Cfg.CfgLeiChong?.reward ?? []).map((row, position) => ({
      row,
      isFetched: bit.hasflag(info.fetchFlag, position),
      isReached: total >= row.diamond,
    }));
  }

  /** The tiers, claimed ones last, and how far the player is on the way to the next one. */
  GetLeiChongData(): { list: LeiChongTier[]; value: number; next: number } {
    const { tiers } = this;
    const next = tiers.find(({ isReached }) => !isReached)?.row ?? Cfg.CfgLeiChong?.reward.at(-1);
    const target = next?.diamond ?? 0;
    return {
      list: tiers.toSorted((a, b) => Number(a.isFetched) - Number(b.isFetched)),
      value: Math.min(RechargeData.Inst().GetHistoryChongzhi(), target),
      next: target,
    };
  }

  /** Whether the offer shows: after the first charge, until all is claimed. */
  IsLeiChongActShow(): boolean {
    if (FirstChargeData.Inst().IsFirstActShow()) return false;
    if (!ActivityRandData.Inst().IsACtOpen(ACTIVITY_TYPE.LeiChong)) return false;
    return this.tiers.some(({ isFetched }) => !isFetched);
  }

  GetRed(): number {
    if (RechargeData.Inst().GetChongZhiInfo() === undefined) return 0;
    return Number(this.tiers.some(({ isReached, isFetched }) => isReached && !isFetched));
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
