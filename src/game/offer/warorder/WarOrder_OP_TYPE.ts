export enum WarOrder_OP_TYPE {
  INFO = 0,
  /** The rewards of one level. */
  FETCH = 1,
  FETCH_ALL = 2,
  BUY_LEVELS = 3,
}

/** Everybody's rewards and those of the senior pass. */
export enum WarOrderTrack {
  Common = 1,
  Senior = 2,
}

export enum WarOrderTaskKind {
  Day = 1,
  Week = 2,
}
