import type { ChangingOffer } from '#ui/popups/holdOffer';

/** Goods at a price, for the windows that ask before something is bought. */
export class ShopConfirmData {
  constructor(
    public item_id: number,
    /** What one purchase gives. */
    public item_num: number,
    public exchange_item_id: number,
    public exchange_item_num: number,
    /** Sends the feature's request for so many purchases. */
    public buy_fun: (count?: number) => void,
    /** The purchases left, lowered with each; -1 is without limit. */
    public limit_times = unlimited,
    /** For goods that can change while the player decides. */
    public offer?: ChangingOffer,
  ) {}
}

export const unlimited = -1;

/** What the goods' own features know of them; each of them fills in its answer. */
export const purchaseSources = {
  /** How many more arena tickets the player can hold; none for other items. */
  ticketRoom: (_itemId: number): number | undefined => undefined,
};
