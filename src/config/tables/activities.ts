import type { Row } from './cells';

export interface ExclusiveGiftBagTable {
  gift_configuration: Row[];
  other: Row[];
}

export interface XinFuBiPinTable {
  gift_configure: Row[];
  timestamp: Row[];
}

export interface ActivityTable {
  rand: Row[];
  daily: Row[];
  new_sever_carnival: Row[];
  more_activity: Row[];
  add_recharge_activity: Row[];
  right_activity: Row[];
  gather: Row[];
  sprite_change: Row[];
  qd_hd: Row[];
}

export interface ActivityOpenTable {
  base_on_day_cfg: Row[];
  begin_day_cfg: Row[];
  open_cfg: Row[];
}

export interface BoxFundTable {
  gift_configure: Row[];
  phase_configure: Row[];
  other: Row[];
  item_reward: Row[];
}

export interface CommodityGuildTable {
  gift_configure: Row[];
  discount: Row[];
}

export interface LevelFundTable {
  gift_configure: Row[];
  phase_configure: Row[];
  other: Row[];
  item_reward: Row[];
}

export interface GuMoChengJiuTable {
  gift_configure: Row[];
  phase_configure: Row[];
  item_reward: Row[];
}

export interface DuoBaoTable {
  duobao_rate: Row[];
  duobao: Row[];
  jifen_jiangli: Row[];
  other: Row[];
}

export interface CaveLootTable {
  reward: Row[];
  recharge: Row[];
  gift_configuration: Row[];
  luck_draw_base_configuration: Row[];
  luck_draw_reward: Row[];
  luck_draw_configuration: Row[];
  floor_reward: Row[];
  rare_item_show: Row[];
  rate_show: Row[];
}

export interface WeekendRechargeTable {
  gift_configure: Row[];
}

export interface ActivitiesTables {
  CfgExclusiveGiftBagData: ExclusiveGiftBagTable;
  CfgXinFuBiPinData: XinFuBiPinTable;
  CfgActivityData: ActivityTable;
  CfgActivityOpenData: ActivityOpenTable;
  CfgBoxFundData: BoxFundTable;
  CfgCommodityGuildData: CommodityGuildTable;
  CfgLevelFundData: LevelFundTable;
  CfgGuMoChengJiuData: GuMoChengJiuTable;
  CfgDuoBaoData: DuoBaoTable;
  CfgCaveLootData: CaveLootTable;
  CfgWeekendRechargeData: WeekendRechargeTable;
}
