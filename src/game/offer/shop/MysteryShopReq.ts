export enum MysteryShopReq {
  Refresh = 0,
  /** With the place of the offer. */
  Buy = 1,
  Open = 2,
}
