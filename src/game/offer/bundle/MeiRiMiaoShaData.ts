/*
 * Builds the packs of the daily flash sale from the table and the purchase counts in the record,
 * all on page 0. The offer for all of them together comes from the first row of the table's other
 * sheet.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { Format } from '#framework/helpers/Format';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { RechargeData } from '#game/orders/RechargeData';
import type { PB_SCRaMeiRiMiaoSha } from '#proto';
import type { Pack, PackRow } from '../pack/Pack';
import { type Bundle, BundleData } from './BundleData';
import { flashColumns } from './flashColumns';

/** The daily flash sale: a free pack, and others that are sold together until one of them is bought. */
export class MeiRiMiaoShaData extends BundleData<PB_SCRaMeiRiMiaoSha> {
  readonly type = ACTIVITY_TYPE.MeiRiMiaoSha;
  protected override readonly operation = 0;

  protected packs({ buyCount }: PB_SCRaMeiRiMiaoSha): PackRow[] {
    // A missing purchase count is read as 0. Free packs, those with price 0, get an empty limit
    // text.
    return (Cfg.CfgMeiRiMiaoSha?.reward_configuration ?? []).map((row) => ({
      ...flashColumns(row),
      page: 0,
      bought: buyCount[row.seq] ?? 0,
      limitText: row.price === 0 ? '' : Language.MeiRiMiaoSha.LimitTimes,
      look: row.seq + 1,
    }));
  }

  protected bundle(page: number, packs: readonly Pack[]): Bundle | undefined {
    const row = Cfg.CfgMeiRiMiaoSha?.other[0];
    // Taking the free pack leaves the bundle on sale; a single purchase of any pack with a price
    // above 0 ends it.
    if (row === undefined || packs.some(({ price, bought }) => price > 0 && bought > 0)) return undefined;
    const { OrderName, BasePrice, AllPrice } = Language.MeiRiMiaoSha;
    // Both amounts go through the same conversion, so that the hint compares prices in one unit.
    const [base, all] = [row.gift_value, row.all_price].map((price) => RechargeData.UnitStrByGold(price));
    const hint = `${Format(BasePrice, base)}  ${Format(AllPrice, all)}`;
    return { page, price: row.all_price, name: OrderName, hint };
  }
}
