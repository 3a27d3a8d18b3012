import type { Row } from './cells';

export interface MaoXianTable {
  clearance: Row[];
  jieduan_reward: Row[];
  other: Row[];
}

export interface KnightsTable {
  knights_reward: Row[];
  knights_book: Row[];
}

export interface LingZhuTable {
  clearance: Row[];
  other: Row[];
}

export interface ShiLianPagodaTable {
  clearance: Row[];
  other: Row[];
  paihang_reward: Row[];
  open: Row[];
}

export interface ShiLianGuMoTable {
  layer: Row[];
  stars: Row[];
  stars_reward: Row[];
}

export interface InscriptionTowerTable {
  clearance: Row[];
  day_reward: Row[];
  turntable: Row[];
  rate: Row[];
  price: Row[];
  box: Row[];
}

export interface KnightCardTable {
  knight_card: Row[];
  knight_zheng: Row[];
}

export type MonsterGroupTable = Record<string, Row>;

export type MonsterTable = Record<string, Row>;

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
