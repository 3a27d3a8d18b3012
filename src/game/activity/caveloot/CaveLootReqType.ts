/**
 * Operation codes of the cave's activity requests; BUY, for example, travels with a pack's seq.
 */
export enum CaveLootReqType {
  INFO = 0,
  BUY = 1,
  DRAW_ONE = 2,
  DRAW_TEN = 3,
  TASK = 4,
  RECHARGE = 5,
}
