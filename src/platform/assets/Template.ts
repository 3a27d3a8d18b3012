import '../components';
import type { Component } from '../scene/Component';
import { classByName } from '../scene/classNames';
import { Node } from '../scene/Node';
import type { ShapeStyle } from '../scene/Visual';

/** One node of a template file, as a person writes it. */
export interface NodeDef {
  name?: string;
  at?: [x: number, y: number];
  size?: [width: number, height: number];
  scale?: number | [x: number, y: number];
  angle?: number;
  alpha?: number;
  active?: boolean;
  /** A picture of the bundle, shown around the node's position. */
  picture?: string;
  /** A drawn plate in place of a picture; its size is the node's. */
  plate?: ShapeStyle;
  /** The picture's tint, "#rrggbb". */
  color?: string;
  /**
   * Components by registered name with their properties. A text "@skin/head" is the node at that path below the
   * template's root, "@" the root itself, also inside lists.
   */
  components?: Record<string, Record<string, unknown>>;
  children?: NodeDef[];
}

/** A loaded tree of nodes from which copies are made. */
export class Template {
  constructor(
    readonly path: string,
    readonly def: NodeDef,
  ) {}

  /** The paths of all pictures that its copies show. */
  get pictures(): string[] {
    return [...new Set(picturesIn(this.def))];
  }

  /** A copy that stands in no scene yet. */
  instantiate(): Node {
    const pending: (() => void)[] = [];
    const root = build(this.def, pending, () => root);
    for (const setProperties of pending) setProperties();
    return root;
  }
}

function build(def: NodeDef, pending: (() => void)[], root: () => Node): Node {
  const node = new Node(def.name);
  if (def.at !== undefined) node.setPosition(...def.at);
  if (def.size !== undefined) [node.width, node.height] = def.size;
  if (typeof def.scale === 'number') node.setScale(def.scale);
  else if (def.scale !== undefined) node.setScale(...def.scale);
  if (def.angle !== undefined) node.angle = def.angle;
  if (def.alpha !== undefined) node.alpha = def.alpha;
  if (def.active !== undefined) node.active = def.active;
  const { picture, plate, color } = def;
  const sprite = picture !== undefined || plate !== undefined ? { Sprite: { picture, plate, color } } : {};
  for (const [name, properties] of Object.entries({ ...sprite, ...def.components })) {
    const type = classByName(name) as (new () => Component) | undefined;
    if (type === undefined) {
      console.error(`[Template] no component is registered as ${name}`);
      continue;
    }
    const component = node.addComponent(type);
    pending.push(() => Object.assign(component, resolve(properties, root())));
  }
  for (const child of def.children ?? []) node.addChild(build(child, pending, root));
  return node;
}

/** The properties with their node references filled in. */
function resolve(properties: object, root: Node): object {
  return Object.fromEntries(
    Object.entries(properties)
      .filter(([, value]) => value !== undefined)
      .map(([key, value]) => [key, reference(value, root)]),
  );
}

function reference(value: unknown, root: Node): unknown {
  if (Array.isArray(value)) return value.map((entry) => reference(entry, root));
  if (typeof value !== 'string' || !value.startsWith('@')) return value;
  return value === '@' ? root : root.find(value.slice(1));
}

/** What stands under "picture" and "pictures", however deep. */
function picturesIn(def: object): string[] {
  return Object.entries(def).flatMap(([key, value]) => {
    if (key === 'picture' || key === 'pictures') return value;
    return typeof value === 'object' && value !== null ? picturesIn(value) : [];
  });
}
