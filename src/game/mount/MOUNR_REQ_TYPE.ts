/** What `PB_CSMountReq` asks for, with its parameters. */
export enum MOUNR_REQ_TYPE {
  /** Mount. */
  LEVEL_UP = 0,
  /** Mount; a locked one is unlocked. */
  GRADE_UP = 1,
  EXPLORE = 2,
  /** Mount to ride. */
  SET_APP = 3,
  /** Skin, which is activated when it is not owned. */
  PIFU_UP = 4,
  /** Skin to show, -1 for none. */
  SET_PIFU = 5,
  /** Harness piece; so are the next four. */
  WEAR = 6,
  DECOMPOSE = 7,
  /** Opens the next closed line. */
  UNLOCK = 8,
  /** And the locked lines as bits, and the item that is paid with. */
  ENTRY_REFRESH = 9,
  /** Position of the offer in the harness shop. */
  BUY = 10,
  /** `ShopRefresh` */
  REFRESH_BUY = 11,
  /** Asks for the harness shop's offers. */
  OPEN_BUY = 12,
  /** Harness piece, and the locked lines as bits. */
  SET_LOCK_FLAG = 13,
}

export enum ShopRefresh {
  /** Free from time to time, else for horsewhips. */
  Usual = 0,
  Diamonds = 1,
}
