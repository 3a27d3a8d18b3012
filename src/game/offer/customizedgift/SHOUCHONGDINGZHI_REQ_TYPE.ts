export enum SHOUCHONGDINGZHI_REQ_TYPE {
  INFO = 0,
  /** The gift of a day. */
  FETCH_GIFT = 1,
}

/** What the server tells of a gift. */
export enum GiftState {
  Locked = 0,
  Claimable = 1,
  Claimed = 2,
}
