import type { Frame } from '../assets/Frame';

/** How a piece of text looks. */
export interface TextLook {
  font: string;
  size: number;
  color: number;
  bold: boolean;
  italic: boolean;
  underline: boolean;
  outline?: { color: number; width: number };
  /** The target of a link. */
  link?: string;
}

/** A piece of text (or an inline picture) with one look, placed within its field. */
export interface TextRun extends TextLook {
  text: string;
  /** Left and top of the run in the field, y downwards. */
  x: number;
  y: number;
  width: number;
  height: number;
  /** Extra room between its characters. */
  letterGap: number;
  picture?: Frame;
}

/** A text broken into lines and measured; the renderer draws it as it stands. */
export interface TextLayout {
  /** The size that the text takes, whatever the size of its field. */
  width: number;
  height: number;
  runs: TextRun[];
}

/** The height of a line and the depth of its baseline, in font sizes. */
export const lineHeight = 1.25;
export const baseline = 0.99;
