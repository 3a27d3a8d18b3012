/** The highest card; its holder may raise the emperor's level. */
export const EMPEROR_CARD = 2;

/** What privilege cards grant. */
export enum PRIVILEGE_TYPE {
  /** Draws a day at the first welfare wheel. */
  FULI_TURNTABLE_0 = 1,
  FULIZHUANPAN = 2,
  /** Ten boxes at a time. */
  BOX_TEN = 3,
  /** Adverts a day that shorten the box's upgrade. */
  BOX_ADVERT_TIMES = 4,
  /** Adverts a day for the digging tool. */
  FISH_ADVERT_TIMES = 5,
  FULI_TURNTABLE_1 = 6,
  /** The digging's top speed, less one. */
  FISH_SPEED = 7,
  /** More idle income, in percent. */
  GUAJI = 8,
  FULI_TURNTABLE_2 = 9,
  /** Digging by itself. */
  FISH_TRUST_OPEN = 10,
  EMPEROR_IMPROVE_OPEN = 11,
  /** The welfare wheels may skip their turning. */
  FULI_TURNTABLE_SKIPANI = 12,
}
