import { Cfg } from '#config/tables/index';
import type { ShopRow } from '#config/tables/shops';
import { doneLast } from '#framework/helpers/doneLast';
import { ShopData } from '../shop/ShopData';

/** The page of the shop's table whose rows are exchanges. */
const exchangePage = 4;

/** Goods that are had for collected fragments; the shop keeps their counts. */
export const ExchangeGoldData = {
  GetItemList(): ShopRow[] {
    const rows = (Cfg.CfgShopData?.shop ?? []).filter(({ page }) => page === exchangePage);
    const isUsedUp = (row: ShopRow) => row.quota_type !== 0 && ExchangeGoldData.GetLeft(row) === 0;
    return doneLast(
      rows.sort((a, b) => a.seq - b.seq),
      isUsedUp,
    );
  },

  /** How often it can still be had. */
  GetLeft: ({ index, param }: ShopRow): number => Math.max(0, param - ShopData.Inst().GetBuyCount(index)),
};
