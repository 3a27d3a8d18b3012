import type { Row } from './cells';

export interface MonthlyCardTable {
  month_card_configuration: Row[];
}

export interface ForeverCardTable {
  reward: Row[];
  card_configuration: Row[];
}

export interface AdTable {
  ad_type: Row[];
  other: Row[];
  embedded_ad: Row[];
}

export interface PrivilegeCardTable {
  emperor_improve: Row[];
  reward: Row[];
  card_configuration: Row[];
}

export interface VipTable {
  reward: Row[];
  card_configuration: Row[];
}

export interface CardsTables {
  CfgMonthlyCard: MonthlyCardTable;
  CfgForeverCard: ForeverCardTable;
  CfgAdData: AdTable;
  CfgPrivilegeCard: PrivilegeCardTable;
  CfgVip: VipTable;
}
