import { type Easing, easings } from './easings';

/** A value at a time, and how the way to the next one goes; gentle at both ends when nothing is said. */
export type Key = readonly [time: number, value: number, ease?: string];

const courses: Record<string, Easing> = {
  ...easings,
  gentle: (share) => (1 - Math.cos(share * Math.PI)) / 2,
  quadIn: (share) => share * share,
  /** Keeps the value until the next key. */
  hold: () => 0,
};

/** The value of a row of keys (by rising time) at a time. */
export function valueAt(keys: readonly Key[], time: number): number {
  let before = keys[0]!;
  for (const key of keys) {
    if (key[0] > time) {
      if (key === before) return key[1];
      const share = (time - before[0]) / (key[0] - before[0]);
      return before[1] + (key[1] - before[1]) * (courses[before[2] ?? 'gentle'] ?? courses.gentle!)(share);
    }
    before = key;
  }
  return before[1];
}
