export enum ESCORT_RET_TYPE {
  SHIP_UP = 0,
  SET_SAIL = 1,
  TARGET_INTERCEPT = 2,
  HELP = 3,
  ADD_REPORT = 4,
  /** The new best damage against the ghost boat. */
  DAMAGE_CHANGE = 5,
  /** The new bits of claimed damage rewards. */
  HARM_REWARD = 6,
}
