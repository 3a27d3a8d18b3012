import { Rectangle, Texture } from 'pixi.js';
import { advance } from '../text/measure';
import type { TextLook } from '../text/TextLayout';
import { type Context, fontCss } from './canvas';
import { GlyphPage } from './GlyphPage';

/** A drawn character. Its place is relative to the pen on the baseline, in units of the text. */
export interface Glyph {
  texture: Texture;
  left: number;
  top: number;
  width: number;
  height: number;
  /** Brings its own colours, as most emojis do. */
  isColored: boolean;
}

const pageLimit = 12;
const emoji = /\p{Extended_Pictographic}/u;

/** The characters that texts share, drawn once for each look. They are white; the texts tint them. */
export class Glyphs {
  private pages: GlyphPage[] = [];
  private looks = new Map<string, Map<string, Glyph>>();
  private _density = 1;

  /** Pixels per unit of text. */
  get density(): number {
    return this._density;
  }
  set density(value: number) {
    this._density = value;
    this.clear();
  }

  /** Too many pages: the texts that still show are better drawn anew. */
  get isFull(): boolean {
    return this.pages.length > pageLimit;
  }

  clear(): void {
    for (const page of this.pages) page.destroy();
    this.pages = [];
    this.looks.clear();
  }

  /** The glyphs of one look; a width draws the characters as fat as their outline. */
  of(look: TextLook, outline = 0): (character: string) => Glyph {
    const key = `${look.size}|${look.bold}|${look.italic}|${outline}|${look.font}`;
    let glyphs = this.looks.get(key);
    if (glyphs === undefined) {
      glyphs = new Map();
      this.looks.set(key, glyphs);
    }
    const known = glyphs;
    return (character) => {
      let glyph = known.get(character);
      if (glyph === undefined) {
        glyph = this.draw(character, look, outline);
        known.set(character, glyph);
      }
      return glyph;
    };
  }

  /** A white spot, for lines under texts. */
  get spot(): Texture {
    return this.of({ font: '', size: 4, color: 0, bold: false, italic: false, underline: false })('\u2588')
      .texture;
  }

  /** Sends the pages with new characters to the graphics card. */
  upload(): void {
    for (const page of this.pages) if (page.isChanged) page.update();
  }

  private draw(character: string, look: TextLook, outline: number): Glyph {
    const { density } = this;
    const size = look.size * density;
    const border = Math.ceil(outline * density) + 1;
    const up = Math.ceil(size * 1.05) + border;
    const down = Math.ceil(size * 0.32) + border;
    const slant = look.italic ? size * 0.25 : 0;
    const width = Math.ceil(advance(character, look.font, look.bold) * size + slant) + 2 * border;
    const { page, x, y } = this.place(width, up + down);
    const { context } = page;
    context.save();
    context.beginPath();
    context.rect(x, y, width, up + down);
    context.clip();
    context.font = fontCss(look, size);
    context.fillStyle = context.strokeStyle = '#fff';
    if (character === '\u2588') context.fillRect(x, y, width, up + down);
    if (outline > 0) {
      context.lineJoin = 'round';
      context.lineWidth = outline * 2 * density;
      context.strokeText(character, x + border, y + up);
    }
    context.fillText(character, x + border, y + up);
    context.restore();
    return {
      texture: new Texture({ source: page, frame: new Rectangle(x, y, width, up + down) }),
      left: -border / density,
      top: -up / density,
      width: width / density,
      height: (up + down) / density,
      isColored: emoji.test(character) && hasColor(context, x, y, width, up + down),
    };
  }

  private place(width: number, height: number): { page: GlyphPage; x: number; y: number } {
    const last = this.pages.at(-1);
    const room = last?.place(width, height);
    if (last !== undefined && room !== undefined) return { page: last, ...room };
    const page = new GlyphPage();
    this.pages.push(page);
    return { page, ...page.place(width, height)! };
  }
}

function hasColor(context: Context, x: number, y: number, width: number, height: number): boolean {
  const { data } = context.getImageData(x, y, width, height);
  for (let at = 0; at < data.length; at += 4) {
    const [red = 0, green = 0, blue = 0] = data.subarray(at, at + 3);
    if (Math.max(red, green, blue) - Math.min(red, green, blue) > 24) return true;
  }
  return false;
}
