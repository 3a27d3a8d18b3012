import type { Node } from './Node';

/** What of a node changed since the renderer last looked. */
export enum Change {
  Transform = 1,
  Shown = 2,
  Visual = 4,
  Children = 8,
  Clip = 16,
  DrawList = 32,
}

/** The nodes changed since the last drawn frame. Nothing is gathered until somebody draws. */
export const changes = {
  watched: false,
  nodes: [] as Node[],
};
