import type { PictureSize } from '../env/Environment';
import type { Insets, ShapeStyle } from '../scene/Visual';
import type { TextLook } from '../text/TextLayout';

/** A picture as the scene shows it. */
export interface Frame {
  /** The picture's file name without its ending. */
  readonly name: string;
  readonly width: number;
  readonly height: number;
  /** Where the pixels come from; a frame without a source is drawn as a tile. */
  readonly source: string | null;
  /** The part of the source that is shown; all of it when absent. */
  readonly region?: { x: number; y: number; width: number; height: number };
  /** The borders that keep their size when the picture is stretched. */
  readonly slices?: Insets;
  /** In place of a picture, a canvas that another program draws on. Each redraw shows it as it is then. */
  readonly canvas?: PictureSize;
  /** A drawn plate in place of a picture. */
  readonly plate?: ShapeStyle;
  /** Letters over the picture, or in its place, with their middle at (x, y). */
  readonly label?: { text: string; look: TextLook; x: number; y: number };
  /** What stands in for a picture that the bundle lacks. */
  readonly tile?: { label: string; color: number };
}
