import type { MonthlyCardRow } from '#config/tables/cards';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { gameClock } from '#framework/time/gameClock';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { isNewPeriod, markPeriodSeen } from '#game/activity/firstLook';
import { RoleData } from '#game/role/RoleData';
import type { PB_RaMonthCardData, PB_SCRaMonthCardInfo } from '#proto';

/** The card for those who dig; it is sold from a level of its own on. */
export const DIGGING_CARD = 1;

export class MonthlyCardResultData {
  @smartdata info: PB_SCRaMonthCardInfo | undefined;
}

/** The monthly cards: each is bought for some days and brings a gift on every one of them. */
export class MonthlyCardData extends DataBase {
  readonly ResultData = CreateSMD(MonthlyCardResultData);

  SetMonthlyCardInfo(message: PB_SCRaMonthCardInfo): void {
    this.ResultData.info = message;
  }

  /** The card as the server tells it; nothing before its first message. */
  GetMonthlyCardInfo2(cardType: number): PB_RaMonthCardData | undefined {
    return this.ResultData.info?.cardList[cardType];
  }

  /** A card is for sale while it does not run, and on its last day once that day's gift is taken. */
  IsForSale({ haveDays, fetchMark }: PB_RaMonthCardData): boolean {
    return haveDays === 0 || (haveDays === 1 && fetchMark !== 0);
  }

  /** What the card brings: it stays as it was for the level at which the card was bought, until it can be bought anew. */
  GetMonthlyCardInfo(cardType: number): MonthlyCardRow | undefined {
    const card = this.GetMonthlyCardInfo2(cardType);
    const boughtAt = card === undefined || this.IsForSale(card) ? 0 : card.buyLevel;
    const level = boughtAt || RoleData.Inst().GetRoleLevel();
    const rows = Cfg.CfgMonthlyCard?.month_card_configuration.filter((row) => row.card_type === cardType);
    return ActivityFuncsData.GetLevelCfg(rows ?? [], level)[0];
  }

  IsDailyGidtOpen(): boolean {
    return ActivityRandData.Inst().IsACtOpen(ACTIVITY_TYPE.MonthlyCard);
  }

  /** Whether any card runs now. */
  IsActiveMonthlyCard(): boolean {
    const cards = this.ResultData.info?.cardList ?? [];
    return this.IsDailyGidtOpen() && cards.some(({ endTimestamp }) => endTimestamp >= gameClock.server);
  }

  /** The gifts to take, or 1 for a period that the player has not looked at. */
  GetRed(): number {
    if (isNewPeriod(ACTIVITY_TYPE.MonthlyCard)) return 1;
    return (
      this.ResultData.info?.cardList.filter(({ haveDays, fetchMark }) => haveDays > 0 && fetchMark === 0)
        .length ?? 0
    );
  }

  ClearFirstRemind(): void {
    markPeriodSeen(ACTIVITY_TYPE.MonthlyCard, this.ResultData);
  }

  override onSwitch(): void {
    ResetSMD(this.ResultData);
  }
}
