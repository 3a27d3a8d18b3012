export enum KnightCartTaskType {
  /** Any recharge of real money. */
  RECHARGE = 1,
  /** Minutes online. */
  ONLINE = 2,
}
