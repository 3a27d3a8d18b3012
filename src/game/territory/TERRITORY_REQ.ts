/** The requests of the territories, with what their `param` holds. */
export enum TERRITORY_REQ {
  /** The territory of a role: its id. */
  INFO = 0,
  NEIGHBOUR = 1,
  /** Bots to a slot: the owner's id, the slot's index and how many; 0 recalls them. */
  FETCH_ITEM = 2,
  FETCH_REWARD = 3,
  BUY = 4,
  LEVEL_UP = 5,
  BOT_STATUS = 6,
  REFRESH_NEIGHBOUR = 7,
  Log = 8,
  /** New items for all slots: how they are paid. */
  REFRESH_CONTAINER = 9,
}

/** How new items are paid. */
export enum RefreshPayment {
  Diamonds = 2,
}

/** What a message about a territory is for. */
export enum TerritoryReason {
  Show = 0,
  /** Something has changed: who needs it asks again. */
  Changed = 1,
}
