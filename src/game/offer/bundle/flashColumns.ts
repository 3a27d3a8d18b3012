import type { FlashSaleRow } from '#config/tables/offers';

/** The columns of packs that cost money or nothing. */
export const flashColumns = (row: FlashSaleRow) => ({
  id: row.seq,
  name: row.gift_name,
  rewards: row.reward_item,
  price: row.price,
  currency: 0,
  limit: row.limit_convert_count,
});
