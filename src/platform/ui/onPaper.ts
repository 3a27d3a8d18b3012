import { contrast } from '../text/colors';

/** The darkest ground that counts as light, and how well every letter is told from it; a chosen row is darker still. */
const paper = 0xf1dcb8;
const least = 3.3;
/** Colours nearly as light as paper say nothing there. */
const pale = 1.34;
const known = new Map<number, number | undefined>();

/** The colour as it is written on light ground: dark enough to be read, in the same hue. None for pale ones. */
export function onPaper(color: number): number | undefined {
  if (!known.has(color)) known.set(color, darkened(color));
  return known.get(color);
}

function darkened(color: number): number | undefined {
  if (contrast(color, paper) >= least) return color;
  if (contrast(color, 0xffffff) < pale) return undefined;
  const scaled = (share: number) =>
    [16, 8, 0].reduce((sum, shift) => sum | (Math.round(((color >> shift) & 0xff) * share) << shift), 0);
  let share = 1;
  while (contrast(scaled(share), paper) < least) share -= 0.02;
  return scaled(share);
}
