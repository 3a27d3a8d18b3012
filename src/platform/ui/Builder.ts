import { Arrangement, type BuiltChild } from './Arrangement';
import { type Bindings, commonBindings } from './Bindings';
import type { ChildDef, ComponentDef } from './definitions';
import { addGears } from './gears';
import { hug } from './hug';
import { componentKinds, kinds } from './kinds';
import { PageController } from './PageController';
import { readChild } from './packageText';
import type { RelationKind } from './Relations';
import { ScrollPane } from './ScrollPane';
import { Transition } from './Transition';
import type { UIComponent } from './UIComponent';
import { UIEvent } from './UIEvent';
import { UIGroup } from './UIGroup';
import type { UIList } from './UIList';
import type { UIObject } from './UIObject';
import { UIPlate } from './UIPlate';

/** Finds a component's description by package and name. */
export type Lookup = (packageName: string, component: string) => ComponentDef | undefined;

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
    if (def.pivot !== undefined) component.setPivot(...def.pivot, def.anchor ?? false);
    for (const [controller, pages] of Object.entries(def.controllers ?? {})) {
      component.controllers.set(controller, new PageController(controller, pages));
    }
    const children = yield* this.buildChildren(component, def, bindings);
    component.arrangement = new Arrangement(component, def, children, this.lookup);
    this.connect(component, def, children);
    component.arrangement.settle();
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
    if (def.plate !== undefined) component.addChild(backPlate(component, def.plate));
    for (const [name, given] of Object.entries(def.children ?? {})) {
      const childDef = readChild(given);
      const object = yield* this.buildChild(component.packageName, name, childDef, bindings);
      children.push({ object, def: childDef });
      component.addChild(object);
      if (childDef.fill === true) cover(component, object);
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
      const [owner, component] = def.is.includes('/')
        ? (def.is.split('/') as [string, string])
        : [packageName, def.is];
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
    const make = componentKinds.get(kind);
    if (make === undefined) throw new Error(`Unknown kind of component: ${kind}`);
    return make();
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
    const hugged = def.hugs === undefined ? null : component.getChild<UIList>(def.hugs);
    if (hugged !== null) hug(component, hugged);
    if (def.scroll !== undefined) component.scrollPane = new ScrollPane(component, def.scroll);
    if (def.clip === true || def.scroll !== undefined) component.clipped = true;
  }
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

/** The plate on which a component's children lie. */
function backPlate(component: UIComponent, name: string): UIPlate {
  const plate = new UIPlate();
  plate.setup({ is: 'plate', text: name });
  cover(component, plate);
  return plate;
}

/** Keeps a child as large as its parent. */
function cover(component: UIComponent, object: UIObject): void {
  component.on(UIEvent.SizeChanged, () => object.setSize(component.width, component.height));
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
