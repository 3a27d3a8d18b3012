import { Language } from '#config/Language';
import { DataBase } from '#framework/DataBase';
import { Format } from '#framework/helpers/Format';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import {
  type PB_ChongzhiInfo,
  type PB_SCChongZhiConfigInfo,
  PB_SCChongZhiInfo,
  type PB_SCChongZhiInfoChange,
} from '#proto';
import { buyTier } from './buyTier';
import { RechargeCtrl } from './RechargeCtrl';

/** Amounts of the tables per unit of money. */
const goldPerMoney = 1000;

/** The currencies that the top-up list may come in, in the order of their signs. */
export enum Currency {
  Renminbi = 0,
}

/** One tier of the top-up list. */
export interface RechargeListInfo {
  info: PB_ChongzhiInfo;
  /** How often it was bought; the first time is rewarded twice. */
  recharge_times: number;
}

export class RechargeResultData {
  /** Grows with every message about top-ups. */
  @smartdata is_change = 0;
}

/** What the player has topped up, and what can be bought. */
export class RechargeData extends DataBase {
  readonly ResultData = CreateSMD(RechargeResultData);
  private info: PB_SCChongZhiInfo | undefined;
  private config: PB_SCChongZhiConfigInfo | undefined;

  static GoldToMoney(amount: number): number {
    return amount / goldPerMoney;
  }

  static UnitStrByGold(amount: number): string {
    return RechargeData.UnitStrByMoney(RechargeData.GoldToMoney(amount));
  }

  static UnitStrByMoney(money: number): string {
    return Format(Language.Recharge.Price, money);
  }

  OnRecvChongZhiInfo(message: PB_SCChongZhiInfo): void {
    this.info = message;
    this.change();
  }

  OnRecvChongZhiInfoChange(message: PB_SCChongZhiInfoChange): void {
    this.info ??= PB_SCChongZhiInfo.create();
    this.info.historyChongzhi = message.historyChongzhi;
    this.info.historyChongzhiCount = message.historyChongzhiCount;
    this.info.todayChongzhi = message.todayChongzhi;
    this.info.chongzhiRewardTimes[message.seq] = message.times;
    this.change();
  }

  OnRecvChongZhiConfigInfo(message: PB_SCChongZhiConfigInfo): void {
    this.config = message;
    this.change();
  }

  GetChongZhiInfo(): PB_SCChongZhiInfo | undefined {
    return this.info;
  }

  /** All that was ever topped up. */
  GetHistoryChongzhi(): number {
    return Number(this.info?.historyChongzhi ?? 0);
  }

  /** Asks for the tiers of the top-up list, unless they are known. */
  AskTiers(): void {
    if (this.config === undefined) RechargeCtrl.Inst().SendChongZhiConfigReq();
  }

  /** Empty until the server has told both the tiers and what was bought. */
  GetChargeInfoList(): RechargeListInfo[] {
    const { info, config } = this;
    if (info === undefined || config === undefined) return [];
    return config.infoList.map((tier) => ({
      info: tier,
      recharge_times: info.chongzhiRewardTimes[tier.seq] ?? 0,
    }));
  }

  GetCurrencyType(): number {
    return this.config?.currencyType ?? Currency.Renminbi;
  }

  GetLocalSign(): string {
    return Language.Recharge.GoldType[this.GetCurrencyType()] ?? '';
  }

  DoRecharge({ info }: RechargeListInfo): void {
    buyTier(info);
  }

  /** The tiers are the same for all; what was bought is the role's own. */
  override onSwitch(): void {
    this.info = undefined;
    this.config = undefined;
    this.change();
  }

  private change(): void {
    this.ResultData.is_change++;
  }
}
