export enum VipReqType {
  /** The gift of a level. */
  Buy = 0,
}
