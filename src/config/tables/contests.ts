import type { Row } from './cells';

export interface TerritoryTable {
  other: Row[];
  item_information: Row[];
  buy_monster: Row[];
  monster_efficiency: Row[];
  territory_up: Row[];
  territory_rate: Row[];
  robort_territory: Row[];
}

export interface DFArenaTable {
  df_everyday_award: Row[];
  df_weekly_award: Row[];
  df_arena_cfg: Row[];
}

export interface ShuXingBossTable {
  game: Row[];
  reward: Row[];
  other: Row[];
}

export interface ContestsTables {
  CfgTerritoryData: TerritoryTable;
  CfgDFArena: DFArenaTable;
  CfgShuXingBoss: ShuXingBossTable;
}
