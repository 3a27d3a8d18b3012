export enum TianXuan_OP_TYPE {
  INFO = 0,
  /** A pack that is not paid with money. */
  BUY_GIFT = 1,
  FETCH_FREE_GIFT = 2,
}
