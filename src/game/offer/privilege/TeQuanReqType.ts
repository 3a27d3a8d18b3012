export enum TeQuanReqType {
  /** Today's gift of a card. */
  FetchDailyGift = 0,
  /** Raises the emperor's level. */
  EmperorImprove = 1,
}
