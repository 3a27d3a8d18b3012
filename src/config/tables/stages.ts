import type { AttrAmount, ItemAmount } from './cells';

export interface MaoXianClearanceRow {
  stage: number;
  level: number;
  name: string;
  monster_group: number;
  /** Recommended power. */
  score: number;
  res_id: number;
  /** Boxes per day while this is the level to fight next. */
  now_box: number;
  /** Boxes per day of the next tier, 0 in the last one. */
  next_show: number;
  quick_num: number;
  /** Diamond prices of the day's quick collections, joined by "|". */
  quick_expend: string;
  win: ItemAmount[];
}

export interface MaoXianJieduanRewardRow {
  chapter: string;
  name: string;
  /** The level that must be cleared. */
  clearance_condition: number;
  win: ItemAmount[];
}

export interface MaoXianOtherRow {
  /** In hours. */
  max_time: number;
  start_level: number;
}

export interface MaoXianTable {
  clearance: MaoXianClearanceRow[];
  jieduan_reward: MaoXianJieduanRewardRow[];
  other: MaoXianOtherRow[];
}

export interface KnightsRewardRow {
  level: number;
  name: string;
  reward: ItemAmount[];
  att: AttrAmount[];
}

export interface KnightsBookRow {
  seq: number;
  level: number;
  condition: number;
  param: number;
  desc: string;
}

export interface KnightsTable {
  knights_reward: KnightsRewardRow[];
  knights_book: KnightsBookRow[];
}

export interface LingZhuClearanceRow {
  seq: number;
  front_seq: number;
  stage: number;
  level: number;
  unlock_level: number;
  name: string;
  monster_group: number;
  score: number;
  saodang_item_id: number;
  /** Diamonds for the day's first sweep; the others follow. */
  saodang_price_0: number;
  saodang_price_1: number;
  saodang_price_2: number;
  saodang_price_3: number;
  saodang_price_4: number;
  win: ItemAmount[];
  saodang: ItemAmount[];
}

export interface LingZhuOtherRow {
  saodang_max: number;
}

export interface LingZhuTable {
  clearance: LingZhuClearanceRow[];
  other: LingZhuOtherRow[];
}

export interface ShiLianPagodaClearanceRow {
  level: number;
  monster_group: number;
  score: number;
  res_id: number;
  random_group: number;
  win: ItemAmount[];
}

export interface ShiLianPagodaOtherRow {
  shilian_coin_id: number;
  bag_max: number;
}

export interface ShiLianPagodaPaihangRewardRow {
  seq: number;
  paihang_1: number;
  paihang_2: number;
  paihang_reward: ItemAmount[];
}

export interface ShiLianPagodaOpenRow {
  seq: number;
  open_item_id: number;
  open_item_num: number;
}

export interface ShiLianPagodaTable {
  clearance: ShiLianPagodaClearanceRow[];
  other: ShiLianPagodaOtherRow[];
  paihang_reward: ShiLianPagodaPaihangRewardRow[];
  open: ShiLianPagodaOpenRow[];
}

export interface ShiLianGuMoLayerRow {
  layer: number;
  layer_level: number;
  /** Counted over all layers; `layer_level` within its layer. */
  level: number;
  monster_group: number;
  day: ItemAmount[];
  win: ItemAmount[];
  score: number;
  /** The `seq` of the level's three conditions. */
  stars: number;
  res_id: number;
  icon_id: number;
}

export interface ShiLianGuMoStarsRow {
  seq: number;
  order_num: number;
  type: number;
  txt: string;
}

export interface ShiLianGuMoStarsRewardRow {
  layer: number;
  stars_num: number;
  stars_reward: ItemAmount[];
}

export interface ShiLianGuMoTable {
  layer: ShiLianGuMoLayerRow[];
  stars: ShiLianGuMoStarsRow[];
  stars_reward: ShiLianGuMoStarsRewardRow[];
}

export interface InscriptionTowerClearanceRow {
  level: number;
  monster_group: number;
  score: number;
  res_id: number;
  win: ItemAmount[];
}

export interface InscriptionTowerDayRewardRow {
  seq: number;
  level_clear: number;
  reward: ItemAmount[];
  reward_chap: ItemAmount[];
}

export interface InscriptionTowerTurntableRow {
  cur_round: number;
  cur_index: number;
  win: ItemAmount[];
}

export interface InscriptionTowerRateRow {
  eight_grid: number;
  cur_prize: number;
  rate: number;
}

export interface InscriptionTowerPriceRow {
  cost: ItemAmount[];
  price1: ItemAmount[];
  price2: ItemAmount[];
  price3: ItemAmount[];
}

export interface InscriptionTowerBoxRow {
  type: number;
  sort: number;
  rate: number;
  win: ItemAmount[];
}

export interface InscriptionTowerTable {
  clearance: InscriptionTowerClearanceRow[];
  day_reward: InscriptionTowerDayRewardRow[];
  turntable: InscriptionTowerTurntableRow[];
  rate: InscriptionTowerRateRow[];
  price: InscriptionTowerPriceRow[];
  box: InscriptionTowerBoxRow[];
}

export interface KnightCardRow {
  buy_money: number;
  time: number;
  first_buy_reward_item: ItemAmount[];
}

export interface KnightZhengRow {
  level_min: number;
  level_max: number;
  seq: number;
  /** 1 a recharge, 2 minutes online. */
  task_type: number;
  parameter: number;
  guanggao_item: ItemAmount;
}

export interface KnightCardTable {
  knight_card: KnightCardRow[];
  knight_zheng: KnightZhengRow[];
}

export interface MonsterGroupRow {
  monster_group_id: number;
  name: string;
  /** The monster that lookups by group answer. */
  monster_id_0: number;
  /** Empty where the group has no further monster. */
  monster_id_1: number | '';
  monster_id_2: number | '';
}

export type MonsterGroupTable = Record<string, MonsterGroupRow>;

export interface MonsterRow {
  monster_id: number;
  monster_level: number;
  icon_id: number;
  name: string;
  res_id: number;
  speed: number;
  hp: number;
  attack: number;
  defense: number;
  xixue: number;
  fanji: number;
  lianji: number;
  shanbi: number;
  baoji: number;
  jiyun: number;
  de_xixue: number;
  de_fanji: number;
  de_lianji: number;
  de_shanbi: number;
  de_baoji: number;
  de_jiyun: number;
}

export type MonsterTable = Record<string, MonsterRow>;

export interface StagesTables {
  CfgMaoXianData: MaoXianTable;
  CfgKnightsData: KnightsTable;
  CfgLingZhuData: LingZhuTable;
  CfgShiLianPagodaData: ShiLianPagodaTable;
  CfgShiLianGuMoData: ShiLianGuMoTable;
  CfgInscriptionTowerData: InscriptionTowerTable;
  CfgKnightCardData: KnightCardTable;
  CfgMonsterGroupData: MonsterGroupTable;
  CfgMonsterData: MonsterTable;
}
