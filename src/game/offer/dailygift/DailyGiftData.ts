/*
 * Joins the table's rows for a level with the buy counts of the server's message into the packs
 * that the offer shows. The inherited pack handling supplies the message, and a purchase leaves
 * through order with the id that packs gave the row.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { TimeType } from '#framework/enums/TimeType';
import { Format } from '#framework/helpers/Format';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { buyOffer } from '#game/orders/buyOffer';
import { RechargeData } from '#game/orders/RechargeData';
import { RoleData } from '#game/role/RoleData';
import type { PB_SCRaDailyGiftInfo } from '#proto';
import { PriceType } from '../PriceType';
import { type Pack, type PackRow, packColumns } from '../pack/Pack';
import { PackData } from '../pack/PackData';

/** Packs for every day, week and month; one of them is free. */
export class DailyGiftData extends PackData<PB_SCRaDailyGiftInfo> {
  readonly type = ACTIVITY_TYPE.DailyGift;
  readonly effects = { button: 4164061 };

  /**
   * A row's type is both the pack's id and its place in buyCount, so with buyCount [9] the pack of
   * type 0 is bought 9 times and a type past the end counts as 0.
   */
  protected packs({ level, buyCount }: PB_SCRaDailyGiftInfo): PackRow[] {
    const sign = RechargeData.Inst().GetLocalSign();
    const advert = this.IsAdFree() ? AdType.daily_free_gift : undefined;
    return ActivityFuncsData.GetLevelCfg(Cfg.CfgDailyGift?.reward ?? [], level).map((row) => ({
      ...packColumns(row),
      id: row.type,
      name: row.gift_name,
      bought: buyCount[row.type] ?? 0,
      limitText: row.price === 0 ? '' : Format(Language.ActCommon.XianGou[row.limit_type] ?? '', '{0}/{1}'),
      value: row.gift_value
        ? Format(Language.LuckyGift.value, row.price_type === PriceType.Money ? sign : '', row.gift_value)
        : '',
      look: row.gift_color,
      advert,
    }));
  }

  /** From the day after the role's first one on, the free pack may take an advert. */
  IsAdFree(): boolean {
    // A role created at 22:30 has its day start at 00:00 that day, and one day's seconds later is
    // the next midnight, only 1.5 hours after the creation.
    const time = TimeCtrl.Inst();
    const secondDay =
      time.GetTimeDayStart(RoleData.Inst().ResultData.createTime) + TimeType.TIME_DAY_SECOND_NUM;
    // Without a table or its first row the comparison is false, so no advert is offered.
    return Cfg.CfgDailyGift?.other[0]?.is_open === 1 && time.ServerTime >= secondDay;
  }

  IsDailyGidtOpen(): boolean {
    return this.IsOnSale();
  }

  protected override order({ price, name, id }: Pack): void {
    buyOffer(this.type, price, name, id);
  }
}
