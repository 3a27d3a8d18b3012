/** The layers of windows, lowest first; each layer's draw orders begin at 10000 times its value. */
export enum ViewLayer {
  ButtomMain = 10,
  /** Pages that replace the main screen while they are open. */
  Buttom = 11,
  Normal = 20,
  Top = 30,
  OpenData = 40,
  Battle = 41,
  BgBlockClose = 42,
  BgBlock = 43,
  /** What stops the game, above everything else. Pages leave it open. */
  Notice = 44,
}

/** What the shared mask does beneath a window. */
export enum ViewMask {
  None = 0,
  /** Nothing is shown or tapped, but the mask moves under the window. */
  Block = 1,
  /** Dims what lies beneath. */
  BgBlock = 2,
  /** A tap beside the window closes it. */
  BlockClose = 3,
  /** Both. */
  BgBlockClose = 4,
}

export const dims = (mask: ViewMask): boolean => mask === ViewMask.BgBlock || mask === ViewMask.BgBlockClose;
export const closesOnTap = (mask: ViewMask): boolean =>
  mask === ViewMask.BlockClose || mask === ViewMask.BgBlockClose;
