const cells = 8;
/** Frames for which each cell of a lap is lit: fast at first, then slower, slowest on the way to the prize. */
const fast = { laps: 4, frames: 3 };
const slow = { laps: 1, frames: 8 };
const last = 16;

const everyCell = Array.from({ length: cells }, (_, cell) => cell);

const hold = (path: readonly number[], frames: number): number[] =>
  path.flatMap((cell) => Array<number>(frames).fill(cell));

const run = ({ laps, frames }: typeof fast): number[] =>
  Array.from({ length: laps }, () => hold(everyCell, frames)).flat();

/** The lit cell of each frame of a draw. One draw runs up to its prize; several stop at each of theirs. */
export function drawPath(won: readonly number[], isSingle: boolean): number[] {
  const [first] = won;
  const stops = isSingle ? everyCell.filter((cell) => first !== undefined && cell <= first) : won;
  return [...run(fast), ...run(slow), ...hold(stops, last)];
}
