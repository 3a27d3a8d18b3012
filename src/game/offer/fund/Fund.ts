import type { ItemAmount } from '#config/tables/cells';
import { bit, type FlagWord } from '#framework/helpers/bit';
import { doneLast } from '#framework/helpers/doneLast';
import type { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { buyOffer } from '#game/orders/buyOffer';

/** A row of a fund: what it brings to everybody, and what to those who have bought the fund. */
export interface FundRow {
  phase: number;
  /** The row's bit in the flags. */
  seq: number;
  /** The progress from which on the row can be claimed. */
  need: number;
  reward: ItemAmount;
  higher_reward: readonly ItemAmount[];
}

/** What the server tells of a fund. */
export interface FundFlags {
  commonFetchFlag: FlagWord;
  seniorFetchFlag: FlagWord;
  phaseBuyFlag: FlagWord;
}

/** What is particular to one fund. */
export interface FundSource {
  readonly activity: ACTIVITY_TYPE;
  /** What the order calls a purchase. */
  readonly product?: string;
  /** A tap on a paid reward also buys the phase, once the free one of its row is claimed. */
  readonly isSoldByRewards?: boolean;
  rows(): readonly FundRow[];
  prices(): readonly { phase: number; buy_money: number }[];
  /** The overview of all that the fund brings: 1 to everybody, 2 to those who have bought it. */
  previews(): readonly { phase?: number; sort_seq: number; item_reward: ItemAmount }[];
  /** The smart record that holds the flags. */
  readonly record: object;
  flags(): FundFlags;
  progress(): number;
  /** Claims a row; `isHigher` tells which of its rewards was tapped. */
  claim(row: FundRow, isHigher: boolean): void;
  /** Claims everything that can be claimed, where the fund's window has a button for it. */
  claimAll?(): void;
  /** Offers to double the free reward for an advert, with `claim` as the plain way; false without such an offer. */
  offerDouble?(row: FundRow, claim: () => void): boolean;
}

/** One phase of a paid fund, which is bought by itself; its rows open with the player's progress. */
export class Fund {
  constructor(
    readonly source: FundSource,
    readonly phase = 1,
  ) {}

  IsCommonGet(seq: number): boolean {
    return bit.hasflag(this.source.flags().commonFetchFlag, seq);
  }

  IsHigherGet(seq: number): boolean {
    return bit.hasflag(this.source.flags().seniorFetchFlag, seq);
  }

  IsBought(): boolean {
    return bit.hasflag(this.source.flags().phaseBuyFlag, this.phase);
  }

  IsReached({ need }: FundRow): boolean {
    return need <= this.source.progress();
  }

  private isDone({ seq }: FundRow): boolean {
    return this.IsBought() && this.IsCommonGet(seq) && this.IsHigherGet(seq);
  }

  get rows(): FundRow[] {
    return this.source.rows().filter((row) => row.phase === this.phase);
  }

  /** The rows in the order in which they are shown: those that are done stand last, the newest first. */
  GetRewardData(): FundRow[] {
    const ascending = this.rows.sort((a, b) => a.seq - b.seq);
    return doneLast(ascending, (row) => this.isDone(row), true);
  }

  GetCost(): number {
    return this.source.prices().find((row) => row.phase === this.phase)?.buy_money ?? 0;
  }

  Buy(): void {
    const { activity, product = '' } = this.source;
    buyOffer(activity, this.GetCost(), product, this.phase);
  }

  /** Whether the row's paid rewards offer the phase. */
  IsOfferedBy({ seq }: FundRow): boolean {
    return this.source.isSoldByRewards === true && !this.IsBought() && this.IsCommonGet(seq);
  }

  GetRewardPreviewShowData(kind: number): ItemAmount[] {
    const isOwn = (phase = this.phase) => phase === this.phase;
    const rows = this.source.previews().filter((row) => row.sort_seq === kind && isOwn(row.phase));
    return rows.map(({ item_reward }) => item_reward);
  }

  /** A fund ends for a player who has claimed everything. */
  IsOpen(): boolean {
    return (
      ActivityRandData.Inst().IsACtOpen(this.source.activity) && this.rows.some((row) => !this.isDone(row))
    );
  }

  /** 1 while anything can be claimed. */
  AllRed(): number {
    const canClaim = ({ seq }: FundRow) =>
      !this.IsCommonGet(seq) || (this.IsBought() && !this.IsHigherGet(seq));
    return Number(this.IsOpen() && this.rows.some((row) => this.IsReached(row) && canClaim(row)));
  }
}
