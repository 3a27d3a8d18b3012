/*
 * Turns the server's record of opened packs into rows for display and decides from its two
 * timestamps whether the page and the free gift are available. An opening time of 0 or less means
 * that nothing has been opened: there are no packs then and closeTime is 0. The server's clock is
 * compared with closeTime at each question, so the answers can change without a new message.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import type { TianXuanGiftRow } from '#config/tables/offers';
import { Format } from '#framework/helpers/Format';
import { gameClock } from '#framework/time/gameClock';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { RechargeData } from '#game/orders/RechargeData';
import type { PB_SCRaTianXuanGift } from '#proto';
import { FirstChargeData } from '../firstcharge/FirstChargeData';
import { currencyOf, PriceType } from '../PriceType';
import type { PackRow } from '../pack/Pack';
import { PackData } from '../pack/PackData';

/**
 * packOf uses this as a divisor, so looks run from 1 to 4 and then repeat: sequence number 5 gives
 * 1 + 5 % 4 = 2.
 */
const looks = 4;

/** Packs at a discount, which the server opens to the player for a few hours, and a free gift with them. */
export class TianXuanZhiLiData extends PackData<PB_SCRaTianXuanGift> {
  readonly type = ACTIVITY_TYPE.TianXuanZhiLi;

  protected packs({ gifts, giftOpenTimestamp, giftCloseTimestamp }: PB_SCRaTianXuanGift): PackRow[] {
    if (giftOpenTimestamp <= 0) return [];
    // A gift whose sequence number is not in the table is dropped.
    return gifts.flatMap(({ seq, buyNum }) => {
      const row = this.GetGiftBySeq(seq);
      return row === undefined ? [] : [packOf(row, buyNum, giftCloseTimestamp)];
    });
  }

  GetGiftBySeq(seq: number): TianXuanGiftRow | undefined {
    return Cfg.CfgTianXuanZhiLiData?.gift_configuration.find((row) => row.seq === seq);
  }

  GetOtherCfg() {
    return Cfg.CfgTianXuanZhiLiData?.other[0];
  }

  /** The three headings of the page. */
  GetTitle(): string[] {
    return this.GetOtherCfg()?.desc.split('|') ?? [];
  }

  /**
   * A closing time counts only together with an opening time; without a record both are 0, which
   * lies before the server's time.
   */
  get closeTime(): number {
    const { giftOpenTimestamp = 0, giftCloseTimestamp = 0 } = this.ResultData.info ?? {};
    return giftOpenTimestamp > 0 ? giftCloseTimestamp : 0;
  }

  /** Whether the page shows: after the first charge, while the packs are open. */
  IsTianXuanActShow(): boolean {
    // At the very second of closing the page still shows, while IsFreeOpen already says no.
    return !FirstChargeData.Inst().IsFirstActShow() && this.closeTime >= gameClock.server;
  }

  IsFreeOpen(): boolean {
    // Compared with false on purpose: without a record the flag is undefined, and the gift must
    // not look open.
    return this.closeTime > gameClock.server && this.ResultData.info?.hasFetchFreeGift === false;
  }

  GetRed(): number {
    return Number(this.IsFreeOpen());
  }
}

/**
 * The old value of a pack sold for money is converted and gets its own text; for other currencies
 * the table's number is shown unchanged. All packs of a record share one end time.
 */
function packOf(row: TianXuanGiftRow, bought: number, end: number): PackRow {
  const isMoney = row.price_type === PriceType.Money;
  const { ValueTip, ValueTip2 } = Language.LeiChong;
  return {
    id: row.seq,
    name: row.name,
    rewards: row.item,
    price: row.price,
    currency: currencyOf(row.price_type),
    bought,
    limit: row.limit_convert_count,
    value: isMoney
      ? Format(ValueTip, RechargeData.GoldToMoney(row.gift_value))
      : Format(ValueTip2, row.gift_value),
    discount: Format(Language.MysteryShop.discount, row.discount),
    look: 1 + (row.seq % looks),
    end,
  };
}
