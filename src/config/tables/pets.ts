import type { AttrAmount, ItemAmount } from './cells';

export interface PetRow {
  pet_id: number;
  pet_type: number;
  pet_res: number;
  pet_name: string;
  pet_icon: number;
  pet_color: number;
  skill_grid_max: number;
  pet_att: AttrAmount[];
  desc: string;
}

export interface PetUpRow {
  /** The level table, `pet_type` of the pet's row. */
  pet_type: number;
  pet_level: number;
  up_exp: number;
  up_att: AttrAmount[];
  /** What a release returns. */
  abandon: ItemAmount[];
}

export interface PetTsGemRow {
  ts_gem_level: number;
  to_item_id: number;
  up_att: AttrAmount[];
  gem_num: number;
  up_att_num: number;
}

export interface PetOtherRow {
  pet_position: number;
  pet_position2: number;
  pet_exp_item_0: number;
  pet_exp_item_1: number;
  pet_exp_item_2: number;
  pet_exp_0: number;
  pet_exp_1: number;
  pet_exp_2: number;
  pet_level_max: number;
  pet_evo_level: number;
  pet_evo_level_up: number;
  lock_1: number;
  lock_2: number;
  use_item_id: number;
  lock_skill_num: number;
  /** The costs of the two paid pet boxes. */
  price1: ItemAmount[];
  price2: ItemAmount[];
  ts_gem_id: number;
}

export interface PetTreasureRow {
  /** The box: 0 free, 1 and 2 for diamonds. */
  type: number;
  level_min: number;
  level_max: number;
  sort: number;
  rate: number;
  win: ItemAmount[];
}

export interface PetGemRow {
  gem_id: number;
  gem_type: number;
  level: number;
  up_att: AttrAmount[];
  /** Gems of the level below that make one. */
  gem_num: number;
}

export interface PetAddMinMaxRow {
  add_type: number;
  /** The lowest and the highest value (`type` and `add`) of the first quality band. */
  range_a: AttrAmount[];
  range_b: AttrAmount[];
  range_c: AttrAmount[];
  range_d: AttrAmount[];
  range_e: AttrAmount[];
}

export interface PetAdvanceRow {
  pet_id: number;
  order: number;
  up_att: AttrAmount[];
  need_myself_num: number;
  up_order_item_id: number;
  /** The cost of the next order. */
  item_id_num: number;
}

export interface PetSkillRow {
  skill_id: number;
  skill_name: string;
  skill_page: number;
  skill_item_id: number;
  skill_color: number;
  skill_icon: number;
  att: AttrAmount[];
}

export interface PetKaigeziRateRow {
  seq: number;
  open: ItemAmount[];
}

export interface PetGemUseRow {
  lock_num: number;
  use_item_id: number;
  use_item_num: number;
}

export interface PetEvoRow {
  pet_type: number;
  pet_type_after: number;
  evo_item_id: number;
  item_id_num: number;
  pet_res_before: number;
  pet_res_after: number;
}

export interface PetTable {
  pet: PetRow[];
  pet_up: PetUpRow[];
  pet_ts_gem: PetTsGemRow[];
  other: PetOtherRow[];
  pet_treasure: PetTreasureRow[];
  pet_gem: PetGemRow[];
  add_min_max: PetAddMinMaxRow[];
  pet_advance: PetAdvanceRow[];
  pet_skill: PetSkillRow[];
  kaigezi_rate: PetKaigeziRateRow[];
  pet_gem_use: PetGemUseRow[];
  pet_evo: PetEvoRow[];
}

/** A kind of relic. */
export interface PetWeaponAttr {
  type: number;
  add: number;
  /** The value after the next level. */
  change: number;
}

export interface PetWeaponRow {
  seq: number;
  name: string;
  quality: number;
  pet_weapon_item: number;
  pet_weapon_type: number;
  pet_weapon_pet_id: number;
  levels_1_pet_weapon_exp: number;
  pet_att: PetWeaponAttr[];
}

export interface PetWeaponLevelRow {
  quality: number;
  levels: number;
  exps: number;
  need_steps: number;
}

/** What a grade brings: an attribute when `skill_type` names one, else a passive skill. */
export interface PetWeaponStageRow {
  seq: number;
  steps: number;
  skill_type: number;
  skill_id_type: number;
}

export interface PetWeaponTable {
  pet_weapon_cfg: PetWeaponRow[];
  pet_weapon_level: PetWeaponLevelRow[];
  pet_weapon_attribute: { seq: number; levels: number; up_att: AttrAmount[] }[];
  pet_weapon_stage: PetWeaponStageRow[];
}

export interface PetsTables {
  CfgPetData: PetTable;
}
