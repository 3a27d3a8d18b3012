import type { Row } from './cells';

export interface GuildTable {
  guild_boss_property: Row[];
  guild_boss_item: Row[];
  player_exercise: Row[];
  other: Row[];
  help: Row[];
}

export interface ArenaTable {
  arena_cfg: Row[];
  everyday_award: Row[];
  weekly_award: Row[];
  weekly_join_award: Row[];
  arena_monster: Row[];
}

export interface EscortTable {
  ship: Row[];
  help: Row[];
  rank: Row[];
  other: Row[];
  monster_name: Row[];
  harm_rank: Row[];
}

export interface SocialTables {
  CfgGuildData: GuildTable;
  CfgArenaData: ArenaTable;
  CfgEscortData: EscortTable;
}
