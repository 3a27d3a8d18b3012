export enum FuliTurntableReqType {
  Info = 0,
  /** The wheel and the number of draws. */
  Draw = 1,
  /** The wheel and the `seq` of a welfare reward. */
  Fetch = 2,
}
