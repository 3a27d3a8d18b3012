/*
 * Types the tables of three collecting systems: orbs, artifacts and star maps. Progress is stored
 * as one row per level or step, so a lookup usually needs an id and a level together. Whether a
 * row holds a total or a single step depends on the column, which decides whether rows may be
 * added up. Links between entries are `IdList` cells that have to be split before use.
 */
import type { AttrAmount, IdList, ItemAmount } from './cells';

export interface OrbMapCfgRow {
  orb_map: number;
  condition_id: number;
  name: string;
  resources: number;
}

export interface OrbMapUnlockRow {
  orb_map: number;
  condition: number;
  param: number;
}

export interface OrbItemGroupRow {
  orb_map: number;
  wabao_type: number;
  item_id: number;
  rate: number;
}

export interface OrbAttNumRow {
  color: number;
  att_min: number;
  att_max: number;
  num: number;
}

export interface OrbUpgradeRow {
  item_seq: number;
  item_level: number;
  item_type: number;
  item_att_num: number;
  up_item: ItemAmount[];
  item_name: string;
  item_icon: number;
  item_color: number;
}

/**
 * `condition` says what is asked and `param` how it is qualified, so neither is usable without the
 * other; `OrbMapUnlockRow` has the same pair.
 */
export interface OrbAdvanceRow {
  item_seq: number;
  advance: number;
  advance_need: number;
  item_att_num: number;
  condition: number;
  param: number;
  item_type: number;
}

export interface OrbGatherRow {
  level: number;
  /** Open slots of the first showcase row; the others follow. */
  num_1: number;
  /**
   * Open slots of the second showcase row. The four counts are separate: 5, 3, 0 and 0 make eight
   * open slots in two rows.
   */
  num_2: number;
  num_3: number;
  num_4: number;
  up_time_minute: number;
  price: number;
  up_num: number;
  reward: ItemAmount[];
}

/**
 * An `orb_map` of 0 is a real page, so a truthiness test would wrongly skip it.
 * `handbook_treasure` may be a plain number when it names one entry; convert it to text before
 * splitting at "|".
 */
export interface OrbPictureRow {
  /** 0: the collectibles' page. */
  orb_map: number;
  handbook_type: number;
  handbook_name: string;
  handbook_treasure: IdList;
  jihuo_att: AttrAmount[];
}

export interface OrbOtherRow {
  tili_item: number;
  shuaxin_item: number;
  up_time_item: number;
  box_up_item: number;
  up_item_id: number;
  max_level: number;
  max_advance: number;
}

/**
 * A `param_0` of 0 is a valid kind of find, not an empty cell. Values 0 to 4 must be told apart
 * from items before the number is looked up as an item.
 */
export interface OrbTaskRow {
  seq: number;
  color: number;
  /** A kind of find (0 to 4) or an item. */
  param_0: number;
  param_1: number;
  task_item: ItemAmount[];
}

export interface OrbCollectibleHandbookRow {
  handbook_type: number;
  level: number;
  up_item_id: number;
  up_item_num: number;
  up_att: AttrAmount[];
}

export interface OrbAttTxtRow {
  att_type: number;
  att_txt: string;
}

export interface OrbTable {
  map_cfg: OrbMapCfgRow[];
  map_unlock: OrbMapUnlockRow[];
  item_group: OrbItemGroupRow[];
  att_num: OrbAttNumRow[];
  upgrade: OrbUpgradeRow[];
  advance: OrbAdvanceRow[];
  gather: OrbGatherRow[];
  picture: OrbPictureRow[];
  other: OrbOtherRow[];
  task: OrbTaskRow[];
  collectible_handbook: OrbCollectibleHandbookRow[];
  att_txt: OrbAttTxtRow[];
}

/**
 * `exp` is the cost of one step, not a running total. Going from level 3 to 5 adds the rows of
 * levels 4 and 5: with 20 and 30 that takes 50 shards.
 */
export interface ShenQiTypeRow {
  id: number;
  name: string;
  level: number;
  quality: number;
  /** Shards needed for the step to this level. */
  exp: number;
  dec: string;
  icon: number;
  skill_id: number;
  skill_level: number;
  att_type: number;
  parm1: number;
  parm2: number;
}

export interface ShenQiOtherRow {
  shenqi_energy_id: number;
  shenqi_chip: number;
  lottery_cost: number;
  free_raffle: number;
  level_num: number;
}

/**
 * `type` decides how to read `pram`: 12 is artifact 12 with type 1, but twelve shards with type 3.
 * Check the type before using it as an id.
 */
export interface ShenQiTurntableRow {
  cell: number;
  /** 1 an artifact, 2 a double draw, 3 universal shards. */
  type: number;
  /** The artifact, or the number of shards. */
  pram: number;
  color: number;
  icon: number;
  shenqi_energy: number;
}

export interface ShenQiActivationAttRow {
  type: number;
  jihuo_att: AttrAmount[];
  up_att: AttrAmount[];
  level_interval: number;
}

export interface ShenQiTable {
  shenqi_type: ShenQiTypeRow[];
  other: ShenQiOtherRow[];
  turntable: ShenQiTurntableRow[];
  activation_att: ShenQiActivationAttRow[];
}

export interface StarMapOtherRow {
  reset: ItemAmount[];
  reset_back: number;
  reset_big: ItemAmount[];
  reset_back_big: number;
  superstar_id: number;
  new_consume: string;
}

/**
 * Use the row of the current level alone. If level 2 gives 20 and level 3 gives 30, a point at
 * level 3 gives 30, not 50.
 */
export interface StarMapRoleStarRow {
  type: number;
  grade: number;
  star_id: number;
  star_name: string;
  star_level: number;
  cost_item: ItemAmount[];
  up_item: ItemAmount[];
  /** The point's whole bonus at this level. */
  jihuo_att: AttrAmount[];
}

export interface StarMapNewSuperstarRow {
  route: number;
  star_id: number;
  star_name: string;
  star_txt: string;
  star_skill_icon: number;
  icon_size: number;
  jihuo_att: AttrAmount[];
  cost_item: ItemAmount[];
}

/**
 * The order inside `adjoin` carries meaning, so sorting the ids would mix the line's next points
 * with its side branches.
 */
export interface StarMapSuperstarConditionRow {
  star_id: number;
  /** The line's next points first, then the side branches. */
  adjoin: IdList;
}

/**
 * A point is identified by `type`, `grade` and `star_id` together. There is no `star_level`, so
 * the neighbours are the same at each level of the point.
 */
export interface StarMapRoleStarConditionRow {
  type: number;
  grade: number;
  star_id: number;
  /** The neighbouring points. */
  adjoin: IdList;
}

export interface StarMapSuperstarRow {
  star_id: number;
  star_level: number;
  star_name: string;
  jihuo_att: AttrAmount[];
  cost_item: ItemAmount[];
  icon_size: number;
}

export interface StarMapLevelRow {
  star_level: number;
  icon: string;
}

export interface StarMapTable {
  other: StarMapOtherRow[];
  role_star: StarMapRoleStarRow[];
  new_superstar: StarMapNewSuperstarRow[];
  superstar_condition: StarMapSuperstarConditionRow[];
  role_star_condition: StarMapRoleStarConditionRow[];
  superstar: StarMapSuperstarRow[];
  level: StarMapLevelRow[];
}

export interface CollectionsTables {
  CfgOrbData: OrbTable;
  CfgShenQiData: ShenQiTable;
  CfgStarMapData: StarMapTable;
}
