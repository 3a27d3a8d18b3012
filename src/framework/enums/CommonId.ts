/** The ids of common items. */
export enum CommonId {
  Gold = 40000,
  Diamond = 40001,
  Box = 40004,
  ShiLianCoin = 40065,
  WaBaoBoxUpItem = 40087,
  WaBaoUpItemId = 40088,
  WaBaoShuaXinItem = 40091,
  WaBaoTiLiItem = 40093,
  WanNengKa = 40692,
  Horsewhip = 41100,
}

/** Currencies whose add button opens the item's information instead of a shop. */
export const CommonIdAdd: ReadonlySet<number> = new Set([
  CommonId.WaBaoTiLiItem,
  CommonId.WaBaoBoxUpItem,
  CommonId.WaBaoUpItemId,
  CommonId.WaBaoShuaXinItem,
  CommonId.Horsewhip,
]);
