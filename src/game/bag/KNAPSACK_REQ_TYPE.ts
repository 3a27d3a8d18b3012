/** What the bag request asks for. */
export enum KNAPSACK_REQ_TYPE {
  /** Item id, count, chosen entries of a gift as bits. */
  USE = 0,
  SELL = 1,
  /** Costume id, 0. */
  SHI_ZHUANG_LEVEL_UP = 2,
  /** Costume id. */
  SHI_ZHUANG_USE = 3,
}
