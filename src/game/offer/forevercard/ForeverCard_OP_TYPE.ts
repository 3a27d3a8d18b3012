export enum ForeverCard_OP_TYPE {
  INFO = 0,
  /** Today's gift. */
  FETCH = 1,
}
