import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import type { RechargeTierRow } from '#config/tables/offers';
import { DataBase } from '#framework/DataBase';
import { bit, type FlagWord } from '#framework/helpers/bit';
import { doneLast } from '#framework/helpers/doneLast';
import type { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { RechargeData } from '#game/orders/RechargeData';
import { askOnce } from '#ui/popups/askOnce';
import { LeiChong_OP_TYPE } from './LeiChong_OP_TYPE';

/** Rewards for recharged money, in tiers that are claimed once each. */
export abstract class RechargeTiersData extends DataBase {
  protected abstract readonly activity: ACTIVITY_TYPE;
  /** Changes with what was claimed. */
  protected abstract readonly record: object;
  protected abstract get tiers(): readonly RechargeTierRow[];
  /** The claimed tiers, by `seq`. */
  protected abstract get fetched(): FlagWord;
  /** What counts towards the tiers, in the table's unit. */
  abstract get RechargeNum(): number;
  /** Claimed tiers stand last: the latest of them first, or in their order. */
  protected readonly isReversed: boolean = false;
  /** How the page tells of amounts: a tier's, and what the next one still takes. */
  readonly words = { tier: Language.LeiChong.Desc, next: Language.LeiChong.NextTip };
  /** The rewards that the page advertises. */
  abstract GetPreviewList(): readonly ItemAmount[];

  IsActived({ diamond }: RechargeTierRow): boolean {
    return this.RechargeNum >= diamond;
  }

  IsFetched(seq: number): boolean {
    return bit.hasflag(this.fetched, seq);
  }

  IsClaimable(tier: RechargeTierRow): boolean {
    return this.IsActived(tier) && !this.IsFetched(tier.seq);
  }

  /** The tiers, claimed ones last. */
  GetItemList(): RechargeTierRow[] {
    return doneLast(this.tiers, ({ seq }) => this.IsFetched(seq), this.isReversed);
  }

  /** An amount of the table as the player reads it. */
  Shown(amount: number): number {
    return RechargeData.GoldToMoney(amount);
  }

  /** What the next tier takes; the last one when all are reached. */
  GetNextValue(): number {
    const next = this.tiers.find((tier) => !this.IsActived(tier)) ?? this.tiers.at(-1);
    return next?.diamond ?? 0;
  }

  SendFetchReward(seq: number): void {
    askOnce(
      `recharge tier ${this.activity}-${seq}`,
      this.record,
      () => this.IsFetched(seq),
      () => ActivityCtrl.Inst().SendAngelReq(this.activity, LeiChong_OP_TYPE.FETCH, seq),
    );
  }
}
