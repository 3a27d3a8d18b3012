export enum REQ_TYPE {
  INFO = 0,
  /** The reward of a task. */
  FETCH = 1,
}
