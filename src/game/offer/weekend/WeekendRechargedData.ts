/*
 * Supplies the shared tier logic with the weekend's table rows, credit and fetched flags. The
 * getters read the stored message at each access, so replacing the message updates them all.
 * Before the first message there are no tiers, the credit and the flags are 0, and GetAllRed gives
 * 0.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import type { RechargeTierRow } from '#config/tables/offers';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import type { PB_SCRaWeekendRechargeInfo } from '#proto';
import { RechargeTiersData } from '../leichong/RechargeTiersData';

/** Amounts of the table in one point of credit. */
const perPoint = 10;

export class WeekendRechargedSmartData {
  @smartdata WeekendRechargedInfo: PB_SCRaWeekendRechargeInfo | undefined;
}

/** Rewards for the credit of a weekend, which recharges and adverts bring. */
export class WeekendRechargedData extends RechargeTiersData {
  protected readonly activity = ACTIVITY_TYPE.WeekendRecharge;
  readonly WeekendRechargedSmartData = CreateSMD(WeekendRechargedSmartData);
  /**
   * The same object under a second name. Fields are initialised in order, so this has to stay
   * below WeekendRechargedSmartData, or it would be undefined.
   */
  protected readonly record = this.WeekendRechargedSmartData;
  protected override readonly isReversed = true;
  override readonly words = { tier: Language.WeekendRecharge.Tier, next: Language.WeekendRecharge.Next };

  private get info(): PB_SCRaWeekendRechargeInfo | undefined {
    return this.WeekendRechargedSmartData.WeekendRechargedInfo;
  }

  OnWeekendRechargeInfo(message: PB_SCRaWeekendRechargeInfo): void {
    this.WeekendRechargedSmartData.WeekendRechargedInfo = message;
  }

  /**
   * The message's level selects the rows, and a level of 0 is taken as 1.
   */
  protected get tiers(): RechargeTierRow[] {
    if (this.info === undefined) return [];
    return ActivityFuncsData.GetLevelCfg(
      Cfg.CfgWeekendRechargeData?.gift_configure ?? [],
      this.info.openLevel || 1,
    );
  }
  protected get fetched(): number {
    return this.info?.receiveFlag ?? 0;
  }
  get RechargeNum(): number {
    return Number(this.info?.totalChongzhi ?? 0);
  }

  /** The highest tier beckons. */
  GetPreviewList() {
    // Takes the last row of the whole table, whatever the level, so it works before a message has
    // come. An absent or empty table gives an empty list.
    return Cfg.CfgWeekendRechargeData?.gift_configure.at(-1)?.reward_item ?? [];
  }

  override Shown(amount: number): number {
    // An amount of 300 is shown as 30. Nothing is rounded, so 45 becomes 4.5.
    return amount / perPoint;
  }

  GetAllRed(): number {
    return Number(this.tiers.some((tier) => this.IsClaimable(tier)));
  }

  override onSwitch(): void {
    ResetSMD(this.WeekendRechargedSmartData);
  }
}
