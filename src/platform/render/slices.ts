import type { Insets } from '../scene/Visual';
import type { Patch } from './Patch';
import type { Sheet } from './Sheet';

export interface Rect {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Span {
  /** In pixels of the picture. */
  from: number;
  size: number;
  /** In units of the node. */
  at: number;
  length: number;
}

/** Divides one direction into the first border, what stretches between, and the second border. */
function spans(
  from: number,
  size: number,
  at: number,
  length: number,
  first: number,
  second: number,
  scale: number,
) {
  const squeeze = Math.min(1, length / Math.max(first + second, 0.001));
  const [start, end] = [first * squeeze, second * squeeze];
  const parts: Span[] = [
    { from, size: first * scale, at, length: start },
    {
      from: from + first * scale,
      size: size - (first + second) * scale,
      at: at + start,
      length: length - start - end,
    },
    { from: from + size - second * scale, size: second * scale, at: at + length - end, length: end },
  ];
  return parts.filter((part) => part.size > 0 && part.length > 0);
}

/** Stretches a part of a picture over a place while its borders keep their size. `scale` is its pixels per unit. */
export function slicePatches(
  sheet: Sheet,
  part: Rect,
  insets: Insets,
  scale: number,
  place: Rect,
  looks: Pick<Patch, 'tint' | 'crisp'>,
): Patch[] {
  const columns = spans(part.x, part.width, place.x, place.width, insets.left, insets.right, scale);
  const rows = spans(part.y, part.height, place.y, place.height, insets.top, insets.bottom, scale);
  return rows.flatMap((row) =>
    columns.map((column) => ({
      texture: sheet.part(column.from, row.from, column.size, row.size),
      x: column.at,
      y: row.at,
      width: column.length,
      height: row.length,
      ...looks,
    })),
  );
}
