/** What the player asks of the box. Those of kept pieces name them by the server's index. */
export enum BoxReqType {
  OPEN_BOX = 1,
  WEAR_EQUIP = 2,
  SELL = 3,
  LEVEL_BUY = 4,
  LEVEL_UP = 5,
  SPEED_UP = 6,
  /** Decomposes the piece in the box. */
  Enchant = 7,
  FETCH_LEVEL_REWARD = 8,
  /** Moves the piece in the box to the kept ones. */
  SAVE_EQUIP = 9,
  WEAR_SAVE_EQUIP = 10,
  SELL_SAVE_EQUIP = 11,
  ENCHANT_SAVE_EQUIP = 12,
}
