import type { AttrAmount, ItemAmount } from './cells';

export interface AngelCfgRow {
  level: number;
  show_angle_level: number;
  angle_level: number;
  up_item_id: number;
  /** The cost of reaching this level. */
  up_item_num: number;
  /** The whole bonus at this level. */
  up_att: AttrAmount[];
}

export interface AngelResRow {
  angle_skin_seq: number;
  name: string;
  is_show: number;
  jihuo_item_id: number;
  jihuo_att: AttrAmount[];
  jihuo: ItemAmount[];
  fazhen_show: number;
  angle_res_id: number;
  icon_id: number;
}

export interface AngelUpRow {
  /** The level that waits for this grade. */
  angle_level: number;
  angle_stage: number;
  stage_item_id: number;
  stage_item_num: number;
  stage_att: AttrAmount[];
}

export interface AngelResUpRow {
  angle_skin_seq: number;
  up_item_id: number;
  up_item_num: number;
  jihuo_att: AttrAmount[];
}

export interface AngelTable {
  angel_cfg: AngelCfgRow[];
  angel_res: AngelResRow[];
  angel_up: AngelUpRow[];
  angel_res_up: AngelResUpRow[];
}

export interface MountCfgRow {
  mount_id: number;
  level: number;
  show_mount_level: number;
  mount_level: number;
  up_item_id: number;
  /** The cost of leaving this level. */
  up_item_num: number;
  up_att: AttrAmount[];
}

export interface MountJihuoRow {
  mount_id: number;
  /** The grade, 0 while the mount is locked. */
  level: number;
  up_id: number;
  up_num: number;
  explore_item_id: number;
  /** Earned per hour. */
  explore_item_num: number;
  mount_res: number;
  color: number;
  name: string;
  icon_id: number;
  up_att: AttrAmount[];
}

export interface MountResRow {
  mount_skin_seq: number;
  name: string;
  res_id: number;
  icon_id: number;
  is_show: number;
  jihuo_item_id: number;
  jihuo_att: AttrAmount[];
}

export interface MountHechengRow {
  mount_id: number;
  hecheng_item_id: number;
  hecheng_id: number;
}

export interface MountHarnessGemUseRow {
  seq: number;
  use_item_id: number;
  use_item_num: number;
  use_item_id2: number;
  use_item_num2: number;
}

export interface MountOtherRow {
  unlock_item_id: number;
  unlock_item_num: number;
  re_item_num1: number;
  re_item_num2: number;
  re_item_num_change: number;
  harness_bag_max: number;
}

export interface MountHarnessAddRow {
  harness_id: number;
  add_type: number;
  rate_1: number;
  rate_2: number;
  rate_3: number;
  rate_4: number;
  rate_5: number;
  rate_6: number;
  rate_7: number;
  /** Low and high value of the band, joined by ":"; `rate_1` is its weight. */
  range_1: string;
  range_2: string;
  range_3: string;
  range_4: string;
  range_5: string;
  range_6: string;
  range_7: string;
}

export interface MountResUpRow {
  mount_skin_seq: number;
  up_item_id: number;
  up_item_num: number;
  jihuo_att: AttrAmount[];
}

export interface MountHarnessBuyRow {
  item_seq: number;
  harness_item: number;
  buy_item_id: number;
  buy_item_num: number;
}

export interface MountTable {
  mount_cfg: MountCfgRow[];
  mount_jihuo: MountJihuoRow[];
  mount_res: MountResRow[];
  hecheng: MountHechengRow[];
  harness_gem_use: MountHarnessGemUseRow[];
  other: MountOtherRow[];
  harness_add: MountHarnessAddRow[];
  mount_res_up: MountResUpRow[];
  harness_buy: MountHarnessBuyRow[];
}

export interface LingShiRow {
  id: number;
  name: string;
  icon: number;
  /** 1 SR, 2 SSR. */
  color: number;
  /** 1 to 5. */
  att_field: number;
  type: number;
  res: number;
  up_att: AttrAmount[];
}

export interface LingShiUpRow {
  id: number;
  level: number;
  up_exp: number;
  up_order: ItemAmount[];
  /** The whole bonus at this level. */
  up_att: AttrAmount[];
}

export interface LingShiSkillRow {
  id: number;
  skill_level: number;
  skill_name: string;
  skill_icon: number;
  skill_color: number;
  /** Text between "|" is highlighted. */
  skill_txt: string;
  name: string;
  icon: number;
  txt: string;
  up_skill: ItemAmount[];
  /** Bonus on equipment of the spirit's field, in ten-thousandths. */
  wuqi_att: AttrAmount[];
  skill_seq: number;
  skill_talk: string;
}

export interface LingShiOtherRow {
  one_consume: ItemAmount[];
  ten_consume: ItemAmount[];
  mtitle: string;
  lv_item_id: number;
  star_item_id: number;
}

export interface LingShiStarUpRow {
  id: number;
  /** The spirit stands at this level until the star is bought. */
  level: number;
  star: number;
  star_up: ItemAmount[];
  up_att: AttrAmount[];
}

export interface LingShiRateShowRow {
  reward: ItemAmount[];
  rate: number;
}

export interface LingShiTable {
  lingshi: LingShiRow[];
  lingshi_up: LingShiUpRow[];
  lingshi_skill: LingShiSkillRow[];
  other: LingShiOtherRow[];
  lingshi_star_up: LingShiStarUpRow[];
  rate_show: LingShiRateShowRow[];
}

export interface GrowthTables {
  CfgAngelData: AngelTable;
  CfgMountData: MountTable;
  CfgLingShiData: LingShiTable;
}
