export enum STAR_MAP_REQ_TYPE {
  LEVEL_UP = 0,
  /** A point of the old talent map. */
  BIG_LEVEL_UP = 1,
  RESET = 2,
  BIG_RESET = 3,
  LEVEL_UP_ONE_KEY = 4,
  BIG_LEVEL_UP_ONE_KEY = 5,
  /** The next talent of a route. */
  NEW_BIG_UP = 6,
  /** All talents. */
  NEW_BIG_RESET = 7,
}
