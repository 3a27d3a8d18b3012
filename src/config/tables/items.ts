import type { AttrAmount, IdList, ItemAmount } from './cells';

/** What every item table has; the quality is `color`, in the title items `quality`. */
export interface ItemRow {
  id: number;
  name: string;
  color?: number;
  quality?: number;
  item_type: number;
  sellprice: number;
  pile_limit: number;
  isdroprecord: number;
  invalid_time: number;
  description: string;
  icon_id: number | string;
  get_way: IdList;
  show_type?: number;
  is_virtual?: number;
  param?: number | string;
  item_level?: number;
  use_msg?: string;
  show_red?: number;
  mod_key?: number | string;
  get_the_source?: string;
  use?: number;
  special_effects?: number | string;
}

export type ItemTable<R extends ItemRow = ItemRow> = Record<string, R>;

export interface EquipItemRow extends ItemRow {
  /** The equipment slot, `EQUIP_TYPE`. */
  part: number;
}

export interface GiftItemRow extends ItemRow {
  gift_type: number;
  item_num: number;
  rand_num: number;
  is_congratulations: number;
  is_tip_use: number;
  gift: ItemAmount[];
}

export interface GemItemRow extends ItemRow {
  up: number;
  ts_gem: number;
  gem_level: number;
  ori_id: number;
}

export interface HarnessItemRow extends ItemRow {
  harness_type: number;
  harness_own_att_num: number;
  harness_att_num_max: number;
  sell_item_id: number;
  sell_item_num: number;
  att: AttrAmount[];
}

export interface TitleItemRow extends ItemRow {
  quality: number;
  show_icon_txt: string;
  title_att: AttrAmount[];
}

export interface ScrollItemRow extends ItemRow {
  type: number;
  sell_item_id: number;
  sell_item_num: number;
}

export interface BlockItemRow extends ItemRow {
  block_range: number | string;
  shape: number;
}

export interface BlockModelItemRow extends ItemRow {
  block_color_min: number;
  model: number;
}

export interface DebrisItemRow extends ItemRow {
  param_0: number;
  param_1: number;
}

export interface LingShiItemRow extends ItemRow {
  reward_tran: ItemAmount[];
}

export interface ItemsTables {
  CfgOtherData: ItemTable;
  CfgEquipData: ItemTable<EquipItemRow>;
  CfgEquipShiLianData: ItemTable;
  CfgEquipAngleData: ItemTable;
  CfgWaBaoData: ItemTable;
  CfgPetItemData: ItemTable;
  CfgGemData: ItemTable<GemItemRow>;
  CfgGemDrawData: ItemTable;
  CfgDebrisData: ItemTable<DebrisItemRow>;
  CfgTitleItemData: ItemTable<TitleItemRow>;
  CfgGiftData: ItemTable<GiftItemRow>;
  CfgInscriptionItemData: ItemTable;
  CfgHarnessData: ItemTable<HarnessItemRow>;
  CfgScrollItemData: ItemTable<ScrollItemRow>;
  CfgBlockModelItemData: ItemTable<BlockModelItemRow>;
  CfgBlockItemData: ItemTable<BlockItemRow>;
  CfgLingShiItemData: ItemTable<LingShiItemRow>;
}
