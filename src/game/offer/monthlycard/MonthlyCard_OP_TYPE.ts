export enum MonthlyCard_OP_TYPE {
  INFO = 0,
  /** Today's gift of a card. */
  FETCH = 1,
}
