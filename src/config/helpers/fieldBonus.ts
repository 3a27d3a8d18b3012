import type { FieldBonus } from '#framework/hooks';
import type { AttrAmount } from '../tables/cells';

/** What a share in parts of ten thousand adds to an attribute's value. */
export const addedByShare = (add: number, share: number): number => Math.floor((add * share) / 10_000);

/** The shares by which the worn spirit strengthens a piece's attributes; it favours pieces of its own field only. */
export function spiritShares(
  spirit: FieldBonus | undefined,
  field: number,
): ReadonlyMap<number, number> | undefined {
  if (field === 0 || spirit?.field !== field) return undefined;
  return new Map(spirit.attrs.map(({ type, add }) => [type, add]));
}

/** What the worn spirit adds to a piece of that field with those attributes. */
export function addedBySpirit(
  spirit: FieldBonus | undefined,
  field: number,
  attrs: readonly AttrAmount[],
): AttrAmount[] {
  const shares = spiritShares(spirit, field);
  if (shares === undefined) return [];
  return attrs.map(({ type, add }) => ({ type, add: addedByShare(add, shares.get(type) ?? 0) }));
}
