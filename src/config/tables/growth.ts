import type { Row } from './cells';

export interface AngelTable {
  angel_cfg: Row[];
  angel_res: Row[];
  angel_up: Row[];
  angel_res_up: Row[];
}

export interface MountTable {
  mount_cfg: Row[];
  mount_jihuo: Row[];
  mount_res: Row[];
  hecheng: Row[];
  harness_gem_use: Row[];
  other: Row[];
  harness_add: Row[];
  mount_res_up: Row[];
  harness_buy: Row[];
}

export interface OrbTable {
  map_cfg: Row[];
  map_unlock: Row[];
  item_group: Row[];
  att_num: Row[];
  upgrade: Row[];
  advance: Row[];
  gather: Row[];
  picture: Row[];
  other: Row[];
  task: Row[];
  collectible_handbook: Row[];
  att_txt: Row[];
}

export interface ShenQiTable {
  shenqi_type: Row[];
  other: Row[];
  turntable: Row[];
  activation_att: Row[];
}

export interface BlockTable {
  block_model: Row[];
  model_level: Row[];
  block_shape: Row[];
  block_up: Row[];
  other: Row[];
}

export interface LingShiTable {
  lingshi: Row[];
  lingshi_up: Row[];
  lingshi_skill: Row[];
  other: Row[];
  lingshi_star_up: Row[];
  rate_show: Row[];
}

export interface StarMapTable {
  other: Row[];
  role_star: Row[];
  new_superstar: Row[];
  superstar_condition: Row[];
  role_star_condition: Row[];
  superstar: Row[];
  level: Row[];
}

export interface PetTable {
  pet: Row[];
  pet_up: Row[];
  pet_ts_gem: Row[];
  other: Row[];
  pet_treasure: Row[];
  pet_gem: Row[];
  add_min_max: Row[];
  pet_advance: Row[];
  pet_skill: Row[];
  kaigezi_rate: Row[];
  pet_gem_use: Row[];
  pet_evo: Row[];
}

export interface GemCfgTable {
  drawing_up: Row[];
  drawing: Row[];
  gem: Row[];
  compound: Row[];
  drawing_set: Row[];
}

export interface GrowthTables {
  CfgAngelData: AngelTable;
  CfgMountData: MountTable;
  CfgOrbData: OrbTable;
  CfgShenQiData: ShenQiTable;
  CfgBlockData: BlockTable;
  CfgLingShiData: LingShiTable;
  CfgStarMapData: StarMapTable;
  CfgPetData: PetTable;
  CfgGemCfgData: GemCfgTable;
}

export interface PetWeaponTable {
  pet_weapon_cfg: Row[];
  pet_weapon_level: Row[];
  pet_weapon_attribute: Row[];
  pet_weapon_stage: Row[];
}
