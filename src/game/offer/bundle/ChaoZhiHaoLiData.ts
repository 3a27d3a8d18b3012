import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { Format } from '#framework/helpers/Format';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { RechargeData } from '#game/orders/RechargeData';
import type { PB_SCRaChaoZhiHaoLi } from '#proto';
import { isSoldOut, type Pack, type PackRow } from '../pack/Pack';
import { type Bundle, BundleData } from './BundleData';
import { flashColumns } from './flashColumns';

/** The value gifts: three pages of packs, each sold together while nothing of it is sold out. */
export class ChaoZhiHaoLiData extends BundleData<PB_SCRaChaoZhiHaoLi> {
  readonly type = ACTIVITY_TYPE.ChaoZhiHaoLi;

  protected packs({ buyCount }: PB_SCRaChaoZhiHaoLi): PackRow[] {
    const { BasePrice, Discount } = Language.ChaoZhiHaoLi;
    return (Cfg.CfgChaoZhiHaoLi?.reward_configuration ?? []).map((row) => ({
      ...flashColumns(row),
      page: row.type,
      bought: buyCount[row.seq] ?? 0,
      value: Format(BasePrice, RechargeData.UnitStrByGold(row.gift_value)),
      discount: row.gift_value > 0 ? Format(Discount, tenths(row.price / row.gift_value)) : '',
      look: 2 + (row.seq % 3),
    }));
  }

  protected bundle(page: number, packs: readonly Pack[]): Bundle | undefined {
    const row = Cfg.CfgChaoZhiHaoLi?.other.find(({ type }) => type === page);
    if (row === undefined || packs.some(isSoldOut)) return undefined;
    const { Discount, OrderName } = Language.ChaoZhiHaoLi;
    return { page, price: row.all_price, name: OrderName[page] ?? '', hint: Format(Discount, row.discount) };
  }
}

/** A part of the full price as discounts are told: in tenths, with one decimal at most. */
const tenths = (part: number): number => Math.round(part * 100) / 10;
