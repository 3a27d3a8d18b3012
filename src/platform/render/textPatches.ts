/*
 * Turns laid-out text runs into patches in one of two ways. Either glyphPatches emits a patch for
 * each character that is not a space, with textures from Glyphs, or drawText paints the whole text
 * into one canvas and bitmapPatch places the sheet for it. Both ways walk the pen with
 * eachCharacter and take underlines from underlineOf, so they lay characters out alike. The key,
 * the picture and its place all start from the corner that extentOf finds, so a change there moves
 * all three together.
 */
import type { TextVisual } from '../scene/Visual';
import { characters } from '../text/characters';
import { advance } from '../text/measure';
import type { TextRun } from '../text/TextLayout';
import { baselineOf, css, fontCss, grey, makeCanvas, mix } from './canvas';
import type { Glyphs } from './Glyphs';
import type { Patch } from './Patch';
import type { Sheet } from './Sheet';

/** Below this distance from half a pixel, rounding could go either way for the two edges of a character. */
const nudge = 0.02;

/** Calls back for every character of a run with the place of the pen. */
function eachCharacter(run: TextRun, callback: (character: string, x: number) => void): void {
  let { x } = run;
  for (const character of characters(run.text)) {
    if (character !== ' ') callback(character, x);
    // The advance counts per unit of font size and the gap is added as it is: 0.5 at size 20 with
    // a gap of 2 moves the pen by 12. Spaces are not called back but still move it.
    x += advance(character, run.font, run.bold) * run.size + run.letterGap;
  }
}

const underlineOf = (run: TextRun) => ({
  x: run.x,
  y: run.y + baselineOf(run) + run.size * 0.1,
  width: run.width,
  height: Math.max(1, run.size / 16),
});

/** A text made of characters that all texts share. */
export function glyphPatches(runs: readonly TextRun[], glyphs: Glyphs, greyed: boolean): Patch[] {
  const patches: Patch[] = [];
  const color = greyed ? grey : (value: number): number => value;
  const add = (run: TextRun, tint: number, outline: number): void => {
    const glyphOf = glyphs.of(run, outline);
    const baseline = run.y + baselineOf(run);
    eachCharacter(run, (character, x) => {
      const { texture, left, top, width, height, isColored } = glyphOf(character);
      // Coloured glyphs get white in place of the run's colour, while their outlines are tinted
      // like those of other characters.
      patches.push({
        texture,
        x: x + left + nudge,
        y: baseline + top + nudge,
        width,
        height,
        tint: isColored && outline === 0 ? 0xffffff : tint,
        crisp: true,
      });
    });
  };
  // The outlines of all runs come before the first fill, so that in list order no outline covers a
  // neighbouring run's letters.
  for (const run of runs) {
    if (run.outline !== undefined) add(run, color(run.outline.color), run.outline.width);
  }
  for (const run of runs) {
    add(run, color(run.color), 0);
    if (run.underline) patches.push({ texture: glyphs.spot, tint: color(run.color), ...underlineOf(run) });
  }
  return patches;
}

/** The room that a text takes with its outlines, in units. */
function extentOf(runs: readonly TextRun[]) {
  // One spare unit, plus the largest sum of outline and slant: an italic run of size 20 with an
  // outline of 2 gives 1 + 2 + 5 = 8. There must be at least one run, as Math.max of nothing is
  // -Infinity.
  const border =
    1 + Math.max(...runs.map((run) => (run.outline?.width ?? 0) + (run.italic ? run.size * 0.25 : 0)));
  const left = Math.floor(Math.min(...runs.map((run) => run.x)) - border);
  const top = Math.floor(Math.min(...runs.map((run) => run.y)) - border);
  const right = Math.max(...runs.map((run) => run.x + run.width)) + border;
  const bottom = Math.max(...runs.map((run) => run.y + run.height + run.size * 0.1)) + border;
  return { left, top, width: right - left, height: bottom - top };
}

/** Tells texts apart that look different as bitmaps; where they stand in their fields does not matter. */
export function bitmapKey(runs: readonly TextRun[], corners: TextVisual['corners'], greyed: boolean): string {
  // The corner is floored, so positions keep their fraction: without outlines, x = 10.5 and x =
  // 12.5 both give 1.5 and share a key, but x = 12 gives 1, because its pixels fall differently.
  const { left, top } = extentOf(runs);
  const parts = runs.map((run) => [
    run.text,
    run.x - left,
    run.y - top,
    run.size,
    run.color,
    run.font,
    run.bold,
    run.italic,
    run.underline,
    run.letterGap,
    run.outline?.color,
    run.outline?.width,
  ]);
  return `text|${JSON.stringify([parts, corners, greyed])}`;
}

/** A text drawn as one picture. */
export function drawText(
  runs: readonly TextRun[],
  corners: TextVisual['corners'],
  density: number,
  greyed: boolean,
): HTMLCanvasElement {
  const { left, top, width, height } = extentOf(runs);
  const [canvas, context] = makeCanvas(width * density, height * density);
  const color = greyed ? grey : (value: number): number => value;
  context.fontKerning = 'none';
  context.lineJoin = 'round';
  const draw = (run: TextRun, put: (character: string, x: number, y: number) => void): void => {
    context.font = fontCss(run, run.size * density);
    // Only the baseline snaps to whole pixels; the pen's x keeps its fraction.
    const y = Math.round((run.y + baselineOf(run) - top) * density);
    eachCharacter(run, (character, x) => put(character, (x - left) * density, y));
  };
  for (const run of runs) {
    if (run.outline === undefined) continue;
    context.strokeStyle = css(color(run.outline.color));
    // A stroke lies half inside the letter, where the fill covers it later, hence the doubling: an
    // outline of 2 at density 1.5 strokes 6 pixels, of which 3 show.
    context.lineWidth = run.outline.width * 2 * density;
    draw(run, (character, x, y) => context.strokeText(character, x, y));
  }
  for (const run of runs) {
    context.fillStyle = css(color(run.color));
    draw(run, (character, x, y) => context.fillText(character, x, y));
    if (run.underline) {
      const line = underlineOf(run);
      const at = [(line.x - left) * density, (line.y - top) * density] as const;
      context.fillRect(...at, line.width * density, line.height * density);
    }
  }
  if (corners !== undefined) paintCorners(canvas, corners.map(color));
  return canvas;
}

/** Multiplies the picture with a blend between the colours of its corners. */
function paintCorners(canvas: HTMLCanvasElement, colors: readonly number[]): void {
  const { width, height } = canvas;
  const [topLeft = 0, topRight = 0, bottomLeft = 0, bottomRight = 0] = colors;
  const [plain, copy] = makeCanvas(width, height);
  copy.drawImage(canvas, 0, 0);
  const context = canvas.getContext('2d')!;
  context.globalCompositeOperation = 'multiply';
  // A linear gradient blends along one axis only, so vertical gradients in 32 strips approximate
  // the blend across. One strip is enough when left and right agree.
  const columns = topLeft === topRight && bottomLeft === bottomRight ? 1 : 32;
  for (let column = 0; column < columns; column++) {
    const share = (column + 0.5) / columns;
    const blend = context.createLinearGradient(0, 0, 0, height);
    blend.addColorStop(0, css(mix(topLeft, topRight, share)));
    blend.addColorStop(1, css(mix(bottomLeft, bottomRight, share)));
    context.fillStyle = blend;
    // Neighbouring strips share a rounded edge: at width 100 the first covers 0 to 3 and the
    // second 3 to 6. An overlap would be multiplied twice, a gap not at all.
    const from = Math.round((column * width) / columns);
    context.fillRect(from, 0, Math.round(((column + 1) * width) / columns) - from, height);
  }
  // Multiplying also fills the transparent pixels around the letters, so the untouched copy cuts
  // the result back to its former alpha.
  context.globalCompositeOperation = 'destination-in';
  context.drawImage(plain, 0, 0);
}

export function bitmapPatch(sheet: Sheet, runs: readonly TextRun[], density: number): Patch {
  const { left, top } = extentOf(runs);
  const { width, height } = sheet;
  // The size comes from the sheet's pixels rather than from the extent, which keeps the picture at
  // exactly `density` pixels per unit.
  const place = { x: left + nudge, y: top + nudge, width: width / density, height: height / density };
  return { texture: sheet.part(), ...place, tint: 0xffffff, crisp: true };
}
