import type { AttrAmount } from '#config/tables/cells';

const whole = 10_000;

/** What the first slot's spirit does for equipment of its field: a share of each attribute, in parts of ten thousand. */
export interface FieldBonus {
  field: number;
  attrs: readonly AttrAmount[];
}

/** What the spirit adds to a piece of that field with those attributes. */
export function addedBySpirit(
  spirit: FieldBonus | undefined,
  field: number,
  attrs: readonly AttrAmount[],
): AttrAmount[] {
  if (spirit?.field !== field) return [];
  const shares = new Map(spirit.attrs.map(({ type, add }) => [type, add]));
  return attrs.map(({ type, add }) => ({ type, add: Math.floor((add * (shares.get(type) ?? 0)) / whole) }));
}
