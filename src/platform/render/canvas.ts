import { DOMAdapter } from 'pixi.js';
import { baseline, type TextLook } from '../text/TextLayout';
import { roundRect } from './roundRect';

export type Context = CanvasRenderingContext2D;

/** A canvas of at least one pixel and its context, for pictures that are read more often than drawn. */
export function makeCanvas(width: number, height: number): [HTMLCanvasElement, Context] {
  const size = [width, height].map((side) => Math.max(1, Math.ceil(side)));
  const canvas = DOMAdapter.get().createCanvas(...size) as HTMLCanvasElement;
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  context.roundRect ??= roundRect as Context['roundRect'];
  return [canvas, context];
}

export const css = (color: number, alpha = 1): string =>
  `rgba(${color >> 16}, ${(color >> 8) & 0xff}, ${color & 0xff}, ${alpha})`;

/** Moves a colour towards another; 0 keeps it. */
export function mix(color: number, other: number, share: number): number {
  const channel = (shift: number): number => {
    const from = (color >> shift) & 0xff;
    return Math.round(from + (((other >> shift) & 0xff) - from) * share) << shift;
  };
  return channel(16) | channel(8) | channel(0);
}

export function grey(color: number): number {
  const light = Math.round(0.299 * (color >> 16) + 0.587 * ((color >> 8) & 0xff) + 0.114 * (color & 0xff));
  return (light << 16) | (light << 8) | light;
}

/** The font that every text falls back to; the page loads it before anything is drawn. */
export const defaultFont = 'Noto Sans SC';

export function fontCss(
  { font, bold, italic }: Pick<TextLook, 'font' | 'bold' | 'italic'>,
  pixels: number,
): string {
  const family = font === '' || font === defaultFont ? '' : `"${font.replaceAll('"', '')}", `;
  return `${italic ? 'italic ' : ''}${bold ? 700 : 400} ${pixels}px ${family}"${defaultFont}", Arial, sans-serif`;
}

/** Where the baseline lies below the top of a run. */
export const baselineOf = ({ size }: Pick<TextLook, 'size'>): number => size * baseline;

/** Takes the colour out of a picture. */
export function greyCopy(picture: CanvasImageSource, width: number, height: number): HTMLCanvasElement {
  const [canvas, context] = makeCanvas(width, height);
  context.drawImage(picture, 0, 0, width, height);
  context.globalCompositeOperation = 'saturation';
  context.fillStyle = '#808080';
  context.fillRect(0, 0, width, height);
  context.globalCompositeOperation = 'destination-in';
  context.drawImage(picture, 0, 0, width, height);
  return canvas;
}
