import type { Insets, ShapeStyle } from '../scene/Visual';

/** A package file: what a person writes by hand. */
export interface PackageDef {
  components?: Record<string, ComponentDef>;
  /**
   * Pictures by item name: a path in the bundle, a drawn plate, or an SVG. "Item*" stands for all names that begin
   * so; the rest of the name takes the place of the "*" in the path or drawing.
   */
  pictures?: Record<string, string | PictureDef>;
  /** Sounds by item name: paths in the bundle. */
  sounds?: Record<string, string>;
  /** Bitmap fonts by item name. */
  fonts?: Record<string, FontDef>;
}

export interface PictureDef {
  path?: string;
  /** What a small drawn picture consists of: the elements of an SVG of the picture's size. */
  svg?: string;
  /** The name of a plate of the theme, or a plate of its own. */
  plate?: string | ShapeStyle;
  /** Letters over the picture, with their middle at a place of their own or in its middle. */
  label?: FontDef & { text: string; at?: [x: number, y: number] };
  size?: [width: number, height: number];
  slices?: Insets;
}

export interface FontDef {
  font?: string;
  size: number;
  color: string;
  outline?: { color: string; width: number };
  /** What single characters are drawn as: "k" as a whole word, say. */
  words?: Record<string, string>;
}

export type ComponentKind = 'component' | 'button' | 'label' | 'progress' | 'combo';

export interface ComponentDef {
  /** A component of the same package that this one is like, but for what it says itself. */
  like?: string;
  /** What the component is built on; a plain component when absent. */
  is?: ComponentKind;
  size?: [width: number, height: number];
  /** Hold wherever the component is put, unless it is said otherwise there. */
  pivot?: [x: number, y: number];
  anchor?: boolean;
  /** The plate of the theme that lies beneath all children. */
  plate?: string;
  /** Named children in drawing order; a short text is enough for the ordinary child. */
  children?: Record<string, string | Partial<ChildDef>>;
  /** Controllers: the names of their pages. */
  controllers?: Record<string, string[]>;
  transitions?: Record<string, TransitionDef>;
  /**
   * How children without a place are laid out: in rows down the page (the usual), in one row, in which texts take
   * the width that is left, in one column, or not at all.
   */
  flow?: 'page' | 'row' | 'column' | 'none';
  /** The list that the component is only as tall as. */
  hugs?: string;
  gap?: number;
  padding?: number | [top: number, right: number, bottom: number, left: number];
  /** The area that a frame leaves for the window around it: its children flow in there. */
  content?: [x: number, y: number, width: number, height: number];
  scroll?: 'vertical' | 'horizontal' | 'both';
  /** Cuts off what reaches over the edges. */
  clip?: boolean;
  /** Off: touches on areas without a child fall through. */
  solid?: boolean;
  /** Custom data, kept as its JSON text. */
  data?: unknown;
  /** Settings of the kind (a button's mode, a progress bar's direction, ...). */
  [setting: string]: unknown;
}

/** One child. `is` names a kind (text, rich, input, image, loader, list, plate, group) or a component. */
export interface ChildDef {
  is: string;
  at?: [x: number, y: number];
  /** Always as large as the parent. */
  fill?: boolean;
  size?: [width: number, height: number];
  pivot?: [x: number, y: number];
  /** The pivot is also the point that `at` places. */
  anchor?: boolean;
  scale?: number | [x: number, y: number];
  rotation?: number;
  alpha?: number;
  visible?: boolean;
  touchable?: boolean;
  greyed?: boolean;
  text?: string;
  icon?: string;
  font?: string;
  fontSize?: number;
  color?: string;
  bold?: boolean;
  outline?: string | { color: string; width: number };
  /** Texts: the theme's style, when `is` does not name it. */
  style?: string;
  /** Texts: how field and text fit each other; see `AutoSize`. */
  autosize?: 'none' | 'shrink' | 'height' | 'both';
  /** Texts that follow their width: how wide they get before the type gets smaller. */
  most?: number;
  /** Texts: 1 keeps them on one line. */
  lines?: number;
  lineGap?: number;
  letterGap?: number;
  align?: 'left' | 'center' | 'right';
  valign?: 'top' | 'middle' | 'bottom';
  /** The group that the child belongs to. */
  group?: string;
  /** How the child follows its parent's size, or a sibling's place and size. */
  follow?: string | Record<string, string>;
  /** Per controller: the pages on which the child shows. */
  pages?: Record<string, number | string | (number | string)[]>;
  /** For buttons, per controller: the page that a tap shows. */
  opens?: Record<string, number | string>;
  /** Per controller: settings that a page changes (text, at, size, alpha, greyed, ...). */
  looks?: Record<string, Record<string, Partial<ChildDef>>>;
  data?: unknown;
  [setting: string]: unknown;
}

export interface TransitionDef {
  /** Starts by itself when the component is shown. */
  auto?: boolean;
  repeat?: number;
  steps: TransitionStep[];
}

/** One step: what changes on which child, from when, for how long. */
export interface TransitionStep {
  child?: string;
  at?: number;
  for?: number;
  move?: [from: [number, number], to: [number, number]];
  alpha?: [from: number, to: number];
  scale?: [from: number, to: number];
  rotate?: [from: number, to: number];
  visible?: boolean;
  /** A named moment that code can wait for. */
  label?: string;
  ease?: string;
}
