import { parseColor } from './colors';
import type { TextLook } from './TextLayout';

/** A stretch of text with one look, or the address of a picture that stands in the text. */
export interface MarkupPiece {
  text: string;
  look: TextLook;
  picture?: string;
}

const linkColor = 0x2f7fd6;

/** `<tag ...>` and `</tag>`, `[tag=...]` and `[/tag]`, or an escaped character. */
const token =
  /<(?<end>\/?)(?<tag>[a-z]+)(?<value>[\s=][^<>]*?)?\s*\/?>|\[(?<end2>\/?)(?<tag2>[a-z]+)(?:=(?<value2>[^[\]]*))?\]|&(?<sign>lt|gt|amp|quot|apos|#91);/gi;

const signs: Record<string, string> = { lt: '<', gt: '>', amp: '&', quot: '"', apos: "'", '#91': '[' };

/** What each tag changes for the text inside; nothing when its value makes no sense. */
const tags: Record<string, (value: string) => Partial<TextLook> | undefined> = {
  b: () => ({ bold: true }),
  i: () => ({ italic: true }),
  u: () => ({ underline: true }),
  color: (value) => ({ color: parseColor(value) }),
  size: (value) => (Number(value) > 0 ? { size: Number(value) } : undefined),
  url: (value) => ({ link: value, underline: true }),
  outline: (value) => {
    const color = /color=['"]?(#?[0-9a-f]+)/i.exec(value)?.[1] ?? '#000000';
    const width = Number(/width=['"]?([\d.]+)/i.exec(value)?.[1] ?? 1);
    // It would eat thin strokes.
    return width > 0 ? { outline: { color: parseColor(color), width }, bold: true } : { outline: undefined };
  },
};

/** Makes a text safe to stand in rich text, where it is then shown as it is. */
export function escapeMarkup(text: string): string {
  return text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/\[/g, '&#91;');
}

/** Splits rich text into pieces of one look each. Unknown tags are shown as text. */
export function parseMarkup(text: string, base: TextLook): MarkupPiece[] {
  const pieces: MarkupPiece[] = [];
  const open: { tag: string; change: Partial<TextLook> }[] = [];
  let look = base;
  const addText = (part: string): void => {
    const last = pieces.at(-1);
    if (part === '') return;
    if (last !== undefined && last.look === look && last.picture === undefined) last.text += part;
    else pieces.push({ text: part, look });
  };

  let from = 0;
  for (const match of text.matchAll(token)) {
    addText(text.slice(from, match.index));
    from = match.index + match[0].length;
    const groups = match.groups!;
    if (groups.sign !== undefined) {
      addText(signs[groups.sign.toLowerCase()]!);
      continue;
    }
    const tag = (groups.tag ?? groups.tag2)!.toLowerCase();
    const value = (groups.value ?? groups.value2 ?? '').replace(/^\s*=?/, '').replace(/^(['"])(.*)\1$/, '$2');
    const ends = (groups.end ?? groups.end2) === '/';
    const picture = tag === 'img' ? /src=['"]?([^'"\s]+)/i.exec(value)?.[1] : undefined;
    if (tag === 'br') addText('\n');
    else if (picture !== undefined) pieces.push({ text: '', look, picture });
    else if (ends && tag in tags) {
      const index = open.findLastIndex((one) => one.tag === tag);
      if (index >= 0) open.splice(index, 1);
      look = Object.assign({}, base, ...open.map((one) => one.change));
    } else {
      const change = ends ? undefined : tags[tag]?.(value);
      if (change === undefined) {
        addText(match[0]);
        continue;
      }
      // A link has its own colour unless the text around it was given one.
      if (tag === 'url' && open.every((one) => one.change.color === undefined)) change.color = linkColor;
      open.push({ tag, change });
      look = { ...look, ...change };
    }
  }
  addText(text.slice(from));
  return pieces;
}
