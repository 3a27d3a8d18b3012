import { PreciseDecimal } from './MathHelper';

/**
 * Fills "{0}", "{0:D2}" (padded with zeros) and "{0:F2}" (fixed decimals).
 * A placeholder without its argument stays as written.
 */
export function Format(format: string, ...args: readonly unknown[]): string {
  return format.replace(/\{(\d+)(?::(\w)(\d*))?\}/g, (placeholder, index, letter, width) => {
    const value = args[Number(index)];
    if (value === undefined || value === null) return placeholder;
    if (letter === undefined) return String(value);
    if (letter === 'D') return padded(Number(value), Number(width));
    if (letter === 'F') return PreciseDecimal(Number(value), Number(width)).toFixed(Number(width));
    return placeholder;
  });
}

/** Padded by size, not by length: 3.5 with two digits is 03.5. */
function padded(value: number, width: number): string {
  let text = String(value);
  for (let digits = 1; digits < width; digits++) if (value < 10 ** digits) text = `0${text}`;
  return text;
}
