import type { Measurer } from '../text/measure';
import { defaultFont, fontCss, makeCanvas } from './canvas';

/** Characters are measured at this size; their widths grow with the type. */
const sample = 100;

/** Chinese letters all are as wide as they are high, also those whose font is still on its way. */
const isSquare = (character: string): boolean => character >= '\u3000' && character <= '\u9fff';

/** Measures with the page's fonts. Fonts must be loaded before their first character is measured. */
export function measureFonts(): Measurer {
  const [, context] = makeCanvas(1, 1);
  context.fontKerning = 'none';
  const fonts = new Map<string, Map<string, number>>();
  return (character, font, bold) => {
    if (isSquare(character) && (font === '' || font === defaultFont)) return 1;
    const key = bold ? `${font}|bold` : font;
    let widths = fonts.get(key);
    if (widths === undefined) {
      widths = new Map();
      fonts.set(key, widths);
    }
    let width = widths.get(character);
    if (width === undefined) {
      context.font = fontCss({ font, bold, italic: false }, sample);
      width = context.measureText(character).width / sample;
      widths.set(character, width);
    }
    return width;
  };
}
