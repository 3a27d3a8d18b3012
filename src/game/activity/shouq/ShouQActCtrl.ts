import { BaseCtrl } from '#framework/ctrl/BaseCtrl';

/**
 * Neither the server nor the channel has messages for the channel's gifts yet. Until they have, these operations do
 * nothing, and nothing leads to the gifts' window.
 */
export class ShouQActCtrl extends BaseCtrl {
  /** The player did what a gift is given for. */
  SendOper(_type: number): void {}

  SendFetch(_type: number): void {}

  /** Begins in the channel what a gift is given for. */
  SendShouQMessageToSdk(_type: number): void {}
}
