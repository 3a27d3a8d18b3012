import type { Texture } from 'pixi.js';

/** A rectangle of a picture at its place in a node's space, y downwards. */
export interface Patch {
  texture: Texture;
  x: number;
  y: number;
  width: number;
  height: number;
  tint: number;
  /** Kept on whole pixels of the screen, as text needs it. */
  crisp?: boolean;
}
