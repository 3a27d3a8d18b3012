/** The kinds of orders that belong to no activity; the others are known by their activity's type. */
export enum RechargeType {
  /** A tier of the top-up list. */
  BUY_TIME_TYPE_CHONGZHI = 1,
  NEW_AREA_PREFERENTIAL = 2,
  MARKET_SHOP = 3,
  /** Privilege cards. */
  TE_QUAN = 4,
}
