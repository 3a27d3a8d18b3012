import type { ItemAmount } from '#config/tables/cells';

/** Adds up entries of the same item, in the order in which the items first appear. */
export function sumItems(entries: readonly ItemAmount[]): ItemAmount[] {
  const sums = new Map<number, number>();
  for (const { item_id, num } of entries) sums.set(item_id, (sums.get(item_id) ?? 0) + num);
  return [...sums].map(([item_id, num]) => ({ item_id, num }));
}
