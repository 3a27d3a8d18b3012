/*
 * Paints substitute pictures on a canvas, with the shorter side deciding between a labelled plaque
 * and a landscape. The same test sets the resolution in tileScale, so both must keep using
 * isLandscape. The drawing helpers work in the tile's own units, because drawTile scales the
 * context before it calls them. Nothing here is truly random: equal arguments lead to the same
 * shapes.
 */
import type { Frame } from '../assets/Frame';
import { characters } from '../text/characters';
import { type Context, css, defaultFont, grey, makeCanvas, mix } from './canvas';

type Tile = NonNullable<Frame['tile']>;

/** From this size on a missing picture is a background, and a landscape stands in for it. */
const landscapeSize = 500;

/**
 * The shorter side counts, so a banner of 1200 by 90 is still a plaque.
 */
const isLandscape = (width: number, height: number): boolean => Math.min(width, height) >= landscapeSize;

/** Draws what stands in for a picture that the bundle lacks. */
export function drawTile(
  tile: Tile,
  width: number,
  height: number,
  scale: number,
  greyed: boolean,
): HTMLCanvasElement {
  const [canvas, context] = makeCanvas(width * scale, height * scale);
  // A canvas has whole pixels only, so the scale is taken from its real size; the drawing then
  // fills it to the edge even where width * scale is a fraction.
  context.scale(canvas.width / width, canvas.height / height);
  const color = greyed ? grey(tile.color) : tile.color;
  if (isLandscape(width, height)) drawLandscape(context, width, height, color, tile.label);
  else drawPlaque(context, width, height, color, tile.label);
  return canvas;
}

/** Backgrounds are soft, so few pixels are enough for them. */
export const tileScale = (width: number, height: number, density: number): number =>
  isLandscape(width, height) ? 0.5 : density;

/** A rounded plate in the tile's colour with a bright rim and its label. */
function drawPlaque(context: Context, width: number, height: number, color: number, label: string): void {
  const size = Math.min(width, height);
  const radius = size * 0.16;
  const rim = Math.max(1, size * 0.035);
  const blend = context.createLinearGradient(0, 0, 0, height);
  blend.addColorStop(0, css(mix(color, 0xffffff, 0.34)));
  blend.addColorStop(1, css(mix(color, 0x1a1030, 0.18)));
  context.fillStyle = css(mix(color, 0x1a1030, 0.5));
  context.beginPath();
  context.roundRect(0, 0, width, height, radius);
  context.fill();
  context.fillStyle = blend;
  context.beginPath();
  // The inner radius shrinks by the rim so that both curves share a centre: a size of 100 gives 16
  // outside, a rim of 3.5 and 12.5 inside.
  context.roundRect(rim, rim, width - 2 * rim, height - 2 * rim, radius - rim);
  context.fill();
  context.save();
  // Clips to the inner plate, which is still the current path; a beginPath before this would lose
  // it. The restore lifts the clip again for the bright line.
  context.clip();
  drawGem(context, width, height, size);
  context.restore();
  context.strokeStyle = css(0xffffff, 0.4);
  context.lineWidth = rim * 0.6;
  context.beginPath();
  context.roundRect(rim * 1.5, rim * 1.5, width - 3 * rim, height - 3 * rim, radius - rim * 1.5);
  context.stroke();
  drawLabel(context, width, height, mix(color, 0x140a24, 0.72), label);
}

/** A faint cut stone behind the label, with light from above. */
function drawGem(context: Context, width: number, height: number, size: number): void {
  const [x, y, reach] = [width / 2, height / 2, size * 0.42];
  const corner = (angle: number): [number, number] => [
    x + Math.cos(angle) * reach,
    y + Math.sin(angle) * reach,
  ];
  for (let side = 0; side < 6; side++) {
    // Starts at the top and goes clockwise, as y points down. Sides 0 and 5 therefore meet at the
    // top and get the strongest white, and side 3 at the bottom gets the weakest.
    const from = (side * Math.PI) / 3 - Math.PI / 2;
    context.fillStyle = css(0xffffff, [0.2, 0.1, 0.03, 0.01, 0.05, 0.14][side]);
    context.beginPath();
    context.moveTo(x, y);
    context.lineTo(...corner(from));
    context.lineTo(...corner(from + Math.PI / 3));
    context.fill();
  }
}

/** Short labels in one line, longer ones in two. */
function drawLabel(context: Context, width: number, height: number, dark: number, label: string): void {
  const all = characters(label);
  const half = Math.ceil(all.length / 2);
  // Seven characters split into four and three, but a plate that is flat for its width keeps them
  // in one line.
  const lines = all.length > 4 && height > width * 0.6 ? [all.slice(0, half), all.slice(half)] : [all];
  const room = width * 0.8;
  context.font = `700 10px "${defaultFont}", Arial, sans-serif`;
  const texts = lines.map((line) => line.join(''));
  // Measured at 10px, so a tenth is the width per unit of font size. The minimum of 1 keeps an
  // empty label from dividing by zero.
  const widest = Math.max(1, ...texts.map((text) => context.measureText(text).width / 10));
  // The tightest limit wins: two lines on 100 by 100 with a widest of 2.5 allow 32 by width, 28.2
  // by line height and 36 at most, so 28.2.
  const size = Math.min(room / widest, (height * 0.62) / lines.length / 1.1, height * 0.36);
  if (size < 4) return;
  context.font = `700 ${size}px "${defaultFont}", Arial, sans-serif`;
  context.textAlign = 'center';
  context.lineJoin = 'round';
  context.lineWidth = size * 0.2;
  context.strokeStyle = css(dark, 0.85);
  context.fillStyle = '#fff';
  texts.forEach((text, index) => {
    // The baseline sits 0.36 of the size below the middle to centre the letters. At height 100 and
    // size 20, two lines land at 46 and 68.4.
    const y = height / 2 + size * 0.36 + (index - (texts.length - 1) / 2) * size * 1.12;
    context.strokeText(text, width / 2, y);
    context.fillText(text, width / 2, y);
  });
}

/** Hills under a sky in the tile's colour; the label only decides their shape. */
function drawLandscape(context: Context, width: number, height: number, color: number, label: string): void {
  let seed = [...label].reduce((sum, character) => (sum * 31 + character.charCodeAt(0)) % 9973, 7);
  // Gives values from 0 up to but not including 1. The order of calls is part of the picture: one
  // more call before the hills would reshape all of them.
  const random = (): number => {
    seed = (seed * 137 + 29) % 9973;
    return seed / 9973;
  };
  const sky = context.createLinearGradient(0, 0, 0, height);
  sky.addColorStop(0, css(mix(color, 0x2a3f78, 0.3)));
  sky.addColorStop(0.55, css(mix(color, 0xfff2d8, 0.62)));
  sky.addColorStop(1, css(mix(color, 0xfff2d8, 0.3)));
  context.fillStyle = sky;
  context.fillRect(0, 0, width, height);

  const [sunX, sunY] = [width * (0.2 + random() * 0.6), height * (0.16 + random() * 0.14)];
  // The glow stays almost solid up to 0.13 of its radius and drops sharply by 0.16, which makes
  // the sun's disc; the rest is haze.
  const glow = context.createRadialGradient(sunX, sunY, 0, sunX, sunY, width * 0.5);
  glow.addColorStop(0, css(0xfffbe6, 0.95));
  glow.addColorStop(0.13, css(0xfffbe6, 0.85));
  glow.addColorStop(0.16, css(0xfffbe6, 0.35));
  glow.addColorStop(1, css(0xfffbe6, 0));
  context.fillStyle = glow;
  context.fillRect(0, 0, width, height);

  const layers = 5;
  // Goes from the farthest hills to the nearest, each filled down to the bottom edge, so that
  // later layers cover the feet of earlier ones. Farther layers are paler and nearer ones bluer.
  for (let layer = 0; layer < layers; layer++) {
    const depth = (layer + 1) / layers;
    const base = height * (0.4 + 0.13 * layer);
    const [wave, phase, rise] = [1.2 + random() * 1.6, random() * 7, height * (0.075 - 0.008 * layer)];
    const ground = context.createLinearGradient(0, base - rise, 0, base + height * 0.25);
    const shade = mix(mix(color, 0xfff2d8, 0.5 * (1 - depth)), 0x24406a, 0.06 + 0.26 * depth);
    ground.addColorStop(0, css(mix(shade, 0xfff2d8, 0.16)));
    ground.addColorStop(1, css(shade));
    context.fillStyle = ground;
    context.beginPath();
    context.moveTo(0, height);
    // Runs up to 8 units further so that the last point reaches the right edge: a width of 750
    // ends at 752.
    for (let x = 0; x <= width + 8; x += 8) {
      const at = (x / width) * Math.PI * wave;
      context.lineTo(x, base - rise * (Math.sin(at + phase) + 0.45 * Math.sin(at * 2.7 + phase * 2)));
    }
    context.lineTo(width, height);
    context.fill();
  }
}
