/** The lists in which activities have their entries. */
export enum ACTIVITY_ENTER_TYPE {
  /** The buttons of the main screen's top bar. */
  RAND = 0,
  /** The welfare hub. */
  DAILY = 1,
  OPEN_SERVER = 2,
  /** The hub of further offers. */
  MORE = 3,
  /** The hub of recharge offers. */
  LeiChong = 4,
  /** The buttons at the right of the main screen's bottom. */
  Right = 5,
  /** The channel's stores. */
  Spid = 6,
}
