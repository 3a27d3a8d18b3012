import type { Frame } from '../assets/Frame';

/** A piece of text (or an inline picture) with one look, placed within its field. */
export interface TextRun {
  text: string;
  /** Left and top of the run in the field, y downwards. */
  x: number;
  y: number;
  width: number;
  height: number;
  font: string;
  size: number;
  color: number;
  bold: boolean;
  italic: boolean;
  underline: boolean;
  outline?: { color: number; width: number };
  /** The target of a link. */
  link?: string;
  picture?: Frame;
}

/** A text broken into lines and measured; the renderer draws it as it stands. */
export interface TextLayout {
  width: number;
  height: number;
  runs: TextRun[];
}
