import type { AttrAmount } from '../tables/cells';

/** Adds up entries of the same attribute, in the order in which the attributes first appear. */
export function sumAttrs(entries: Iterable<AttrAmount>): AttrAmount[] {
  const sums = new Map<number, number>();
  for (const { type, add } of entries) sums.set(type, (sums.get(type) ?? 0) + add);
  return [...sums].map(([type, add]) => ({ type, add }));
}
