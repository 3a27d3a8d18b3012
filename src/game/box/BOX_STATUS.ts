/** What the box on the main screen is doing. */
export enum BOX_STATUS {
  /** A request for a box is on its way. */
  UNCLICKABLE = 0,
  /** It gathers strength around a new piece. */
  OPENING = 1,
  /** Open, with a piece that waits for a decision. */
  OPENED = 2,
  CLOSEING = 3,
  /** Closed and idle: a tap opens the next box. */
  CLOSEED = 4,
  /** The server has not told yet what is in it. */
  Init = 5,
  /** The lid goes up. */
  OPENANI = 6,
}

export enum AUTO_STATUS {
  START = 0,
  /** Paused, since no more pieces can be kept; goes on when the box closes. */
  STOP = 1,
  OVER = 2,
}
