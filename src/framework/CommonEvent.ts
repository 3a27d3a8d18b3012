/** The names of the process-wide events; packages and the host know some of them by value. */
export const CommonEvent = {
  /** A UI package lost its last reference; argument: its name. */
  UI_PACKAGE: 'ev0',
  /** A window closed; arguments: its key and its class. */
  VIEW_CLOSE: 'ev0-1',
  /** A UI package has loaded for the first time; argument: its name. */
  UI_PACKAGE_ONLOAD: 'ev0-2',
  NET_CLOSE: 'ev1',
  /** The connection is lost and will be tried again. */
  NET_RECONS: 'ev1-0',
  NET_RECON: 'ev1-1',
  /** Connected to another server: all data was reset, the login follows. */
  NET_SWITCH: 'ev1-2',
  /** The player picked another server; the old connection still stands. */
  NET_BEFORE_SWITCH: 'ev1-3',
  NET_CHECKED: 'ev1-4',
  LOGIN_SUCC: 'ev2',
  /** The first role message after the login window was opened. */
  LOGIN_SUCC_ROLEDATA: 'ev2-1',
  /** After each login, a lost connection's too: the role is there, and the server takes every question. */
  IN_PLAY: 'ev2-2',
  PACK_WX_MENUSHARESUC: 'ev3',
  /** A share that the game raised succeeded; argument: the host's text. */
  PACK_WX_AROUSESHARESUC: 'ev3-1',
  /** A rewarded advert ended successfully. */
  PACK_WX_ADVERTSUC: 'ev3-2',
  /** The game was started from someone's share; argument: the host's text. */
  PACK_WX_BE_AROUSESHARESUC: 'ev3-3',
  /** The host delivers nickname and avatar; argument: the record. */
  PACK_WX_BE_AVATAR: 'ev3-4',
  /** The server's first time answer of this run. */
  FIRST_GET_SEVER_TIME: 'ev4',
  /** Starts the animations that wait for it; argument: the play command. */
  SPINE_ANI: 'SPINE_ANI',
  SWITCH_USERPROTOCOL: 'SWITCH_USERPROTOCOL',
} as const;
