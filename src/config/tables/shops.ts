import type { IdList, Row } from './cells';

export interface ShopRow {
  /** The row's place in the sheet; purchases and their counts go by it. */
  index: number;
  level: number;
  seq: number;
  /** A `shop_label`; 3 is the block shop, 4 the gold exchange. */
  page: number;
  /** A place in `shop_label_1`. */
  page_1: number;
  item_id: number;
  item_num: number;
  exchange_item_id: number;
  exchange_item_num: number;
  /** 0 none, 1 daily, 2 weekly, 3 for good. */
  quota_type: number;
  /** Purchases allowed per quota period, 0 for no limit. */
  param: number;
  show_level: number;
}

export interface ShopLabelRow {
  seq: number;
  /** 0 goods under group titles, 1 goods, 2 the recharge list. */
  shop_type: number;
  name: string;
  mod_key: number | '';
}

export interface ShopLabel1Row {
  seq: number;
  name: string;
}

export interface ShopSkipRow {
  mod_key: number;
  page: IdList;
  name: string;
}

export interface ShopTable {
  shop: ShopRow[];
  shop_label: ShopLabelRow[];
  shop_label_1: ShopLabel1Row[];
  skip: ShopSkipRow[];
}

export interface ShenMiShopRow {
  index: number;
  item_id: number;
  item_num: number;
  exchange_item_id: number;
  exchange_item_num: number;
  /** In tenths of the price; 10 is the full price. */
  discount: number;
  level_min: number;
  level_max: number;
  permanent_buy: number;
}

export interface ShenMiOtherRow {
  shuaxinjuan_id: number;
  shuaxinjuan_num: number;
  shuaxin_item_num: number;
}

export interface ShenMiTable {
  shop: ShenMiShopRow[];
  other: ShenMiOtherRow[];
  level_to_index: Row[];
}

export interface ClothShopRow {
  seq: number;
  /** 0 costumes, 1 mounts, 2 angels. */
  shop_type: number;
  group_id: number;
  item_id: number;
  item_num: number;
  buy_item: number;
  buy_item_num: number;
  /** Factor on the price. */
  discount: number;
  permanent_buy: number;
}

export interface ClothShopTable {
  shop: ClothShopRow[];
}

/** Read by no feature. */
export type RechargeTable = Record<string, Row[]>;

export interface ShopsTables {
  CfgShopData: ShopTable;
  CfgShenMiData: ShenMiTable;
  CfgClothShopData: ClothShopTable;
  CfgRechargeData: RechargeTable;
}
