/** What a player asks for in the event of the welfare coins. */
export enum REQ_TYPE {
  INFO = 0,
  /** The task's type. */
  COMMIT_TASK = 1,
  DRAW = 2,
  /** The `index` of a row of the points shop. */
  BUY = 3,
}
