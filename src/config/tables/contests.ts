/*
 * Types the tables of the territory, the arena and the attribute-bearing boss stages whose key is
 * `CfgShuXingBoss`. Settings sit in small lists beside the lists of levels, ranks and rewards, so
 * even a single settings row is reached by index. Rewards are found through a rank band or a
 * shared group number.
 */
import type { ItemAmount } from './cells';

/**
 * `other_territory_refresh` counts minutes: 5 is 300 seconds, or 300000 in JavaScript's
 * millisecond times.
 */
export interface TerritoryOtherRow {
  grid_max: number;
  grid_centre: number;
  /** Minutes until the neighbour list may be drawn again. */
  other_territory_refresh: number;
  other_territory: number;
  near_territory: number;
  meat_id: number;
  bug_monster_item: number;
  monster_num: number;
  max_num: number;
  own_box: number;
  re_item: number;
  re_item_num1: number;
  re_item_num2: number;
  re_time: number;
  re_cd_time: number;
  max_refresh: number;
  max_rizhi: number;
  min_refresh_time: number;
  max_refresh_time: number;
  stone_id: number;
}

export interface TerritoryItemRow {
  seq: number;
  item_id: number;
  item_name: string;
  item_num: number;
  item_level: number;
  max_monster: number;
  speed: number;
  myself_decrease_time: number;
  enemy_decrease_time: number;
  icon: number;
  refresh_min: number;
  refresh_max: number;
}

/**
 * `territory_rate` needs both `territory_level` and `item_level` to pick a rate, whereas
 * `territory_up` is told apart by the territory level alone.
 */
export interface TerritoryTable {
  other: TerritoryOtherRow[];
  item_information: TerritoryItemRow[];
  buy_monster: { buy_monster: number; bug_price: number }[];
  monster_efficiency: { seq: number; num: number; efficiency: number }[];
  territory_up: { territory_level: number; up_item: ItemAmount[] }[];
  territory_rate: { territory_level: number; item_level: number; rate: number }[];
  robort_territory: { seq: number; name: string; level: number; head: number }[];
}

/**
 * Both ranks belong to the band, so 4 and 10 reward seven ranks, and a band for one rank repeats
 * the number. The daily and the weekly list share this type.
 */
export interface RankAwardRow {
  /** First and last rank of the band. */
  paihang_1: number;
  paihang_2: number;
  item_list: ItemAmount[];
}

export interface DFArenaCfgRow {
  sarena_challenger_id: number;
  initial_num: number;
  refresh_interval_s: number;
  diamond_expend: number;
}

export interface DFArenaTable {
  df_everyday_award: RankAwardRow[];
  df_weekly_award: RankAwardRow[];
  df_arena_cfg: DFArenaCfgRow[];
}

export interface ShuXingBossRow {
  boss_type: number;
  stage: number;
  level: number;
  game_name: string;
  monster_id: number;
  monster_icon: number;
  reward_group: number;
  level_icon_id: number;
  level_txt: string;
}

/**
 * A stage in `game` reaches its rewards by matching `reward_group`, which can select several rows
 * of `reward`.
 */
export interface ShuXingBossTable {
  game: ShuXingBossRow[];
  reward: { seq: number; reward_group: number; rate: number; reward: ItemAmount }[];
  other: { times: number }[];
}

export interface ContestsTables {
  CfgTerritoryData: TerritoryTable;
  CfgDFArena: DFArenaTable;
  CfgShuXingBoss: ShuXingBossTable;
}
