// What the scripts that draw the characters share: outlined shapes, and the files of `assets/actors`.
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

export const folder = join(import.meta.dirname, '../assets/actors');
export const line = '#4a2c20';
export const steel = ['#eef4fb', '#9db2cb'];
export const wood = ['#c98a52', '#935a30'];
export const gold = ['#ffe08a', '#e0a136'];

export const shape = (d, fill, width = 5) =>
  `<path d="${d}" fill="${fill}" stroke="${line}" stroke-width="${width}" stroke-linejoin="round"/>`;
export const stroke = (d, color, width, more = '') =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" ${more}/>`;
/** A line with an outline of its own. */
export const band = (d, color, width) => stroke(d, line, width + 7) + stroke(d, color, width);
export const dot = (x, y, r, fill, width = 3) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" stroke="${line}" stroke-width="${width}"/>`;
export const shine = (d, width = 5) => stroke(d, '#fff', width, 'opacity=".7"');

/** The margin keeps what reaches over the edges; the middle stays where it is. */
export function picture(path, width, height, blends, body, margin = 0) {
  const defs = Object.entries(blends).map(
    ([id, [from, to]]) =>
      `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`,
  );
  const file = join(folder, `${path}.svg`);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(
    file,
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width + 2 * margin}" height="${height + 2 * margin}" viewBox="${-margin} ${-margin} ${width + 2 * margin} ${height + 2 * margin}">
  <defs>${defs.join('')}</defs>
  ${body.join('\n  ')}
</svg>
`,
  );
}
