/** Two points that a line joins. */
export type StarLine = readonly [first: number, second: number];

export interface Place {
  readonly x: number;
  readonly y: number;
}

function readPairs(text: string, separator: string): [number, number][] {
  return text
    .trim()
    .split(/\s+/)
    .map((pair) => pair.split(separator).map(Number) as [number, number]);
}

/** "0-1 1-2" */
export function starLines(text: string): StarLine[] {
  return readPairs(text, '-');
}

/** "235,32 304,104" */
export function starPlaces(text: string): Place[] {
  return readPairs(text, ',').map(([x, y]) => ({ x, y }));
}

/** Whether a line joins the point with one of a higher level. */
export function hasHigherNeighbour(
  lines: readonly StarLine[],
  point: number,
  levelOf: (point: number) => number,
): boolean {
  const level = levelOf(point);
  return lines.some(
    ([first, second]) =>
      (first === point && levelOf(second) > level) || (second === point && levelOf(first) > level),
  );
}

/** The direction from one place to another in degrees, clockwise from the right. */
export function direction(from: Place, to: Place): number {
  return (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI;
}
