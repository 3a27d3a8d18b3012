export enum IntegralTurntableReqType {
  /** One draw or ten. */
  DRAW = 1,
  /** Takes the prizes that the player has been shown. */
  COLLECT = 2,
}
