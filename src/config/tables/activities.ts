/*
 * Describes the configuration tables of timed activities, gift packs and funds as types, so
 * nothing here runs or checks the loaded data. A table is an object of named row lists, and the
 * closing interface maps a `Cfg` key to its table; a value is reached by key, list, row and
 * column. Rows refer to each other through shared column values such as `phase` or `reward_group`,
 * not through object references. Codes and units belong to the row type: the same column name can
 * carry another meaning in the next table.
 */
import type { IdList, ItemAmount } from './cells';

export interface ExclusiveGiftBagGiftConfigurationRow {
  grade_num: number;
  seq: number;
  type: number;
  limit_num: number;
  recharge_down: number;
  recharge_up: number;
  recharge_equal_diamond_num: number;
  value: number;
  reward_item: ItemAmount[];
}

export interface ExclusiveGiftBagOtherRow {
  duration_time: number;
}

export interface ExclusiveGiftBagTable {
  gift_configuration: ExclusiveGiftBagGiftConfigurationRow[];
  other: ExclusiveGiftBagOtherRow[];
}

/**
 * A band includes both of its end ranks: `parameter_1` 4 and `parameter_2` 10 cover seven ranks.
 * The rank alone is not enough, because `parameter_3` sets a value that must be reached as well.
 */
export interface XinFuBiPinGiftConfigureRow {
  version: number;
  type: number;
  start_time: number;
  continuou_times: number;
  rank_type: number;
  seq: number;
  reward_type: number;
  /** First rank of the band. */
  parameter_1: number;
  /** Last rank of the band. */
  parameter_2: number;
  /** The value needed to be listed in the band. */
  parameter_3: number;
  reward_item: ItemAmount[];
}

export interface XinFuBiPinTimestampRow {
  version: number;
  ver_timestamp: number;
}

export interface XinFuBiPinTable {
  gift_configure: XinFuBiPinGiftConfigureRow[];
  timestamp: XinFuBiPinTimestampRow[];
}

/** An entry button of an activity; an empty text stands for "none". */
export interface ActivityEntryRow {
  seq: number;
  text: string;
  sprite: string;
  view_name: string;
  /** A module key, or the name of a group of module keys. */
  red_dot: IdList;
  /**
   * An empty cell is '' and not 0, here and in the other columns typed this way. Test for ''
   * before calculating: '' === 0 is false, and '' + 5 gives the text "5".
   */
  mod_key: number | '';
  /** Any other value than 1 drops the row. */
  is_open: number;
  /** The activity whose status gates the entry. */
  act_type: number | '';
  lower_special_effect_id: number | '';
  /** Seconds between two plays. */
  lower_special_effect_time: number | '';
  over_special_effect_id: number | '';
  over_special_effect_time: number | '';
  is_special_gift: number;
}

export interface ActivityGatherRow {
  mod_key: number;
  act_type: number;
}

export interface ActivitySpriteChangeRow {
  text: string;
  sprite: string;
  over_special_effect_id: number;
  time: string;
}

/**
 * Seven of these lists share `ActivityEntryRow`, so a column changed there changes for all seven;
 * `gather` and `sprite_change` have rows of their own. The keys are used as spelled,
 * `new_sever_carnival` included: a rename here alone leaves the key in the data as it was.
 */
export interface ActivityTable {
  rand: ActivityEntryRow[];
  daily: ActivityEntryRow[];
  new_sever_carnival: ActivityEntryRow[];
  more_activity: ActivityEntryRow[];
  add_recharge_activity: ActivityEntryRow[];
  right_activity: ActivityEntryRow[];
  gather: ActivityGatherRow[];
  sprite_change: ActivitySpriteChangeRow[];
  qd_hd: ActivityEntryRow[];
}

export interface ActivityOpenBaseOnDayCfgRow {
  activity_type: number;
  begin_day: number;
  end_day: number;
}

/**
 * Has the same columns as `ActivityOpenBaseOnDayCfgRow`. TypeScript compares types by structure,
 * so it accepts one for the other and will not report a mix-up of the two lists.
 */
export interface ActivityOpenBeginDayCfgRow {
  activity_type: number;
  begin_day: number;
  end_day: number;
}

export interface ActivityOpenCfgRow {
  activity_type: number;
  open_type: number;
}

export interface ActivityOpenTable {
  base_on_day_cfg: ActivityOpenBaseOnDayCfgRow[];
  begin_day_cfg: ActivityOpenBeginDayCfgRow[];
  open_cfg: ActivityOpenCfgRow[];
}

/**
 * `price_type` is an item here, not a currency code as in `CaveLootGiftConfigurationRow`.
 * `limit_type` differs too: 1 means once-only counting over the whole activity here, but no limit
 * there, so the two rows cannot share one interpretation.
 */
export interface CommodityGuildGiftConfigureRow {
  seq: number;
  start_level: number;
  end_level: number;
  type: number;
  reward_item: ItemAmount;
  /** 1 for the whole activity, 2 daily. */
  limit_type: number;
  limit_convert_count: number;
  /** The item that pays. */
  price_type: number;
  original_price: number;
}

export interface CommodityGuildDiscountRow {
  seq: number;
  proportion: number;
  rate: number;
}

export interface CommodityGuildTable {
  gift_configure: CommodityGuildGiftConfigureRow[];
  discount: CommodityGuildDiscountRow[];
}

/**
 * A `seq` of 5 stands for bit 5, the value 32. Since numbers do not restart with a new phase, the
 * flag can be found without knowing the phase. JavaScript takes shift counts modulo 32, so 1 << 33
 * equals 2: a single plain shift cannot address a `seq` above 31.
 */
export interface FundGiftConfigureRow {
  /** The row's bit in the claim flags, unique over all phases. */
  seq: number;
  phase: number;
  /** The role level or the box level that reaches the row. */
  level: number;
  /**
   * A single item, while `senior_item` is a list, so code that handles both sides of a row must
   * treat them differently.
   */
  ordinary_item: ItemAmount;
  senior_item: ItemAmount[];
}

/**
 * Divide `buy_money` by 1000 to get money units: 6000 is 6 units, 500 is half a unit.
 */
export interface FundPhaseConfigureRow {
  phase: number;
  /** In thousandths of the money unit. */
  buy_money: number;
  show_level: number;
  seg_name: string;
  reward_multiple: number;
}

export interface FundOtherRow {
  phase: number;
  /** 1: an advert doubles the common reward. */
  is_open: number;
}

export interface FundItemRewardRow {
  phase: number;
  sort_seq: number;
  item_reward: ItemAmount;
}

/**
 * Serves both `CfgBoxFundData` and `CfgLevelFundData`. A gift row does not say whether its `level`
 * is a role level or a box level, so code that receives a `FundTable` must know which of the two
 * it holds.
 */
export interface FundTable {
  gift_configure: FundGiftConfigureRow[];
  phase_configure: FundPhaseConfigureRow[];
  other: FundOtherRow[];
  item_reward: FundItemRewardRow[];
}

export interface GuMoChengJiuGiftConfigureRow {
  phase: number;
  reward_seq: number;
  star_num: number;
  reward: ItemAmount;
  higher_reward: ItemAmount[];
}

export interface GuMoChengJiuPhaseConfigureRow {
  phase: number;
  buy_money: number;
}

/**
 * Has no `phase`, unlike `FundItemRewardRow`, so these rows cannot be filtered by phase.
 */
export interface GuMoChengJiuItemRewardRow {
  sort_seq: number;
  item_reward: ItemAmount;
}

export interface GuMoChengJiuTable {
  gift_configure: GuMoChengJiuGiftConfigureRow[];
  phase_configure: GuMoChengJiuPhaseConfigureRow[];
  item_reward: GuMoChengJiuItemRewardRow[];
}

export interface DuoBaoRateRow {
  duobao_type: number;
  eight_grid: number;
  rate: number;
}

/**
 * The row carries a level range, so a lookup by `duobao_type` and `eight_grid` alone may also
 * return rows meant for other levels.
 */
export interface DuoBaoRow {
  duobao_type: number;
  eight_grid: number;
  level_min: number;
  level_max: number;
  index: number;
  /** How often the prize can be won between two refreshes. */
  acquire_num: number;
  rate_grid: number;
  integral: number;
  id_record: number;
  win: ItemAmount[];
}

export interface DuoBaoJifenJiangliRow {
  duobao_type: number;
  level: number;
  integral: number;
  win: ItemAmount[];
}

export interface DuoBaoOtherRow {
  chuji_id: number;
  gaoji_id: number;
  mianfei_refresh: number;
  refresh_time: number;
  reset: number;
}

export interface DuoBaoTable {
  duobao_rate: DuoBaoRateRow[];
  duobao: DuoBaoRow[];
  jifen_jiangli: DuoBaoJifenJiangliRow[];
  other: DuoBaoOtherRow[];
}

/**
 * Fits `LevelBand` by structure, whose rule is that both ends count and an `end_level` of 0 has no
 * upper bound: 30 and 0 hold from level 30 upwards. A plain `level <= end_level` test would reject
 * such a row.
 */
export interface CaveLootRewardRow {
  type: number;
  start_level: number;
  end_level: number;
  task_id: number;
  task_type: number;
  parameter: number;
  describe: string;
  reward_item: ItemAmount[];
}

export interface CaveLootRechargeRow {
  type: number;
  start_level: number;
  end_level: number;
  seq: number;
  diamond: number;
  reward_item: ItemAmount[];
}

/**
 * Read `price` together with `price_type`: 6000 is 6000 diamonds with type 1, but 6 money units
 * with type 3.
 */
export interface CaveLootGiftConfigurationRow {
  type: number;
  start_level: number;
  end_level: number;
  seq: number;
  /** 1 none, 2 daily, 3 for the whole event. */
  limit_type: number;
  limit_convert_count: number;
  /** 0 free, 1 diamonds, 2 gold, 3 money in thousandths. */
  price_type: number;
  price: number;
  discount: number;
  reward_item: ItemAmount;
}

export interface CaveLootLuckDrawBaseConfigurationRow {
  bao_di_times: number;
  reward_group: number;
}

/**
 * `reward_id` is an item with its amount despite the name, so the id itself is
 * `reward_id.item_id`. `reward_group` is the column shared with
 * `CaveLootLuckDrawBaseConfigurationRow`.
 */
export interface CaveLootLuckDrawRewardRow {
  seq: number;
  reward_group: number;
  rate: number;
  reward_id: ItemAmount;
}

export interface CaveLootLuckDrawConfigurationRow {
  item_id: number;
  first_consume_item_num: number;
  ten_consume_item_num: number;
  can_cumulative_bao_di: number;
  bao_di_times: number;
  discount_show: number;
}

export interface CaveLootFloorRewardRow {
  seq: number;
  rate: number;
  reward_id: ItemAmount;
}

export interface CaveLootRareItemShowRow {
  seq: number;
  reward_id: ItemAmount;
}

/**
 * A `rate` of 125 reads as 1.25 percent, so divide by 100 for a percentage and by 10000 for a
 * probability.
 */
export interface CaveLootRateShowRow {
  start_level: number;
  end_level: number;
  seq: number;
  name_id: number;
  /** In hundredths of a percent. */
  rate: number;
  reward_id: ItemAmount;
}

export interface CaveLootTable {
  reward: CaveLootRewardRow[];
  recharge: CaveLootRechargeRow[];
  gift_configuration: CaveLootGiftConfigurationRow[];
  luck_draw_base_configuration: CaveLootLuckDrawBaseConfigurationRow[];
  luck_draw_reward: CaveLootLuckDrawRewardRow[];
  luck_draw_configuration: CaveLootLuckDrawConfigurationRow[];
  floor_reward: CaveLootFloorRewardRow[];
  rare_item_show: CaveLootRareItemShowRow[];
  rate_show: CaveLootRateShowRow[];
}

/**
 * `diamond` holds money, not diamonds: 30000 is a recharge of 30 units. Compare it with a sum in
 * the same thousandths.
 */
export interface WeekendRechargeGiftConfigureRow {
  seq: number;
  start_level: number;
  end_level: number;
  /** Recharge that reaches the tier, in thousandths of the money unit. */
  diamond: number;
  reward_item: ItemAmount[];
}

export interface WeekendRechargeTable {
  gift_configure: WeekendRechargeGiftConfigureRow[];
}

export interface ActivitiesTables {
  CfgExclusiveGiftBagData: ExclusiveGiftBagTable;
  CfgXinFuBiPinData: XinFuBiPinTable;
  CfgActivityData: ActivityTable;
  CfgActivityOpenData: ActivityOpenTable;
  CfgBoxFundData: FundTable;
  CfgCommodityGuildData: CommodityGuildTable;
  CfgLevelFundData: FundTable;
  CfgGuMoChengJiuData: GuMoChengJiuTable;
  CfgDuoBaoData: DuoBaoTable;
  CfgCaveLootData: CaveLootTable;
  CfgWeekendRechargeData: WeekendRechargeTable;
}
