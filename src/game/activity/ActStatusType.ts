/** The state of an activity as the server tells it. */
export enum ActStatusType {
  Close = 0,
  /** Announced, not open yet. */
  Standy = 1,
  Open = 2,
  Finish = 3,
}
