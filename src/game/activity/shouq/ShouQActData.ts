import type { ChannelGiftRow } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';

const unlimited = 3;
/** The gift for sharing the game. */
export const SHARE_GIFT = 0;

/** By the gift's type: how often it was taken, and how often the player did what it is given for. */
export interface ChannelGifts {
  fetchCount: readonly number[];
  operCount: readonly number[];
}

export class ShouQActInfo {
  /** Grows with every change of the gifts. */
  @smartdata flush = 0;
}

/** Gifts of the channel for what players do there. */
export class ShouQActData extends DataBase {
  readonly flush_info = CreateSMD(ShouQActInfo);
  private result_data: ChannelGifts | undefined;

  SetRaQQActGift(gifts: ChannelGifts | undefined): void {
    this.result_data = gifts;
    this.flush_info.flush++;
  }

  /** The gifts on show; none before the channel has told of them. */
  GetShouQActList(): ChannelGiftRow[] {
    return (Cfg.CfgLingFuliData?.gift_configure ?? []).filter(({ type }) => this.CheckOpen(type));
  }

  GetFetchCount(type: number): number {
    return this.result_data?.fetchCount[type] ?? 0;
  }

  /** Whether the gift can't be taken any more. */
  IsUsedUp(type: number): boolean {
    return this.GetFetchCount(type) >= (this.rowOf(type)?.limit_convert_count ?? 0);
  }

  CheckOpen(type: number): boolean {
    const row = this.rowOf(type);
    if (this.result_data === undefined || row === undefined) return false;
    return type === SHARE_GIFT || row.limit_type === unlimited || !this.IsUsedUp(type);
  }

  /** 1 when the gift can be taken now. */
  GetRemind(type: number): number {
    const done = this.result_data?.operCount[type] ?? 0;
    const isLimited = this.rowOf(type)?.limit_type !== unlimited;
    return Number(isLimited && done > this.GetFetchCount(type) && !this.IsUsedUp(type));
  }

  GetAllRemind(): number {
    return Number(this.GetShouQActList().some(({ type }) => this.GetRemind(type) > 0));
  }

  private rowOf(type: number): ChannelGiftRow | undefined {
    return Cfg.CfgLingFuliData?.gift_configure[type];
  }

  override onSwitch(): void {
    this.SetRaQQActGift(undefined);
  }
}
