/*
 * Item ids by table:
 *  1001-13118 equipment (level band * 1000 + slot * 10 + quality), 19000-19012 special equipment
 *  20101-20910 digging finds, 30001-30032 trial spoils, 31001-31330 holy attire (slot * 100 + level)
 *  40000-43399, 68000, 70107, 81000-82020 currencies and materials, in it:
 *    40081-40086 mounts, 40110-40133 pet skill books, 40140-40179 pet gems, 40201-40213 special pet gems,
 *    40226-40238 pet skins, 40300-40371 costume pieces, 40400-40411 mount skins, 40430-40441 angel skins,
 *    40500-40505 core chips, 40900-40903 enchant materials
 *  41101-41120 harness, 43400-43441 scrolls, 55000-55005 mount fragments, 56000-56005 pets
 *  57000-57113 gems, 58000-58024 gem drawings, 59000-59026 titles, 60001-62014 gifts
 *  68001-68067 blocks, 69000-69026 block models, 70000-70098 inscriptions, 80001-80020 spirits
 */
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
  /** The words of the window that uses it up: "title|FastUseDataType|what it adds up to|button". */
  use?: string;
  special_effects?: number | string;
}

export type ItemTable<R extends ItemRow = ItemRow> = Record<string, R>;

export interface EquipItemRow extends ItemRow {
  quality: number;
  /** The equipment slot, `EQUIP_TYPE`. */
  part: number;
  item_level: number;
  /** Shown with its highest stats wherever it is offered. */
  is_special: number;
  /** Role experience that a sale gives beside the gold of `sellprice`. */
  sell_exp: number;
  /** What the piece gives instead when it is decomposed. */
  decompose: ItemAmount[];
  hp_min: number;
  hp_max: number;
  att_min: number;
  att_max: number;
  def_min: number;
  def_max: number;
  speed_min: number;
  speed_max: number;
  /** Groups of the box table's `color_att` for the two extra attributes; 0 for none. */
  frist_att: number;
  second_att: number;
}

export interface TrialEquipItemRow extends ItemRow {
  /** What one piece adds; the count held is its level. */
  stage_att: AttrAmount[];
}

export interface AngelEquipItemRow extends ItemRow {
  level: number;
  stage_att: AttrAmount[];
  /** The next piece, 0 for the last one. */
  up: number;
  up_item_id_0: number;
  up_item_num_0: number;
  up_item_id_1: number;
  up_item_num_1: number;
}

export interface WaBaoItemRow extends ItemRow {
  /** 0 to 3: the showcase row that takes it; 4: a collectible. */
  wabao_type: number;
  sfb_price: number;
}

/** One entry of a gift; `rate` weighs the entries that are drawn. */
export interface GiftEntry extends ItemAmount {
  rate: number;
}

export interface GiftItemRow extends ItemRow {
  /** 1 gives every entry, 2 draws `rand_num` of them, 3 lets the player choose one. */
  gift_type: number;
  item_num: number;
  rand_num: number;
  is_congratulations: number;
  /** 1: used at once when it arrives. */
  is_tip_use: number;
  gift: GiftEntry[];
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
  block_range: IdList;
  shape: number;
}

export interface BlockModelItemRow extends ItemRow {
  block_color_min: number;
  /** Given per block placed on the model. */
  model: AttrAmount[];
  /** Given once the model is full. */
  model_after: AttrAmount[];
}

export interface DebrisItemRow extends ItemRow {
  /** How many fragments make one `param_1`. */
  param_0: number;
  param_1: number;
}

export interface LingShiItemRow extends ItemRow {
  reward_tran: ItemAmount[];
}

export interface ItemsTables {
  CfgOtherData: ItemTable;
  CfgEquipData: ItemTable<EquipItemRow>;
  CfgEquipShiLianData: ItemTable<TrialEquipItemRow>;
  CfgEquipAngleData: ItemTable<AngelEquipItemRow>;
  CfgWaBaoData: ItemTable<WaBaoItemRow>;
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
