/*
 * Checks line breaking, placement and shrinking in a box 100 wide, with type of size 20 unless a
 * test changes it. The expected breaks correspond to five Chinese characters or ten Latin letters
 * to a line.
 */
import { describe, expect, it } from 'vitest';
import { layoutText, shrinkText, type TextBox } from './layout';
import type { TextLook } from './TextLayout';

const look: TextLook = { font: '', size: 20, color: 0, bold: false, italic: false, underline: false };
const box: TextBox = {
  width: 100,
  height: 100,
  align: 'left',
  valign: 'top',
  wrap: true,
  lineGap: 0,
  letterGap: 0,
};

const linesOf = (text: string, change: Partial<TextBox> = {}) =>
  layoutText([{ text, look }], { ...box, ...change }).runs.map((run) => run.text);

describe('layoutText', () => {
  it.each([
    ['一二三四五六七', ['一二三四五', '六七']],
    ['一二三四五，六', ['一二三四', '五，六']],
    ['go to the next town', ['go to the', 'next town']],
    ['Abcdefghijklmnopqr', ['Abcdefghij', 'klmnopqr']],
    ['一\n二', ['一', '二']],
  ])('breaks %j between words and keeps signs off line starts', (text, lines) => {
    expect(linesOf(text)).toEqual(lines);
  });

  it('keeps one line when told not to break', () => {
    expect(linesOf('一二三四五六七', { wrap: false })).toEqual(['一二三四五六七']);
  });

  it('places lines and looks side by side in the box', () => {
    const big = { ...look, size: 40 };
    const { runs, width, height } = layoutText(
      [
        { text: '一', look },
        { text: '二', look: big },
      ],
      { ...box, align: 'center', valign: 'bottom' },
    );
    expect([width, height]).toEqual([60, 50]);
    // The line is 40 × 1.25 = 50 high and starts at 50; the small run is 25 high and sits 12.5
    // lower. Horizontally, (100 - 60) / 2 = 20.
    expect(runs.map(({ x, y }) => [x, y])).toEqual([
      [20, 62.5],
      [40, 50],
    ]);
  });

  it('shrinks type until the text stays inside', () => {
    const { runs, width } = shrinkText([{ text: '一二三四五六七八', look }], {
      ...box,
      height: 25,
      wrap: false,
    });
    expect(width).toBeLessThanOrEqual(100);
    // Eight characters take 96 at size 12 but 104 at size 13.
    expect(runs[0]!.size).toBe(12);
  });
});
