/*
 * Builds the manor's packs from the table rows that manorPacks picks for the level in the record
 * and the current day of the activity. The day is read while the packs are built, so the same
 * record can give other packs on another day.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityData } from '#game/activity/ActivityData';
import { RechargeData } from '#game/orders/RechargeData';
import type { PB_SCRaChestManorInfo } from '#proto';
import { currencyOf, PriceType } from '../PriceType';
import type { PackRow } from '../pack/Pack';
import { PackData } from '../pack/PackData';
import { manorPacks } from './manorPacks';

/** Packs that change on each of the activity's first days. */
export class BoxManorData extends PackData<PB_SCRaChestManorInfo> {
  readonly type = ACTIVITY_TYPE.BoxManor;
  readonly effects = { box: 4164062 };
  protected override readonly isReversed = true;

  /**
   * Purchases are looked up by the row's sequence number, and a missing entry counts as 0. Limit
   * types start at 1, so type 1 takes the first text.
   */
  protected packs({ openLevel, buyTimes }: PB_SCRaChestManorInfo): PackRow[] {
    // Goes before original prices in money, which are converted first; other currencies show the
    // table's number as it is.
    const sign = RechargeData.Inst().GetLocalSign();
    return manorPacks(openLevel, ActivityData.Inst().GetActivityDay(this.type)).map((row) => ({
      id: row.seq,
      name: row.gift_name,
      rewards: row.reward_item,
      price: row.buy_money,
      currency: currencyOf(row.price_type),
      bought: buyTimes[row.seq] ?? 0,
      limit: row.buy_times,
      limitText: Language.BoxManor.xiangou[row.limit_type - 1],
      value: Format(
        Language.BoxManor.yuanjia,
        row.price_type === PriceType.Money
          ? sign + RechargeData.GoldToMoney(row.original_price)
          : row.original_price,
      ),
      look: row.gift_color,
    }));
  }
}
