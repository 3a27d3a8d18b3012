/** The server's one source of chance. Tests put a seeded one in its place. */
export const chance: { next: () => number } = {
  /** A number from 0 up to 1, without 1. */
  next: Math.random,
};

/** Whether something that is so likely (1 is certain) happens. */
export const happens = (share: number): boolean => chance.next() < share;

/** A whole number; both ends can come. */
export const between = (low: number, high: number): number =>
  low + Math.floor(chance.next() * (high - low + 1));

export const oneOf = <T>(list: readonly T[]): T => list[between(0, list.length - 1)]!;

/** Takes so many entries out of a copy of the list, in a random order. */
export function someOf<T>(list: readonly T[], count: number): T[] {
  const left = [...list];
  return Array.from(
    { length: Math.min(count, left.length) },
    () => left.splice(between(0, left.length - 1), 1)[0]!,
  );
}

/** One of the entries, each as likely as its rate says. */
export function draw<Entry extends { rate: number }>(entries: readonly Entry[]): Entry {
  let at = chance.next() * entries.reduce((sum, { rate }) => sum + rate, 0);
  for (const entry of entries) {
    at -= entry.rate;
    if (at < 0) return entry;
  }
  return entries.at(-1)!;
}
