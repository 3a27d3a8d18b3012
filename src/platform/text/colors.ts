/** A colour as code (0xrrggbb) or packages ("#rrggbb") write it. */
export type ColorValue = number | string;

const black = 0x000000;

export function parseColor(color: ColorValue): number {
  if (typeof color === 'number') return color;
  const value = Number.parseInt(color.replace('#', ''), 16);
  return Number.isNaN(value) ? black : value & 0xffffff;
}
