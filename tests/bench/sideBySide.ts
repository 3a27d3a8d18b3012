interface Work {
  /** What comes before each run and is not measured. */
  prepare?: () => void;
  run: () => void;
}

const warmUpRounds = 20;
const rounds = 200;

/** How many times as long one piece of work takes as another. They take turns, so that a busy machine disturbs both. */
export function sideBySide(work: Work, other: Work): number {
  const times = Array.from({ length: warmUpRounds + rounds }, () => [timeOf(work), timeOf(other)] as const);
  const measured = times.slice(warmUpRounds);
  return medianRatio(
    measured.map(([time]) => time),
    measured.map(([, time]) => time),
  );
}

/** The median of the ratios of the times that were taken by turns. */
export function medianRatio(times: readonly number[], others: readonly number[]): number {
  return median(times.map((time, round) => time / (others[round] ?? Number.NaN)).filter(Number.isFinite));
}

export function median(values: readonly number[]): number {
  return [...values].sort((a, b) => a - b)[values.length >> 1] ?? Number.NaN;
}

function timeOf({ prepare, run }: Work): number {
  prepare?.();
  const start = performance.now();
  run();
  return performance.now() - start;
}
