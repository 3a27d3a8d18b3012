import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { ShouChongDingZhiTable } from '#config/tables/offers';
import { DataBase } from '#framework/DataBase';
import { LocalStorageHelper } from '#framework/helpers/LocalStorageHelper';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import type { PB_SCRaCustomizedGift } from '#proto';
import { FirstChargeData } from '../firstcharge/FirstChargeData';
import { GiftState } from './SHOUCHONGDINGZHI_REQ_TYPE';

/** Set on the device once somebody has looked at the page. */
const seenKey = 'ShouChongDingZhiOpenRed';

export class ShouChongDingZhiResultData {
  @smartdata info: PB_SCRaCustomizedGift | undefined;
  /** Grows when the red dot has to be counted again. */
  @smartdata flush_red = 0;
}

export type DayGift = ShouChongDingZhiTable['gift_configure'][number];

/** A package that is bought once and then brings a gift a day; the last one is a mount. */
export class ShouChongDingZhiData extends DataBase {
  readonly ResultData = CreateSMD(ShouChongDingZhiResultData);

  SetResultInfo(message: PB_SCRaCustomizedGift): void {
    this.ResultData.info = message;
  }

  private band<Row extends { start_level: number; end_level: number }>(rows: readonly Row[] = []): Row[] {
    const { info } = this.ResultData;
    return info === undefined ? [] : ActivityFuncsData.GetLevelCfg(rows, info.roleLevel);
  }

  GetGiftData(): DayGift[] {
    return this.band(Cfg.CfgShouChongDingZhiData?.gift_configure);
  }

  GetBuyData() {
    return this.band(Cfg.CfgShouChongDingZhiData?.buy_configure)[0];
  }

  /** What the last gift is known by. */
  GetMainReward(): ItemAmount | undefined {
    return this.GetGiftData().at(-1)?.reward_item[0];
  }

  /** A gift that the server does not tell of counts as claimed. */
  GetState(seq: number): GiftState {
    return this.ResultData.info?.fetchFlags[seq] ?? GiftState.Claimed;
  }

  /** Whether the page shows: after the first charge, until the last gift is claimed. */
  IsDingZhiActShow(): boolean {
    const { info } = this.ResultData;
    if (FirstChargeData.Inst().IsFirstActShow()) return false;
    return info?.isOpen === true && info.fetchFlags.some((flag) => flag < GiftState.Claimed);
  }

  GetRed(): boolean {
    return this.ResultData.info?.fetchFlags.includes(GiftState.Claimable) ?? false;
  }

  /** The offer is on, and nobody has looked at it on this device. */
  ActOpenRed(): boolean {
    return LocalStorageHelper.PrefsInt(seenKey) === 0 && this.ResultData.info?.isOpen === true;
  }

  AllRed(): number {
    return Number(this.GetRed() || this.ActOpenRed());
  }

  /** The player looks at the page. */
  SetFlush_red(): void {
    if (LocalStorageHelper.PrefsInt(seenKey) !== 0) return;
    LocalStorageHelper.PrefsInt(seenKey, 1);
    this.ResultData.flush_red++;
  }

  override onSwitch(): void {
    ResetSMD(this.ResultData);
  }
}
