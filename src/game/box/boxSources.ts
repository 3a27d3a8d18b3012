/** What the box depends on in features that stand beside it; each of them fills in its own answer. */
export const boxSources = {
  /** Pieces wait in the equipment bag: the player deals with them before the next box. */
  hasWaitingPieces: (): boolean => false,
  showWaitingPieces: (): void => {},

  /** A privilege card or the forever card is active, with which boxes may open fast. */
  mayOpenFast: (): boolean => false,
  /** Above 1 boxes open fast by the player's VIP level. */
  vipSpeed: (): number => 1,
  mayOpenTen: (): boolean => false,
  /** Adverts a day that shorten an upgrade, beyond everybody's. */
  extraAdverts: (): number => 0,

  areArenaTicketsFull: (): boolean => false,

  /** Ends a tutorial whose window the player leaves. */
  stopGuide: (): void => {},
  /** Automatic opening was unlocked just now. */
  startAutoGuide: (): void => {},
  /** The server has told of the boxes: the tutorial may go on. */
  checkGuide: (): void => {},
};
