/** What can be asked of a fund of the welfare hub. */
export enum FUND_OP_TYPE {
  INFO = 0,
  FETCH = 1,
}

/** Which reward of a row is claimed. */
export enum FUND_REWARD {
  COMMON = 0,
  SENIOR = 1,
}
