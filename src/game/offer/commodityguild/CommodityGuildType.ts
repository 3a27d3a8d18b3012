export enum CommodityGuildType {
  REQ_TYPE_INFO = 0,
  /** Draws the discount, once. */
  REQ_TYPE_LOTTRY_DISCOUNT = 1,
  REQ_TYPE_BUY_REWARD = 2,
}

const tenths = 10;

/** What goods cost at a discount, which counts tenths of their price. */
export const discounted = (price: number, discount: number): number =>
  Math.trunc((price * discount) / tenths);
