/** A colour as code (0xrrggbb) or packages ("#rrggbb") write it. */
export type ColorValue = number | string;

const black = 0x000000;

export function parseColor(color: ColorValue): number {
  if (typeof color === 'number') return color;
  const value = Number.parseInt(color.replace('#', ''), 16);
  return Number.isNaN(value) ? black : value & 0xffffff;
}

/** The light that a colour gives, from 0 for black to 1 for white. */
function lightOf(color: number): number {
  const [red, green, blue] = [color >> 16, (color >> 8) & 0xff, color & 0xff].map((value) => {
    const share = value / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  }) as [number, number, number];
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** How well one colour is told from another: 1 not at all, 21 black from white. */
export function contrast(a: number, b: number): number {
  const [dark, light] = [lightOf(a), lightOf(b)].sort((one, other) => one - other) as [number, number];
  return (light + 0.05) / (dark + 0.05);
}
