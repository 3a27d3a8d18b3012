/** Emblems are numbered from 1 to this. */
export const ICON_NUM_MAX = 5;

export enum GuildReqType {
  guild_info = 0,
  guild_list = 1,
  search_guild = 2,
  create_guild = 3,
  join_guild = 4,
  apply_guild = 5,
  help = 6,
  help_ret = 7,
  set_guild = 8,
  set_notice = 9,
  appoint = 10,
  fight_boss = 11,
  report_list = 12,
  member_list = 13,
  exercise = 14,
  quit = 15,
  kick_out = 16,
  fetch_pass_reward = 17,
  exercise_reset = 18,
  dismiss = 19,
}

export enum PositionType {
  president = 0,
  vice_president = 1,
  member = 2,
}

/** What has happened in the guild. */
export enum GuildReportType {
  min = 0,
  join = 1,
  quit = 2,
  /** The president's office has passed on. */
  abdicate1 = 3,
  /** A vice president's office has passed on. */
  abdicate2 = 4,
  /** Somebody asks for help. */
  help = 5,
  /** A vice president was appointed. */
  abdicate3 = 6,
}

/** What one member can do about another, or about their own membership. */
export enum MemberOperType {
  exit = 0,
  kick_out = 1,
  appoint_up = 2,
  appoint_down = 3,
  appoint_to = 4,
  appoint_tov = 5,
}

/** What work the other members can help with. */
export enum GuildHelpType {
  box = 0,
  fish_box = 1,
}

export enum GuildPartType {
  primary = 0,
  advanced = 1,
}

/** Body parts of one type of training. */
export const partsOfType = 6;

/** The offices' sprites. */
export const PositionIcon: Readonly<Record<number, string | undefined>> = {
  [PositionType.president]: 'TuanChangTuBiao',
  [PositionType.vice_president]: 'FuTuanChangTuBiao',
};

/** In UTF-16 units. */
export const guildNameLength = { least: 2, most: 12 };
