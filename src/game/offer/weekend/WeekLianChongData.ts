/*
 * Keeps the server's latest message on a three-day recharge activity and derives from it the
 * rewards, their states and the requests that claim them. Table rows chosen by the message's level
 * become reward objects that carry only day, tier and item. Callers pass these back to StateOf,
 * IsMissed and Fetch, which look up the flags anew, so a reward object never holds a stale state.
 * Before the first message the lists are empty and nothing can be claimed.
 */
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { WeekLianChongRow } from '#config/tables/offers';
import { DataBase } from '#framework/DataBase';
import { TimeType } from '#framework/enums/TimeType';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { ActivityData } from '#game/activity/ActivityData';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { RechargeData } from '#game/orders/RechargeData';
import type { PB_SCRaWeekendLianChongInfo } from '#proto';
import { askOnce } from '#ui/popups/askOnce';

export enum ZMLC_RewardState {
  UnGet = 1,
  CanGet = 2,
  HasGet = 3,
}

/**
 * The parameter that follows the activity type in a request. FetchDay is followed by day and tier,
 * FetchExtra by the tier alone.
 */
enum Operation {
  FetchDay = 1,
  FetchExtra = 2,
}

const days = [0, 1, 2];

export class WeekLianChongInfo {
  @smartdata WeekLianChongInfo: PB_SCRaWeekendLianChongInfo | undefined;
}

/** A reward of the page: that of a day's tier, or the one for a tier that was reached on all days. */
export interface WeekLianChongReward {
  /** From 0 on; none for the reward of all days. */
  day?: number;
  /**
   * Index into the table rows of the message's level; the server's flag lists are read with the
   * same index.
   */
  tier: number;
  /**
   * The first item of the table cell, or undefined if the cell lists none.
   */
  item: ItemAmount | undefined;
}

/** Rewards for recharging on each of three days, in tiers. Days and tiers count from 0. */
export class WeekLianChongData extends DataBase {
  readonly WeekLianChongSmartData = CreateSMD(WeekLianChongInfo);

  private get info(): PB_SCRaWeekendLianChongInfo | undefined {
    return this.WeekLianChongSmartData.WeekLianChongInfo;
  }

  SetWeekendLianChongInfo(message: PB_SCRaWeekendLianChongInfo): void {
    this.WeekLianChongSmartData.WeekLianChongInfo = message;
  }

  /**
   * Empty until a message has come, because its level decides which rows apply.
   */
  private get tiers(): WeekLianChongRow[] {
    const rows = Cfg.CfgWeekLianChongData?.gift_configure ?? [];
    return this.info === undefined ? [] : ActivityFuncsData.GetLevelCfg(rows, this.info.level);
  }

  /** By day, the rewards of the tiers. */
  GetDailyRewardList(): WeekLianChongReward[][] {
    // A row holds one tier with a cell for each day, while the page wants days with tiers inside,
    // so the table is turned round: day 1 with tier 2 takes reward2_item of the third row.
    const rewards = (row: WeekLianChongRow) => [row.reward1_item, row.reward2_item, row.reward3_item];
    if (this.info === undefined) return [];
    return days.map((day) => this.tiers.map((row, tier) => ({ day, tier, item: rewards(row)[day]?.[0] })));
  }

  GetSpecialRewardData(): WeekLianChongReward[] {
    return this.tiers.map(({ reward4_item }, tier) => ({ tier, item: reward4_item[0] }));
  }

  /** The money that reaches a tier on one day. */
  GetDailyCost(tier: number): number {
    // A tier without a row costs 0.
    return RechargeData.GoldToMoney(this.tiers[tier]?.acc_price ?? 0);
  }

  GetTodayRechargeNum(): number {
    return RechargeData.GoldToMoney(Number(this.info?.dayChongZhiNum ?? 0));
  }

  private canFetch(day: number, tier: number): boolean {
    return this.info?.dayCanFetchFlagList[day]?.flag[tier] === 1;
  }

  GetRewardState(day: number, tier: number): ZMLC_RewardState {
    // Fetched is tested first, so a tier with both flags set counts as HasGet.
    if (this.info?.dayFecthFlagList[day]?.flag[tier] === 1) return ZMLC_RewardState.HasGet;
    return this.canFetch(day, tier) ? ZMLC_RewardState.CanGet : ZMLC_RewardState.UnGet;
  }

  GetSpecialState(tier: number): ZMLC_RewardState {
    if (this.info?.extraRewardFlag?.flag[tier] === 1) return ZMLC_RewardState.HasGet;
    // The reward of all days is derived from the fetchable flags of the three days. Whether the
    // daily rewards were taken plays no part.
    return days.every((day) => this.canFetch(day, tier)) ? ZMLC_RewardState.CanGet : ZMLC_RewardState.UnGet;
  }

  StateOf({ day, tier }: WeekLianChongReward): ZMLC_RewardState {
    return day === undefined ? this.GetSpecialState(tier) : this.GetRewardState(day, tier);
  }

  /** Whether a day went by without the tier: recharging its amount later makes up for it. */
  IsMissed(reward: WeekLianChongReward): boolean {
    const { day, tier } = reward;
    // The open day counts from 1 and day from 0, so day 0 can be missed from open day 2 on. The
    // reward of all days is never missed.
    if (day === undefined || this.GetFunOpenDay() <= day + 1) return false;
    const wasReached = Number(this.info?.chongZhiNum[day] ?? 0) >= this.GetDailyCost(tier);
    const state = this.StateOf(reward);
    // A claimable tier still counts as missed if that day's own amount fell short: with a cost of
    // 30 and 10 recharged on the day, CanGet gives true. Once fetched, it no longer does.
    return state === ZMLC_RewardState.UnGet || (state === ZMLC_RewardState.CanGet && !wasReached);
  }

  /** The day of the activity, from 1 on; each begins at midnight. */
  GetFunOpenDay(): number {
    const time = TimeCtrl.Inst();
    const start = ActivityData.Inst().GetStartStampTime(ACTIVITY_TYPE.WeekLianChong);
    // Counts from the midnight before the start, not from the start itself: if the activity starts
    // at 18:00, then at 01:00 the next night 25 hours have passed, which makes it day 2.
    const passed = time.ServerTime - time.GetTimeDayStart(start);
    return Math.floor(passed / TimeType.TIME_DAY_SECOND_NUM) + 1;
  }

  GetRedNum(): number {
    const rewards = [...this.GetDailyRewardList().flat(), ...this.GetSpecialRewardData()];
    // A mark of 1 or 0, not the number of claimable rewards.
    return Number(rewards.some((reward) => this.StateOf(reward) === ZMLC_RewardState.CanGet));
  }

  Fetch(reward: WeekLianChongReward): void {
    const { day, tier } = reward;
    const type = ACTIVITY_TYPE.WeekLianChong;
    const send = () =>
      day === undefined
        ? ActivityCtrl.Inst().SendAngelReq(type, Operation.FetchExtra, tier)
        : ActivityCtrl.Inst().SendAngelReq(type, Operation.FetchDay, day, tier);
    const isFetched = () => this.StateOf(reward) === ZMLC_RewardState.HasGet;
    // The key tells the rewards apart by day and tier; for the reward of all days it contains the
    // word undefined, which no daily reward shares.
    askOnce(`recharged days ${day} ${tier}`, this.WeekLianChongSmartData, isFetched, send);
  }

  override onSwitch(): void {
    ResetSMD(this.WeekLianChongSmartData);
  }
}
