export enum LuckyGift_OP_TYPE {
  INFO = 0,
  /** Buys a pack that costs no money, by its place in the server's list. */
  Buy = 1,
}
