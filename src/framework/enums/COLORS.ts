const TEXT_COLORS = {
  White: 0xffffff,
  Black: 0x000000,
  Gray1: 0x515151,
  Gray2: 0xb4b4b4,
  Gray4: 0xededed,
  Yellow1: 0xfae7bd,
  Yellow2: 0x311700,
  Yellow3: 0xf5ad00,
  Yellow4: 0xa38760,
  Yellow5: 0x944f20,
  Yellow6: 0xc19353,
  Yellow7: 0x4b3526,
  Yellow8: 0xffdd82,
  Yellow9: 0xffea74,
  Red1: 0xff3a3a,
  Red2: 0x4f0400,
  Red3: 0xfe4f91,
  Red4: 0x4a001c,
  Red5: 0xd42f1e,
  Red6: 0xff9696,
  Red7: 0xfe5454,
  Green1: 0x45be29,
  Green2: 0x092f00,
  Green3: 0x2a8d13,
  Green4: 0x77e35e,
  Blue1: 0x15acd7,
  Blue2: 0x08647b,
  Blue3: 0x000b2f,
  Blue4: 0x7eeeff,
  Purple1: 0xd657f6,
  Purple2: 0x2f002d,
  Purple3: 0xebadff,
  Orange1: 0xf57212,
  Orange2: 0xcc4f15,
} as const;

/** The named colours, as 0xrrggbb. */
export const COLORS = {
  ...TEXT_COLORS,
  /** The lower and upper colours of names of the multi-coloured grade. */
  ColorDown: 0xfdea54,
  ColorUp: 0x9cfe55,
  /** The five fields of spirits. */
  LingShi1: 0x9eef9d,
  LingShi2: 0xf0a5f9,
  LingShi3: 0xfee290,
  LingShi4: 0x9aeafe,
  LingShi5: 0xfe9489,
} as const;

export type TextColorName = keyof typeof TEXT_COLORS;

/** Six lower-case digits, as the rich-text markup wants them. */
export function colorDigits(color: number): string {
  return color.toString(16).padStart(6, '0');
}

/** The colours that rich text uses, as its markup wants them. */
export const COLORSTR = Object.fromEntries(
  Object.entries(TEXT_COLORS).map(([name, color]) => [name, colorDigits(color)]),
) as Readonly<Record<TextColorName, string>>;
