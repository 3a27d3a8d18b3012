import { Cfg } from '#config/tables/index';
import type { ShopRow } from '#config/tables/shops';

const blockPage = 3;
const goodsPerRow = 3;

/** A line of the shop: a group's title, the space between two groups, or some goods. */
export type ShopLine = { title: string } | { goods: ShopRow[] } | 'space';

/** The goods under the titles of their groups, in rows. */
export function GetShopShowList(): ShopLine[] {
  const lines: ShopLine[] = [];
  let group: number | undefined;
  let goods: ShopRow[] = [];
  for (const row of Cfg.CfgShopData?.shop ?? []) {
    if (row.page !== blockPage) continue;
    const isNewGroup = row.page_1 !== group;
    if (isNewGroup) {
      if (group !== undefined) lines.push('space');
      group = row.page_1;
      const label = Cfg.CfgShopData?.shop_label_1.find(({ seq }) => seq === group);
      lines.push({ title: label?.name ?? '' });
    }
    if (isNewGroup || goods.length === goodsPerRow) {
      goods = [];
      lines.push({ goods });
    }
    goods.push(row);
  }
  return lines;
}
