import { Format } from '#framework/helpers/Format';
import { ColorStr, RichTextImg, RichTextOutLine, SizeStr } from '#framework/helpers/richText';
import { NumToWrord } from './numberWords';

/** At most this many characters, with the suffix when some were cut off. */
function TextSlice(text: string, length: number, suffix = ''): string {
  return text.length <= length ? text : text.slice(0, length) + suffix;
}

/** Sets the characters apart when the spacing is above 0. */
function LetterSpacing(text: string, spacing: number): string {
  return spacing > 0 ? text.split('').join(' ') : text;
}

type Corners = readonly [number, number, number, number];

/** Paints the corners of a text: the two lower ones, then the two upper ones. */
function TextGradualChange(field: { corners: Corners | undefined }, [a, b, c, d]: Corners): void {
  field.corners = [c, d, a, b];
}

export const TextHelper = {
  ColorStr,
  RichTextOutLine,
  RichTextImg,
  SizeStr,
  TextSlice,
  Format,
  NumToWrord,
  LetterSpacing,
  TextGradualChange,
};
