/** Rounds to a number of decimals, a half away from zero. */
export function PreciseDecimal(value: number, decimals: number): number {
  const scale = 10 ** decimals;
  return (Math.sign(value) * Math.round(Math.abs(value) * scale)) / scale;
}

/** A whole number from `from` to `to`, both included; the two ends come half as often as the others. */
export function GetRandomNum(from: number, to: number): number {
  return from + Math.round(Math.random() * (to - from));
}

export const MathHelper = { PreciseDecimal, GetRandomNum };
