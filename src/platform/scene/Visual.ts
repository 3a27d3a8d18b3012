import type { Frame } from '../assets/Frame';
import type { TextLayout } from '../text/TextLayout';

/** What a node itself shows, beneath its children. The renderer only reads it. */
export type Visual = PictureVisual | ShapeVisual | TextVisual;

export interface Insets {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Where the upper left corner lies in the node's own space (y upwards); at its origin when absent. */
interface Placed {
  left?: number;
  top?: number;
}

export interface PictureVisual extends Placed {
  kind: 'picture';
  frame: Frame;
  width: number;
  height: number;
  /** The borders that keep their size when the picture is stretched. */
  slices?: Insets;
  /** 0xffffff leaves the picture as it is, 0 makes a silhouette. */
  tint: number;
  /** The shown share of the picture, from the left or from below. */
  fill?: { amount: number; method: 'horizontal' | 'vertical' };
}

export interface ShapeVisual extends Placed {
  kind: 'shape';
  width: number;
  height: number;
  style: ShapeStyle;
  tint: number;
}

/** A rounded plate: one colour or a vertical blend, with an optional rim and shadow. */
export interface ShapeStyle {
  fill: number | readonly [top: number, bottom: number];
  fillAlpha?: number;
  radius?: number;
  rim?: { color: number; width: number; alpha?: number };
  /** A soft light along the upper edge. */
  shine?: number;
  shadow?: { color: number; alpha: number; offset: number };
}

export interface TextVisual {
  kind: 'text';
  layout: TextLayout;
  /** 0 none, 1 one bitmap, 2 shared characters. */
  cacheMode: 0 | 1 | 2;
  /** Colours of the corners in the order top left, top right, bottom left, bottom right. */
  corners?: readonly [number, number, number, number];
}
