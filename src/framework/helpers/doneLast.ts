/** The rows with those that are done behind the others, in their order or the last one first. */
export function doneLast<T>(rows: readonly T[], isDone: (row: T) => boolean, isReversed = false): T[] {
  const done = rows.filter(isDone);
  return [...rows.filter((row) => !isDone(row)), ...(isReversed ? done.reverse() : done)];
}
