import { Cfg } from '#config/tables/index';
import type { ShopLabelRow, ShopRow } from '#config/tables/shops';
import { RechargeData, type RechargeListInfo } from '#game/orders/RechargeData';
import { RoleData } from '#game/role/RoleData';
import { FunOpen } from '#game/unlocks/FunOpen';
import { skip_audit_spid } from '#game/unlocks/reviewMode';
import { GAME_PLANT } from '#launch/GAME_PLANT';
import { PackageData } from '#launch/PackageData';
import { PreloadToolFuncs } from '#launch/PreloadToolFuncs';

export const goodsPerRow = 3;

/** How a page of the shop is laid out. */
export enum ShopType {
  Titled = 0,
  Plain = 1,
  Recharge = 2,
}

const rechargePage = 3;

/** What a cell of the shop sells. */
export type ShopGoods = ShopRow | RechargeListInfo;

/** A line of a page: a group's title, or some goods. */
export type ShopLine = string | ShopGoods[];

/** Cuts goods into the rows that a list shows. */
export function inRows<T>(goods: readonly T[]): T[][] {
  const rows: T[][] = [];
  for (let at = 0; at < goods.length; at += goodsPerRow) rows.push(goods.slice(at, at + goodsPerRow));
  return rows;
}

/** The goods by their groups, the groups in ascending order. */
export function grouped<T>(goods: readonly T[], groupOf: (row: T) => number): [group: number, goods: T[]][] {
  const groups = new Map<number, T[]>();
  for (const row of goods) {
    const group = groups.get(groupOf(row));
    if (group === undefined) groups.set(groupOf(row), [row]);
    else group.push(row);
  }
  return [...groups].sort(([a], [b]) => a - b);
}

/** Some channels keep topping up under review, on the devices that are listed for them. */
function keepsRecharge(): boolean {
  if (!GAME_PLANT.KUAISHOU && !GAME_PLANT.QQ) return false;
  const platform = PreloadToolFuncs.wx?.getSystemInfoSync().platform;
  const listed = skip_audit_spid[PackageData.Inst().getPackage_spid()] ?? [];
  return platform !== undefined && listed.includes(platform);
}

/** The title and the tabs of the shop that a module key names; none for other keys. */
export function shopTabs(modKey: number): { name: string; tab_data: ShopLabelRow[] } | undefined {
  const row = Cfg.CfgShopData?.skip.find(({ mod_key }) => mod_key === modKey);
  if (row === undefined) return undefined;
  const pages = String(row.page).split('|').map(Number);
  const tab_data = pages
    .filter((page) => FunOpen.Inst().checkAudit(modKey, page) || (page === rechargePage && keepsRecharge()))
    .flatMap((page) => Cfg.CfgShopData?.shop_label.find(({ seq }) => seq === page) ?? []);
  return { name: row.name, tab_data };
}

/** What the role's level lets it see of a page. */
function goodsLines(page: number, isTitled: boolean): ShopLine[] {
  const level = RoleData.Inst().GetRoleLevel();
  const rows = (Cfg.CfgShopData?.shop ?? []).filter((row) => row.page === page && row.level <= level);
  return grouped(rows, ({ page_1 }) => page_1).flatMap(([group, goods]): ShopLine[] => {
    const title = Cfg.CfgShopData?.shop_label_1[group]?.name ?? '';
    return isTitled ? [title, ...inRows(goods)] : inRows(goods);
  });
}

export function shopLines({ seq, shop_type }: ShopLabelRow): ShopLine[] {
  if (shop_type === ShopType.Recharge) return inRows(RechargeData.Inst().GetChargeInfoList());
  return goodsLines(seq, shop_type === ShopType.Titled);
}
