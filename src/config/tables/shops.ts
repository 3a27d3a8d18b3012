import type { Row } from './cells';

export interface ShopTable {
  shop: Row[];
  shop_label: Row[];
  shop_label_1: Row[];
  skip: Row[];
}

export interface ShenMiTable {
  shop: Row[];
  other: Row[];
  level_to_index: Row[];
}

export interface ClothShopTable {
  shop: Row[];
}

/** Read by no feature. */
export type RechargeTable = Record<string, Row[]>;

export interface ShopsTables {
  CfgShopData: ShopTable;
  CfgShenMiData: ShenMiTable;
  CfgClothShopData: ClothShopTable;
  CfgRechargeData: RechargeTable;
}
