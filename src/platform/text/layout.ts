/*
 * Turns pieces of text and pictures into positioned runs. Each piece is split into measured
 * glyphs, which are gathered into lines and broken where the box is too narrow; the lines are then
 * aligned in the box and neighbouring glyphs of one piece are joined into runs. Shrinking repeats
 * this whole path with smaller type until a layout fits, because a change of size also moves the
 * breaks.
 */
import type { Frame } from '../assets/Frame';
import { characters } from './characters';
import { advance } from './measure';
import { lineHeight, type TextLayout, type TextLook, type TextRun } from './TextLayout';

/** What is to be laid out: text of one look, or a picture that stands in the text. */
export interface TextPiece {
  text: string;
  look: TextLook;
  picture?: Frame;
}

export interface TextBox {
  width: number;
  height: number;
  align: 'left' | 'center' | 'right';
  valign: 'top' | 'middle' | 'bottom';
  /** Lines longer than the width are broken. */
  wrap: boolean;
  /** Extra room between lines. */
  lineGap: number;
  /** Extra room between characters. */
  letterGap: number;
}

/**
 * The width includes the gap after the glyph; a picture has empty text, which the break rules
 * recognise it by.
 */
interface Glyph {
  text: string;
  width: number;
  piece: TextPiece;
}

interface Line {
  glyphs: Glyph[];
  width: number;
  height: number;
  /** Ends within a word that is wider than the box. */
  tearsWord: boolean;
}

const noLineStart = /^[,.!?:;)\]}%，。！？：；、）】》」』”’…·~％]/;
const noLineEnd = /[([{（【《「『“‘]$/;
/**
 * Lines may break beside these characters without a space. The range also covers surrogates, so an
 * emoji stored as a pair counts as wide.
 */
const wide = /^[\u2e80-\uffef]/;

/** Breaks the pieces into lines and places them in the box. */
export function layoutText(pieces: readonly TextPiece[], box: TextBox): TextLayout {
  return placeLines(breakLines(pieces, box), box);
}

function placeLines(lines: readonly Line[], box: TextBox): TextLayout {
  const width = lines.reduce((most, line) => Math.max(most, line.width), 0);
  const height = lines.reduce((sum, line) => sum + line.height, box.lineGap * (lines.length - 1));
  const runs: TextRun[] = [];
  // Text taller than the box makes the room negative, so with bottom or middle alignment it starts
  // above the box.
  let y = shift(box.valign, box.height - height);
  for (const line of lines) {
    placeLine(line, shift(box.align, box.width - line.width), y, box.letterGap, runs);
    y += line.height + box.lineGap;
  }
  return { width, height, runs };
}

const smallest = 0.4;

/** Like `layoutText`, with type small enough for the text to stay inside the box. */
export function shrinkText(pieces: readonly TextPiece[], box: TextBox): TextLayout {
  const full = fittingLayout(pieces, box);
  if (full !== null) return full;
  let [low, high] = [smallest, 1];
  let best: TextLayout | null = null;
  // Five halvings narrow the range from 0.6 to about 0.019. The lower bound rises only to a scale
  // that fitted, so the best layout is always the latest that did.
  for (let round = 0; round < 5; round++) {
    const scale = (low + high) / 2;
    const layout = fittingLayout(scaled(pieces, scale), box);
    if (layout !== null) [low, best] = [scale, layout];
    else high = scale;
  }
  // When no round fitted, the smallest scale is used without a check, and the text may still reach
  // beyond the box.
  return best ?? layoutText(scaled(pieces, smallest), box);
}

/** The room above and below the characters of a line may reach over the edges. */
function fittingLayout(pieces: readonly TextPiece[], box: TextBox): TextLayout | null {
  const lines = breakLines(pieces, box);
  const layout = placeLines(lines, box);
  const slack = (layout.runs[0]?.size ?? 0) * (lineHeight - 1);
  const isInside = layout.width <= box.width + 0.5 && layout.height <= box.height + slack;
  // A torn word counts as not fitting even inside the box, so shrinking goes on until the word is
  // whole.
  return isInside && !lines.some((line) => line.tearsWord) ? layout : null;
}

function scaled(pieces: readonly TextPiece[], scale: number): TextPiece[] {
  const looks = new Map<TextLook, TextLook>();
  return pieces.map((piece) => {
    // Only the type size shrinks, rounded to whole numbers and at least 1; pictures, gaps and
    // outlines keep their size.
    const look = looks.get(piece.look) ?? {
      ...piece.look,
      size: Math.max(1, Math.round(piece.look.size * scale)),
    };
    looks.set(piece.look, look);
    return { ...piece, look };
  });
}

function breakLines(pieces: readonly TextPiece[], box: TextBox): Line[] {
  const lines: Line[] = [];
  let glyphs: Glyph[] = [];
  let width = 0;
  let height = 0;
  const close = (end: Glyph[], look: TextLook | undefined, tearsWord = false): void => {
    const lineWidth = end.reduce((sum, glyph) => sum + glyph.width, 0);
    height = end.reduce((most, glyph) => Math.max(most, heightOf(glyph.piece)), 0);
    // An empty line has no glyphs to measure, so it takes its height from the look of the piece at
    // hand.
    if (end.length === 0 && look !== undefined) height = look.size * lineHeight;
    lines.push({ glyphs: end, width: Math.max(0, lineWidth - box.letterGap), height, tearsWord });
  };
  for (const piece of pieces) {
    for (const glyph of glyphsOf(piece, box.letterGap)) {
      if (glyph.text === '\n') {
        close(glyphs, piece.look);
        [glyphs, width] = [[], 0];
        continue;
      }
      glyphs.push(glyph);
      width += glyph.width;
      // A space may hang over the edge, since it is dropped if the line breaks after it. A single
      // glyph stays even when too wide, so no line is broken off empty. The gap after the last
      // glyph does not count.
      if (!box.wrap || width - box.letterGap <= box.width + 0.01 || glyph.text === ' ' || glyphs.length < 2)
        continue;
      const between = breakPoint(glyphs);
      // What follows the break opens the next line; without a break point just the last glyph
      // moves, and the word is torn.
      const rest = glyphs.splice(between ?? glyphs.length - 1);
      while (glyphs.length > 1 && glyphs.at(-1)!.text === ' ') glyphs.pop();
      close(glyphs, piece.look, between === undefined);
      glyphs = rest;
      width = rest.reduce((sum, one) => sum + one.width, 0);
    }
  }
  close(glyphs, pieces.at(-1)?.look);
  return lines;
}

/** Where a line whose last character no longer fits can end without tearing a word. */
function breakPoint(glyphs: readonly Glyph[]): number | undefined {
  // Searches backwards so that the line stays as full as possible. For "一二三四五，" it rejects 5,
  // where the comma would lead, and answers 4. It stops before 0, which would leave the line
  // empty.
  for (let index = glyphs.length - 1; index > 0; index--) {
    const [before, after] = [glyphs[index - 1]!.text, glyphs[index]!.text];
    if (noLineStart.test(after) || noLineEnd.test(before)) continue;
    if (before === ' ' || before === '' || after === '' || wide.test(before) || wide.test(after))
      return index;
  }
  return undefined;
}

function* glyphsOf(piece: TextPiece, letterGap: number): Generator<Glyph> {
  const { look, picture } = piece;
  if (picture !== undefined) {
    yield { text: '', width: picture.width + letterGap, piece };
    return;
  }
  for (const text of characters(piece.text)) {
    if (text === '\r') continue;
    yield {
      text,
      width: text === '\n' ? 0 : advance(text, look.font, look.bold) * look.size + letterGap,
      piece,
    };
  }
}

function heightOf({ look, picture }: TextPiece): number {
  return picture === undefined ? look.size * lineHeight : picture.height;
}

/** Joins neighbours of one piece into runs; pictures and small type stand in the middle of the line. */
function placeLine(line: Line, x: number, y: number, letterGap: number, runs: TextRun[]): void {
  let run: TextRun | undefined;
  let owner: TextPiece | undefined;
  for (const { text, width, piece } of line.glyphs) {
    // Compares pieces, not looks: two neighbouring pieces with the same look still become two
    // runs.
    if (run === undefined || piece !== owner) {
      const height = heightOf(piece);
      run = { ...piece.look, text: '', x, y: y + (line.height - height) / 2, width: 0, height, letterGap };
      if (piece.picture !== undefined) run.picture = piece.picture;
      owner = piece;
      runs.push(run);
    }
    run.text += text;
    run.width += width;
    x += width;
  }
  // Gaps between runs stay in the widths, but the one after the line's last glyph goes, as in the
  // line's own width.
  if (run !== undefined) run.width -= letterGap;
}

function shift(place: TextBox['align'] | TextBox['valign'], room: number): number {
  if (place === 'left' || place === 'top') return 0;
  return place === 'right' || place === 'bottom' ? room : room / 2;
}
