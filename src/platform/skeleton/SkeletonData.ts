import type { ShapeStyle } from '../scene/Visual';
import type { Key } from '../tween/keys';

/** A puppet as its file describes it. */
export interface SkeletonData {
  /** Bones by name, parents first. */
  bones: Record<string, BoneDef>;
  /** What is drawn, from back to front, beneath the node's children. */
  slots?: Record<string, SlotDef>;
  /** Child nodes that move with a bone, by their path: `"skin/tou": "head"`. */
  parts?: Record<string, string>;
  animations: Record<string, AnimationDef>;
  /** What plays in place of an animation that the puppet lacks. */
  fallback?: string;
}

export interface BoneDef {
  parent?: string;
  at?: [x: number, y: number];
  angle?: number;
  scale?: [x: number, y: number];
}

export interface SlotDef {
  bone: string;
  picture?: string;
  /** A drawn plate in place of a picture. */
  plate?: ShapeStyle;
  /** The size that is drawn; the picture's own when absent. */
  size?: [width: number, height: number];
  at?: [x: number, y: number];
  angle?: number;
  scale?: [x: number, y: number];
  alpha?: number;
  color?: string;
}

/** What a bone's keys can move; turns, places and growth are told relative to the bone's own. */
export type BoneValue = 'x' | 'y' | 'angle' | 'scaleX' | 'scaleY';

export interface AnimationDef {
  duration: number;
  bones?: Record<string, Partial<Record<BoneValue, Key[]>>>;
  /** How opaque slots are, in place of their own opacity. */
  alpha?: Record<string, Key[]>;
  events?: [time: number, name: string][];
}
