/*
 * Checks how rich text is split into pieces of one look and how an escaped text comes back
 * unchanged. The table and the escaping case go through a helper that reduces each piece to its
 * text and what differs from a shared base look, while the link case reads the piece itself.
 */
import { describe, expect, it } from 'vitest';
import { escapeMarkup, parseMarkup } from './markup';
import type { TextLook } from './TextLayout';

const base: TextLook = { font: '', size: 20, color: 0x111111, bold: false, italic: false, underline: false };

/** Each piece as its text and what differs from the base look. */
function parse(text: string) {
  return parseMarkup(text, base).map(({ text: part, look, picture }) => {
    // Walks the piece's look, not the base, so a property the base lacks, such as an outline,
    // shows up too.
    const changed = Object.entries(look).filter(([key, value]) => value !== base[key as keyof TextLook]);
    return picture === undefined ? [part, Object.fromEntries(changed)] : { picture };
  });
}

describe('parseMarkup', () => {
  // A closing tag ends only its own latest opening, so z stays italic in the crossed row. Unknown
  // tags join neighbouring text of the same look, which makes the last row one piece.
  it.each([
    ['plain', [['plain', {}]]],
    [
      'a<color=#FF8000>b</color>c',
      [
        ['a', {}],
        ['b', { color: 0xff8000 }],
        ['c', {}],
      ],
    ],
    ['<size=30><color=#ffffff>x</color></size>', [['x', { size: 30, color: 0xffffff }]]],
    [
      '<outline color=#00ff00 width=3>x</outline>',
      [['x', { outline: { color: 0x00ff00, width: 3 }, bold: true }]],
    ],
    [
      '<b>x<i>y</b>z</i>',
      [
        ['x', { bold: true }],
        ['y', { bold: true, italic: true }],
        ['z', { italic: true }],
      ],
    ],
    [
      '[b]x[/b]<br/>y',
      [
        ['x', { bold: true }],
        ['\ny', {}],
      ],
    ],
    ["1<img src='ui://Common/Coin'/>2", [['1', {}], { picture: 'ui://Common/Coin' }, ['2', {}]]],
    ['3 < 5, [活动] <hero> [x] </hero>', [['3 < 5, [活动] <hero> [x] </hero>', {}]]],
  ])('%s', (text, expected) => {
    expect(parse(text)).toEqual(expected);
  });

  it('gives links their target, underlined', () => {
    const [, link] = parseMarkup('see [url=https://example.com/a?b=1]here[/url]', base);
    expect(link).toMatchObject({
      text: 'here',
      look: { link: 'https://example.com/a?b=1', underline: true },
    });
  });

  it('shows an escaped text as it was written', () => {
    // The entity in the name must not come back as a bare ampersand; escaping replaces ampersands
    // before it adds entities of its own.
    const name = '<color=#ff0000>[url=x]A&amp;B[/url]';
    expect(parse(escapeMarkup(name))).toEqual([[name, {}]]);
  });
});
