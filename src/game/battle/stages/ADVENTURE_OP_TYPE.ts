/** What the player asks of the main stages. */
export enum ADVENTURE_OP_TYPE {
  CHALLENGE = 0,
  /** The reward of the next chapter. */
  RECEIVE = 1,
  /** The idle boxes that are ready. */
  FETCH_GUAJI = 2,
  /** A day's idle boxes at once. */
  QUICK_FETCH_GUAJI = 3,
}
