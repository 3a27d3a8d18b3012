/*
 * Plain tables that are looked up by name: text styles, drawn plates and fallback sizes. The keys
 * of `textStyles` also serve as kinds of children, since `registerKinds` adds a text object for
 * each, so renaming a style changes what a package may name. The `inner` plate has the same fill
 * as the ground that `onPaper.ts` measures contrast against; changing one alone lets the two drift
 * apart. A size in `defaultSizes` is either one number or a pair of width and height.
 */
import type { ShapeStyle } from '../scene/Visual';

/** The look of the whole game: a few colours, clear type, rounded plates. */
const ink = {
  dark: '#5b3a26',
  soft: '#8d6a4e',
  light: '#fffaf0',
  gold: '#ffe08a',
  good: '#3f9a3a',
  bad: '#d64a3a',
};

/**
 * Size and colour are required, the rest is optional. The styles below come in two sorts: dark or
 * soft ink with `onPaper`, and light ink with an outline that sets it off from its ground.
 */
export interface TextStyle {
  fontSize: number;
  /**
   * A string such as '#5b3a26', while plates hold their colours as numbers such as 0x5b3a26. The
   * function `onPaper` takes the number form, so this value can't be passed to it unchanged.
   */
  color: string;
  /**
   * Has its own colour and width; the styles below use 2 or 3, the thinner one for `label`.
   */
  outline?: { color: string; width: number };
  bold?: boolean;
  /**
   * Left out by `text` and `small`; `number` is the one style here set to the right.
   */
  align?: 'left' | 'center' | 'right';
  /** For light ground: brighter colours that a text is given are written darker. */
  onPaper?: boolean;
}

/** Text styles; a package names them in place of "text". */
export const textStyles: Record<string, TextStyle> = {
  text: { fontSize: 26, color: ink.dark, onPaper: true },
  small: { fontSize: 22, color: ink.soft, onPaper: true },
  heading: { fontSize: 30, color: ink.dark, bold: true, align: 'center', onPaper: true },
  title: {
    fontSize: 38,
    color: ink.light,
    bold: true,
    align: 'center',
    outline: { color: '#7a4a2a', width: 3 },
  },
  label: { fontSize: 24, color: ink.light, outline: { color: '#4a3020', width: 2 }, align: 'center' },
  button: {
    fontSize: 30,
    color: ink.light,
    bold: true,
    align: 'center',
    outline: { color: '#6b4423', width: 3 },
  },
  number: {
    fontSize: 24,
    color: ink.light,
    bold: true,
    outline: { color: '#33241a', width: 3 },
    align: 'right',
  },
};

/**
 * Makes a new object at each call, so plates with equal rims still don't share one. `rim(0x9a6a42,
 * 5)` gives `{ color: 0x9a6a42, width: 5 }`; without a second argument the width is 3.
 */
const rim = (color: number, width = 3) => ({ color, width });

/** Drawn plates; a package names them. */
export const plates: Record<string, ShapeStyle> = {
  panel: {
    fill: [0xfff7e6, 0xf7e6c8],
    radius: 26,
    rim: rim(0x9a6a42, 5),
    shadow: { color: 0x2b1a10, alpha: 0.35, offset: 8 },
  },
  inner: { fill: 0xf1dcb8, radius: 18, rim: rim(0xdcbf90, 2) },
  row: { fill: [0xfffdf6, 0xfbeed3], radius: 18, rim: rim(0xe0c69a, 2) },
  header: { fill: [0xd98e4a, 0xb4652b], radius: 24, rim: rim(0x7a4421, 4), shine: 0.35 },
  dark: { fill: 0x241a2b, fillAlpha: 0.72, radius: 16 },
  gain: { fill: [0x4a2f52, 0x2a1c38], fillAlpha: 0.88, radius: 28, rim: rim(0xe0b45c, 4) },
  shade: { fill: 0x120c18, fillAlpha: 0.7 },
  night: { fill: [0x39406e, 0x1b1f3c] },
  parchment: { fill: [0xfdf1d6, 0xefd6a6] },
  footer: { fill: [0xb4652b, 0x8a4620], rim: rim(0x6a3618, 5) },
  meadow: { fill: [0x9bd7f2, 0xcdeeb0] },
  field: { fill: 0xfffdf8, radius: 14, rim: rim(0xcaa678, 3) },
  tab: { fill: [0xe9c995, 0xd6ab6c], radius: 20, rim: rim(0x9a6a42, 3) },
  tabOn: { fill: [0xffe9a8, 0xffc95c], radius: 20, rim: rim(0xa8702c, 3), shine: 0.4 },
  green: {
    fill: [0x9be05c, 0x55ab34],
    radius: 24,
    rim: rim(0x3c7a26, 4),
    shine: 0.4,
    shadow: { color: 0x2b3a10, alpha: 0.3, offset: 5 },
  },
  yellow: {
    fill: [0xffdf70, 0xf2a32c],
    radius: 24,
    rim: rim(0xa9681a, 4),
    shine: 0.45,
    shadow: { color: 0x3a2a10, alpha: 0.3, offset: 5 },
  },
  red: {
    fill: [0xff9a80, 0xdc4b3c],
    radius: 24,
    rim: rim(0x9a2d22, 4),
    shine: 0.35,
    shadow: { color: 0x3a1510, alpha: 0.3, offset: 5 },
  },
  blue: {
    fill: [0x8cc8ff, 0x3f84d8],
    radius: 24,
    rim: rim(0x2a5a9a, 4),
    shine: 0.4,
    shadow: { color: 0x101a3a, alpha: 0.3, offset: 5 },
  },
  slot: { fill: [0xd9c09a, 0xc2a378], radius: 18, rim: rim(0x8f6c47, 3) },
  dot: { fill: [0xff7a5c, 0xe0301e], radius: 14, rim: rim(0xffffff, 3) },
  barBack: { fill: 0x4b3628, radius: 14, rim: rim(0x2f2018, 2) },
  bar: { fill: [0xa7ee66, 0x59b32f], radius: 12, shine: 0.45 },
  barGold: { fill: [0xffe27a, 0xf0a528], radius: 12, shine: 0.45 },
  barRed: { fill: [0xff9583, 0xda3f31], radius: 12, shine: 0.4 },
  bubble: { fill: 0xffffff, radius: 22, rim: rim(0xcaa678, 3) },
  scrollBar: { fill: 0x5b3a26, fillAlpha: 0.35, radius: 4 },
  line: { fill: 0xdcbf90 },
};

/** The size that an object gets when the package gives none. */
export const defaultSizes = {
  window: 720,
  button: [220, 84],
  picture: [100, 100],
  input: [480, 80],
  row: 100,
} as const;
