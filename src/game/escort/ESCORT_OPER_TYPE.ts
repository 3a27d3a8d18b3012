export enum ESCORT_OPER_TYPE {
  SHIP_UP = 0,
  SET_SAIL = 1,
  /** A fight for the ship of the key. */
  INTERCEPT = 2,
  HELP = 3,
  SHIP_LIST_INFO_REQ = 4,
  REPORT_LIST_INFO_REQ = 5,
  INTERCEPT_LIST_INFO_REQ = 6,
  SHIP_INFO_REQ = 7,
  /** Collects what the own ships that have arrived bring. */
  RETCH_REWARD = 8,
  OPER_BOSS_FIGHT = 9,
  OPER_HARM_REWARD = 10,
}
