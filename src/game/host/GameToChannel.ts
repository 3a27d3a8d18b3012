/** The kinds of messages that the game sends to its host. */
export const GameToChannel = {
  /** The player asks for customer service. */
  KeFu: 'KeFu',
  arouseShare: 'arouseShare',
  wx_advert: 'wx_advert',
  /** Whether somebody's share has brought the player here. */
  arouseShareCheck: 'arouseShareChceck',
  /** The account is verified: the host may offer to enter the game. */
  showEnterGame: 'showEnterGame',
  view_o_Arena: 'view_o_Arena',
  view_c_Arena: 'view_c_Arena',
  view_o_Escort: 'view_o_Escort',
  view_c_Escort: 'view_c_Escort',
  /** Something will be worth a push notice; the data is a `tuiSongID`. */
  tuisong: 'tuisong',
  reStartGameNoTip: 'reStartGameNoTip',
  OpenUrl: 'OpenUrl',
  navigateToMiniProgram: 'navigateToMiniProgram',
  AssessScore: 'AssessScore',
  GMStore: 'GMStore',
  ResourcesStore: 'ResourcesStore',
  SuperDiscount: 'SuperDiscount',
} as const;

export type GameToChannel = (typeof GameToChannel)[keyof typeof GameToChannel];

/** What a push notice is about. The host knows these texts as they stand, the blank included. */
export const tuiSongID = {
  Escort: '0',
  box: '1',
  arena: '2',
  fish: '3',
  shilian: '4',
  gumo: '5',
  mont: '6',
  territoryBerobbed: '8',
  territoryRobBedef: ' 9',
} as const;

/** What a text that is to be checked is for. */
export enum WordFilterType {
  CHAT = 1,
  ROLE_NAME = 2,
  GUILD_NAME = 3,
  GUILD_NOTICE = 4,
}
