import type { AttrAmount, ItemAmount, Row } from './cells';

export interface MonthlyCardRow {
  card_type: number;
  level_min: number;
  level_max: number;
  /** Like all prices in money: thousandths of the money unit. */
  buy_money: number;
  buy_reward_item: ItemAmount;
  day_reward_item: ItemAmount[];
  first_buy_reward_item: ItemAmount | null;
  mod_key: number;
}

export interface MonthlyCardTable {
  month_card_configuration: MonthlyCardRow[];
}

export interface ForeverCardRow {
  card_type: number;
  name: string;
  buy_money: number;
  mod_key: number | string;
  buy_reward_item: ItemAmount[];
  day_reward_item: ItemAmount[];
}

export interface CardBenefitRow {
  card_type: number;
  privilege_type: number;
  parameter: number;
  describe: string;
}

export interface ForeverCardTable {
  reward: ForeverCardRow[];
  card_configuration: (CardBenefitRow & { seq: number })[];
}

export interface AdTypeRow {
  /** `AdType` */
  seq: number;
  ad_type: number;
  ad_name: string;
  /** Cool-down in seconds. */
  interval: number;
  /** Adverts a day, 0 for no cap. */
  ad_param: number;
  level: number;
  up_ad: number;
  param: number;
  is_open: number;
  privilege_type: number;
  ad_award: ItemAmount[];
}

export interface AdTable {
  ad_type: AdTypeRow[];
  other: { cd_time: number }[];
  embedded_ad: Row[];
}

export interface PrivilegeRewardRow {
  /** Equal to the row's position. */
  card_type: number;
  name: string;
  buy_money: number;
  buy_reward_item: ItemAmount[];
  day_reward_item: ItemAmount[];
  /** Position of the card's title in the title table. */
  chenghao_seq: number;
}

export interface EmperorImproveRow {
  level: number;
  up_order: ItemAmount[];
  /** The total bonus at this level. */
  up_att: AttrAmount[];
}

export interface PrivilegeCardTable {
  emperor_improve: EmperorImproveRow[];
  reward: PrivilegeRewardRow[];
  /** The rows of one privilege in rising card order. */
  card_configuration: CardBenefitRow[];
}

export interface VipRewardRow {
  seq: number;
  vip_level: number;
  pay_exp: number;
  original_price: number;
  reward_item: ItemAmount[];
  price: ItemAmount[];
}

export interface VipBenefitRow {
  vip_level: number;
  privilege_type: number;
  parameter: number;
  describe: string;
}

export interface VipTable {
  reward: VipRewardRow[];
  card_configuration: VipBenefitRow[];
}

export interface CardsTables {
  CfgMonthlyCard: MonthlyCardTable;
  CfgForeverCard: ForeverCardTable;
  CfgAdData: AdTable;
  CfgPrivilegeCard: PrivilegeCardTable;
  CfgVip: VipTable;
}
