import type { AttrAmount, ItemAmount } from './cells';

export interface GuildBossPropertyRow {
  boss_seq: number;
  monster_group: number;
  res_id: number;
  win: ItemAmount[];
}

export interface GuildBossItemRow {
  fight_time: number;
  fight_item_id: number;
  fight_item_num: number;
}

export interface GuildPlayerExerciseRow {
  part_type: number;
  part_id: number;
  part_level: number;
  /** The total training level that this one needs. */
  part_limit_level: number;
  /** The part's whole bonus at this level. */
  part_att: AttrAmount[];
  exercise: ItemAmount[];
}

export interface GuildOtherRow {
  found: ItemAmount[];
  guild_pop_num: number;
  win: ItemAmount[];
  rebuild: ItemAmount[];
  adavnced_build_open_level: number;
  exercise_return: number;
}

export interface GuildHelpRow {
  /** 0 the box, 1 the digging showcase. */
  help_type: number;
  level: number;
  help_num: number;
  reduce_min: number;
}

export interface GuildTable {
  guild_boss_property: GuildBossPropertyRow[];
  guild_boss_item: GuildBossItemRow[];
  player_exercise: GuildPlayerExerciseRow[];
  other: GuildOtherRow[];
  help: GuildHelpRow[];
}

export interface ArenaCfgRow {
  initial_num: number;
  arena_challenge_id: number;
  refresh_interval_s: number;
  gold_expend: number;
  left_score: number;
  centre_score: number;
  right_score: number;
  succ: ItemAmount[];
  lose: ItemAmount[];
  lose_score: number;
  award_level_min: number;
  weekly_rank_num: number;
  combat_log_max: number;
}

export interface ArenaRankAwardRow {
  seq: number;
  paihang_1: number;
  paihang_2: number;
  item_list: ItemAmount[];
}

export interface ArenaWeeklyJoinAwardRow {
  seq: number;
  num: number;
  item_list: ItemAmount[];
}

export interface ArenaMonsterRow {
  seq: number;
  monster_group: number;
  monster_score: number;
  monstor_icon: number;
  monster_fight: number;
  name_name: string;
  monster_level: number;
}

export interface ArenaTable {
  arena_cfg: ArenaCfgRow[];
  everyday_award: ArenaRankAwardRow[];
  weekly_award: ArenaRankAwardRow[];
  weekly_join_award: ArenaWeeklyJoinAwardRow[];
  arena_monster: ArenaMonsterRow[];
}

export interface EscortShipRow {
  ship: number;
  ship_color: number;
  time: number;
  intercept_num: number;
  /** What raising this grade by one costs, 0 at the top. */
  refresh_item: number;
  refresh_num: number;
  escort_reward: ItemAmount[];
  intercept_reward: ItemAmount[];
  help_reward: ItemAmount[];
  escort_integral: number;
  intercept_integral: number;
  up_rate: number;
}

export interface EscortHelpRow {
  help_time: number;
  reward: ItemAmount[];
}

export interface EscortRankRow {
  /** 0 escort score, 1 interceptions. */
  rank_type: number;
  seq: number;
  paihang_1: number;
  /** 0: this rank and all below. */
  paihang_2: number;
  paihang_reward: ItemAmount[];
}

export interface EscortOtherRow {
  escort_num: number;
  intercept_time: number;
  help_time: number;
  /** Hours and minutes as four digits. */
  open_tiem: number;
  continue_time_min: number;
  max_round: number;
  monster_group_id: number;
}

export interface EscortMonsterNameRow {
  seq: number;
  name: string;
}

export interface EscortHarmRankRow {
  seq: number;
  show_hart: number;
  win: ItemAmount[];
}

export interface EscortTable {
  ship: EscortShipRow[];
  help: EscortHelpRow[];
  rank: EscortRankRow[];
  other: EscortOtherRow[];
  monster_name: EscortMonsterNameRow[];
  harm_rank: EscortHarmRankRow[];
}

export interface SocialTables {
  CfgGuildData: GuildTable;
  CfgArenaData: ArenaTable;
  CfgEscortData: EscortTable;
}
