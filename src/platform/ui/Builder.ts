import { type Bindings, commonBindings } from './Bindings';
import type { ChildDef, ComponentDef } from './definitions';
import { type Area, type FlowItem, flowLine, flowPage, pageHeight } from './flow';
import { addGears } from './gears';
import { kinds } from './kinds';
import { PageController } from './PageController';
import type { RelationKind } from './Relations';
import { ScrollPane } from './ScrollPane';
import { Transition } from './Transition';
import { defaultSizes, textStyles } from './theme';
import type { UIComponent } from './UIComponent';
import { UIGroup } from './UIGroup';
import type { UIObject } from './UIObject';

/** Finds a component's description by package and name. */
export type Lookup = (packageName: string, component: string) => ComponentDef | undefined;

/** Kinds whose objects take a row of their own when the layout places them. */
const wideKinds = new Set(['rich', 'list', 'plate', ...Object.keys(textStyles)]);
const tallKinds = new Set(['list']);

/**
 * Builds components from their packages' descriptions. `build` is a generator that pauses after every child,
 * so that a large window can be spread over frames.
 */
export class Builder {
  constructor(private readonly lookup: Lookup) {}

  *build(packageName: string, name: string, bindings: Bindings | null): Generator<void, UIComponent> {
    const def = this.lookup(packageName, name);
    if (def === undefined) throw new Error(`No component ${name} in package ${packageName}`);
    const type = (bindings ?? commonBindings).find(packageName, name);
    const component = type === undefined ? this.create(def.is ?? 'component') : new type();
    component.packageName = packageName;
    component.resourceName = name;
    component.name = name;
    component.bindings = bindings;
    if (def.data !== undefined) component.data = JSON.stringify(def.data);
    if (def.solid === false) component.solid = false;
    for (const [controller, pages] of Object.entries(def.controllers ?? {})) {
      component.controllers.set(controller, new PageController(controller, pages));
    }
    const children = yield* this.buildChildren(component, def, bindings);
    this.layOut(component, def, children);
    this.connect(component, def, children);
    component.define(def);
    component.onConstruct();
    return component;
  }

  private *buildChildren(
    component: UIComponent,
    def: ComponentDef,
    bindings: Bindings | null,
  ): Generator<void, BuiltChild[]> {
    const children: BuiltChild[] = [];
    for (const [name, given] of Object.entries(def.children ?? {})) {
      const childDef = typeof given === 'string' ? parseShort(given) : given;
      const object = yield* this.buildChild(component.packageName, name, childDef, bindings);
      children.push({ object, def: childDef });
      component.addChild(object);
      yield;
    }
    return children;
  }

  private *buildChild(
    packageName: string,
    name: string,
    def: ChildDef,
    bindings: Bindings | null,
  ): Generator<void, UIObject> {
    const make = kinds.get(def.is);
    let object: UIObject;
    if (make === undefined) {
      const [owner, component] = def.is.includes('/') ? (def.is.split('/') as [string, string]) : [packageName, def.is];
      object = yield* this.build(owner, component, bindings);
    } else {
      object = make();
      object.packageName = packageName;
      if ('bindings' in object) (object as UIComponent).bindings = bindings;
    }
    object.name = name;
    applyCommon(object, def);
    object.setup(def);
    object.onSetup();
    return object;
  }

  private create(kind: string): UIComponent {
    const make = kinds.get(kind);
    if (make === undefined) throw new Error(`Unknown kind of component: ${kind}`);
    return make() as UIComponent;
  }

  // ---- layout

  /** Gives the component its size and every child without a place of its own one. */
  private layOut(component: UIComponent, def: ComponentDef, children: BuiltChild[]): void {
    const gap = def.gap ?? 16;
    const board = children.find(({ object }) => object.name === 'board');
    const flowing = def.flow === 'none' ? [] : children.filter((child) => isFlowing(child, board));
    const items = flowing.map(flowItem);
    const frame = board && this.lookup(board.object.packageName, board.object.resourceName);
    const natural = this.naturalSize(def, children, items, board?.object, frame, gap);
    const [width, height] = def.size ?? natural;
    component.setSize(width, height);
    if (board !== undefined) this.fitBoard(component, board, width, height);
    const area = contentArea(def, component, board, frame);
    const places =
      def.flow === 'row' || def.flow === 'column'
        ? flowLine(items, area, gap, def.flow === 'column')
        : flowPage(items, area, gap);
    flowing.forEach(({ object, def: childDef }, index) => {
      const place = places[index]!;
      if (childDef.size === undefined && (items[index]!.wide || items[index]!.tall)) object.setSize(place.width, place.height);
      object.setPosition(place.x, place.y);
    });
  }

  private naturalSize(
    def: ComponentDef,
    children: BuiltChild[],
    items: FlowItem[],
    board: UIObject | undefined,
    frame: ComponentDef | undefined,
    gap: number,
  ): [number, number] {
    const { top, right, bottom, left } = paddingOf(def);
    const placed = children.filter((child) => child.def.at !== undefined || child.object === board);
    const reachX = Math.max(0, ...placed.map(({ object }) => object.x + object.width));
    const reachY = Math.max(0, ...placed.map(({ object }) => object.y + object.height));
    if (items.length === 0) return [reachX, reachY];
    const line = def.flow === 'row' || def.flow === 'column';
    const flowWidth = line
      ? flowLine(items, { x: 0, y: 0, width: 0, height: 0 }, gap, def.flow === 'column').reduce((max, place) => Math.max(max, place.x + place.width), 0)
      : defaultSizes.window;
    if (board === undefined || frame === undefined) {
      const width = Math.max(reachX, flowWidth + left + right);
      return [width, Math.max(reachY, pageHeight(items, width - left - right, gap) + top + bottom)];
    }
    const [frameWidth = board.width, frameHeight = board.height] = frame.size ?? [];
    const [, , contentWidth, contentHeight] = frame.content ?? [0, 0, frameWidth, frameHeight];
    if (items.some((item) => item.tall)) return [board.width, board.height];
    const needed = pageHeight(items, contentWidth - left - right, gap) + top + bottom;
    return [board.width, Math.max(360, needed + frameHeight - contentHeight)];
  }

  private fitBoard(component: UIComponent, board: BuiltChild, width: number, height: number): void {
    if (board.def.size !== undefined || board.def.at !== undefined) return;
    board.object.setSize(Math.min(board.object.width, width), height);
    board.object.setPosition((component.width - board.object.width) / 2, 0);
  }

  // ---- what ties the children together

  private connect(component: UIComponent, def: ComponentDef, children: BuiltChild[]): void {
    for (const { object, def: childDef } of children) {
      const group = childDef.group === undefined ? null : component.getChild(childDef.group);
      if (group instanceof UIGroup) group.add(object);
      addFollow(component, object, childDef.follow);
      addGears(component, object, childDef);
    }
    for (const [name, transition] of Object.entries(def.transitions ?? {})) {
      component.transitions.set(name, new Transition(name, component, transition));
      if (transition.auto) component.getTransition(name)?.play();
    }
    if (def.scroll !== undefined) component.scrollPane = new ScrollPane(component, def.scroll);
    if (def.clip === true || def.scroll !== undefined) component.clipped = true;
  }
}

interface BuiltChild {
  object: UIObject;
  def: ChildDef;
}

/** "CommonButton/ButtonBigGreen 购买": what it is, then its text. */
function parseShort(text: string): ChildDef {
  const end = text.indexOf(' ');
  return end < 0 ? { is: text } : { is: text.slice(0, end), text: text.slice(end + 1) };
}

function applyCommon(object: UIObject, def: ChildDef): void {
  if (def.size !== undefined) object.setSize(...def.size);
  if (def.pivot !== undefined) object.setPivot(...def.pivot, def.anchor ?? false);
  if (def.at !== undefined) object.setPosition(...def.at);
  if (typeof def.scale === 'number') object.setScale(def.scale);
  else if (def.scale !== undefined) object.setScale(...def.scale);
  if (def.rotation !== undefined) object.rotation = def.rotation;
  if (def.alpha !== undefined) object.alpha = def.alpha;
  if (def.visible !== undefined) object.visible = def.visible;
  if (def.touchable !== undefined) object.touchable = def.touchable;
  if (def.greyed !== undefined) object.greyed = def.greyed;
  if (def.data !== undefined) object.data = JSON.stringify(def.data);
}

function isFlowing({ object, def }: BuiltChild, board: BuiltChild | undefined): boolean {
  if (def.at !== undefined || object === board?.object || object instanceof UIGroup) return false;
  return object.name !== 'fullscreen' && object.name !== 'liuhaiscreen';
}

function flowItem({ object, def }: BuiltChild): FlowItem {
  const sized = def.size !== undefined;
  return {
    width: object.width,
    height: object.height,
    wide: !sized && wideKinds.has(def.is),
    tall: !sized && tallKinds.has(def.is),
  };
}

function paddingOf(def: ComponentDef): { top: number; right: number; bottom: number; left: number } {
  const padding = def.padding ?? 0;
  const [top, right, bottom, left] = typeof padding === 'number' ? [padding, padding, padding, padding] : padding;
  return { top, right, bottom, left };
}

/** Where children flow: inside the frame's content area, else the whole component, less the padding. */
function contentArea(
  def: ComponentDef,
  component: UIComponent,
  board: BuiltChild | undefined,
  frame: ComponentDef | undefined,
): Area {
  const { top, right, bottom, left } = paddingOf(def);
  let area: Area = { x: 0, y: 0, width: component.width, height: component.height };
  if (board !== undefined && frame?.content !== undefined) {
    const [x, y, width, height] = frame.content;
    const { object } = board;
    const [frameWidth, frameHeight] = frame.size ?? [object.width, object.height];
    area = {
      x: object.x + x,
      y: object.y + y,
      width: width + object.width - frameWidth,
      height: height + object.height - frameHeight,
    };
  }
  return {
    x: area.x + left,
    y: area.y + top,
    width: area.width - left - right,
    height: area.height - top - bottom,
  };
}

/** "width right" follows the parent; { "TxtName": "x right" } a sibling. */
function addFollow(component: UIComponent, object: UIObject, follow: ChildDef['follow']): void {
  if (follow === undefined) return;
  if (typeof follow === 'string') {
    object.relations.add(component, follow.split(' ') as RelationKind[]);
    return;
  }
  for (const [name, kindsText] of Object.entries(follow)) {
    const sibling = component.getChild(name);
    if (sibling !== null) object.relations.add(sibling, kindsText.split(' ') as RelationKind[]);
    else console.error(`[${component.resourceName}] ${object.name} follows a missing sibling: ${name}`);
  }
}
