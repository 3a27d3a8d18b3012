import type { Insets, ShapeStyle } from '../scene/Visual';
import { type Context, css, grey, makeCanvas, mix } from './canvas';

/** How a plate is rastered: small, and stretched between its insets where it is the same all along. */
export interface PlateCut {
  key: string;
  width: number;
  height: number;
  /** The room around the plate for its shadow. */
  margin: number;
  insets: Insets;
}

const keys = new WeakMap<ShapeStyle, string>();

function keyOf(style: ShapeStyle): string {
  let key = keys.get(style);
  if (key === undefined) {
    key = JSON.stringify(style);
    keys.set(style, key);
  }
  return key;
}

export function cutPlate(style: ShapeStyle, width: number, height: number): PlateCut {
  const margin = style.shadow === undefined ? 0 : Math.ceil(style.shadow.offset * 2);
  const corner = Math.ceil(Math.max(style.radius ?? 0, style.rim?.width ?? 0) + margin) + 1;
  const stretchesDown =
    typeof style.fill === 'number' && style.shine === undefined && height > 2 * corner + 2;
  const stretchesAcross = width > 2 * corner + 2;
  const across = stretchesAcross ? margin + corner : 0;
  const down = stretchesDown ? margin + corner : 0;
  const cut = {
    width: stretchesAcross ? 2 * corner + 2 : width,
    height: stretchesDown ? 2 * corner + 2 : height,
    margin,
    insets: { left: across, right: across, top: down, bottom: down },
  };
  return { key: `${keyOf(style)}|${cut.width}x${cut.height}`, ...cut };
}

export function drawPlate(
  style: ShapeStyle,
  cut: PlateCut,
  density: number,
  greyed: boolean,
): HTMLCanvasElement {
  const { width, height, margin } = cut;
  const [canvas, context] = makeCanvas((width + 2 * margin) * density, (height + 2 * margin) * density);
  const color = greyed ? grey : (value: number): number => value;
  const radius = Math.min(style.radius ?? 0, width / 2, height / 2);
  const rim = Math.min(style.rim?.width ?? 0, width / 2, height / 2);
  // The last pixels are whole ones too; half filled ones would show as a soft edge.
  context.scale(canvas.width / (width + 2 * margin), canvas.height / (height + 2 * margin));
  context.translate(margin, margin);

  if (style.shadow !== undefined) {
    const { alpha, offset } = style.shadow;
    drawShadow(context, width, height, radius, css(color(style.shadow.color), alpha), offset);
  }
  if (style.rim !== undefined) {
    outline(context, 0, width, height, radius);
    outline(context, rim, width, height, radius);
    context.fillStyle = css(color(style.rim.color), style.rim.alpha ?? 1);
    context.fill('evenodd');
    context.beginPath();
  }

  // Half a pixel under the rim, so that nothing shines through between the two.
  const inner = rim > 0 ? rim - 0.5 / density : 0;
  const [top, bottom] = typeof style.fill === 'number' ? [style.fill, style.fill] : style.fill;
  const blend = context.createLinearGradient(0, inner, 0, height - inner);
  blend.addColorStop(0, css(color(top), style.fillAlpha));
  blend.addColorStop(1, css(color(bottom), style.fillAlpha));
  context.beginPath();
  outline(context, inner, width, height, radius);
  context.fillStyle = blend;
  context.fill();
  if (style.shine !== undefined) drawShine(context, rim, width, height, radius, style.shine);
  if (rim > 2 && top !== bottom) drawEdges(context, rim, width, height, radius, color(mix(bottom, 0, 0.35)));
  return canvas;
}

/** Adds a rounded rectangle, the given distance inside the plate's edge, to the path. */
function outline(context: Context, inset: number, width: number, height: number, radius: number): void {
  context.roundRect(inset, inset, width - 2 * inset, height - 2 * inset, Math.max(0, radius - inset));
}

function drawShadow(
  context: Context,
  width: number,
  height: number,
  radius: number,
  color: string,
  offset: number,
) {
  // The shape itself stays out of the picture, so that plates one can see through have no dark ground.
  const away = 4000;
  const { a: scaleX, d: scaleY } = context.getTransform();
  context.save();
  context.shadowColor = color;
  context.shadowBlur = offset * 0.9 * scaleY;
  context.shadowOffsetX = away * scaleX;
  context.shadowOffsetY = offset * scaleY;
  context.beginPath();
  context.translate(-away, 0);
  outline(context, 0, width, height, radius);
  context.fill();
  context.restore();
  context.beginPath();
}

/** A band of light over the upper half, ending in a soft edge. */
function drawShine(
  context: Context,
  rim: number,
  width: number,
  height: number,
  radius: number,
  light: number,
): void {
  const inset = rim + Math.min(3, height * 0.05);
  const depth = height * 0.5 - inset;
  if (depth <= 2) return;
  const blend = context.createLinearGradient(0, inset, 0, inset + depth);
  blend.addColorStop(0, css(0xffffff, light));
  blend.addColorStop(1, css(0xffffff, light * 0.15));
  const corner = Math.max(0, Math.min(radius - inset, depth));
  context.fillStyle = blend;
  context.beginPath();
  context.roundRect(inset, inset, width - 2 * inset, depth, [corner, corner, corner / 2, corner / 2]);
  context.fill();
}

/** A light line under the upper rim and a dark one above the lower, which make the plate look solid. */
function drawEdges(
  context: Context,
  rim: number,
  width: number,
  height: number,
  radius: number,
  dark: number,
): void {
  const line = Math.min(3, height * 0.04);
  for (const [color, alpha, shift] of [[0xffffff, 0.5, line] as const, [dark, 0.35, -line] as const]) {
    context.save();
    context.beginPath();
    outline(context, rim, width, height, radius);
    context.clip();
    context.beginPath();
    outline(context, rim, width, height, radius);
    context.roundRect(rim, rim + shift, width - 2 * rim, height - 2 * rim, Math.max(0, radius - rim));
    context.fillStyle = css(color, alpha);
    context.fill('evenodd');
    context.restore();
  }
}
