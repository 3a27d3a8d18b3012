import type { AttrAmount } from '#config/tables/cells';

/** What the role gains (above 0) and loses (below 0) when one inscription takes the place of another. */
export function exchangedAttrs(before: readonly AttrAmount[], after: readonly AttrAmount[]): AttrAmount[] {
  const addOf = (attrs: readonly AttrAmount[], type: number) =>
    attrs.find((entry) => entry.type === type)?.add ?? 0;
  const lost = before.filter(({ type }) => !after.some((entry) => entry.type === type));
  return [
    ...after.map(({ type, add }) => ({ type, add: add - addOf(before, type) })),
    ...lost.map(({ type, add }) => ({ type, add: -add })),
  ].filter(({ add }) => add !== 0);
}
