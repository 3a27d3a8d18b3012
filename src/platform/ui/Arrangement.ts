import { FramePhase, stage } from '../scene/Stage';
import type { ChildDef, ComponentDef } from './definitions';
import { type Area, type FlowItem, flowColumn, flowPage, flowRow, pageHeight, rowWidths } from './flow';
import { defaultSizes, textStyles } from './theme';
import { UIComponent } from './UIComponent';
import { UIGroup } from './UIGroup';
import type { UIObject } from './UIObject';

export interface BuiltChild {
  object: UIObject;
  def: ChildDef;
}

interface FlowingChild extends BuiltChild {
  wide: boolean;
  tall: boolean;
  /** What it was given last; what code has changed since stays as it is. */
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Kinds whose objects take the width that is there; an empty component is room for what code puts into it. */
const wideKinds: ReadonlySet<string> = new Set([
  'rich',
  'list',
  'plate',
  'component',
  ...Object.keys(textStyles),
]);
/** Kinds that take their share of the height. */
const tallKinds: ReadonlySet<string> = new Set(['list', 'component']);
/** Areas that the window manager sizes. */
const screenAreas: ReadonlySet<string> = new Set(['fullscreen', 'liuhaiscreen']);
const defaultGap = 20;
const smallestWindow = 300;

/** Components whose children moved or changed their size since the last frame. */
const pending = new Set<Arrangement>();

function settleAll(): void {
  for (const arrangement of pending) arrangement.settle();
  stage.offFrame(FramePhase.Layout, settleAll);
}

/**
 * Keeps a component's children without a place of their own in tidy ones. Hidden children take no room; when one
 * is shown, hidden or changes its size, the others move up before the frame is drawn. A component whose package
 * gives it no size grows with its children.
 */
export class Arrangement {
  private readonly flowing: FlowingChild[];
  /** The child that is the window's frame: the others flow inside its content area. */
  private readonly frame: BuiltChild | undefined;
  private readonly padding: { top: number; right: number; bottom: number; left: number };
  private readonly gap: number;
  private widthIsGiven: boolean;
  private heightIsGiven: boolean;
  private frameHeight = 0;
  private isWorking = false;

  constructor(
    private readonly component: UIComponent,
    private readonly def: ComponentDef,
    private readonly children: readonly BuiltChild[],
    private readonly lookup: (packageName: string, component: string) => ComponentDef | undefined,
  ) {
    this.frame = children.find(({ object }) => this.describe(object)?.content !== undefined);
    this.flowing =
      def.flow === 'none'
        ? []
        : children.filter((child) => this.isFlowing(child)).map((child) => this.flowingChild(child));
    this.gap = def.gap ?? defaultGap;
    this.padding = paddingOf(def);
    this.widthIsGiven = def.size !== undefined;
    this.heightIsGiven = def.size !== undefined;
    if (def.size !== undefined) component.setSize(...def.size);
    this.arrange();
  }

  /** A child has another size, or was shown or hidden. */
  childChanged(child: UIObject): void {
    if (this.isWorking) return;
    const flowing = this.flowing.find(({ object }) => object === child);
    if (flowing === undefined) return;
    if (child.width !== flowing.width) flowing.wide = false;
    if (child.height !== flowing.height) flowing.tall = false;
    pending.add(this);
    stage.onFrame(FramePhase.Layout, settleAll);
  }

  /** Somebody else gave the component a size: from now on that one holds. */
  resized(dw: number, dh: number): void {
    if (this.isWorking) return;
    if (dw !== 0) this.widthIsGiven = true;
    if (dh !== 0) this.heightIsGiven = true;
    this.arrange();
  }

  /** Puts the children into their places now when something has changed. */
  settle(): void {
    if (pending.delete(this) && !this.component.isDisposed) this.arrange();
  }

  private describe({ packageName, resourceName }: UIObject): ComponentDef | undefined {
    return resourceName === '' ? undefined : this.lookup(packageName, resourceName);
  }

  private isFlowing({ object, def }: BuiltChild): boolean {
    return (
      def.at === undefined &&
      def.fill !== true &&
      object !== this.frame?.object &&
      !(object instanceof UIGroup) &&
      !screenAreas.has(object.name)
    );
  }

  private flowingChild(child: BuiltChild): FlowingChild {
    const { object, def } = child;
    const sized = def.size !== undefined;
    const wide = !sized && def.autosize !== 'both' && wideKinds.has(def.is);
    const isLine = def.direction === 'horizontal';
    if (isLine && !sized) object.setSize(object.width, this.rowHeight(object, def));
    const { x, y, width, height } = object;
    return {
      ...child,
      wide,
      tall: !sized && !isLine && def.most === undefined && tallKinds.has(def.is),
      x,
      y,
      width,
      height,
    };
  }

  /** A list in one line is as high as its rows. */
  private rowHeight({ packageName }: UIObject, def: ChildDef): number {
    const item = String(def.item ?? def.text ?? '');
    const [owner, component] = item.includes('/')
      ? (item.split('/') as [string, string])
      : [packageName, item];
    return this.lookup(owner, component)?.size?.[1] ?? defaultSizes.row;
  }

  private arrange(): void {
    this.isWorking = true;
    const shown = this.flowing.filter(({ object }) => object.isVisible);
    this.fitWidths(shown);
    const { component } = this;
    const width = this.widthIsGiven ? component.width : this.naturalWidth(shown);
    const height = this.heightIsGiven ? component.height : this.naturalHeight(shown, width);
    this.resize(width, height);
    this.fitFrame();
    this.place(shown);
    this.isWorking = false;
  }

  /** Texts know their height once they have their width. */
  private fitWidths(shown: readonly FlowingChild[]): void {
    const width = this.widthIsGiven ? this.component.width : this.flowWidth;
    const inner = this.innerArea(width, 0).width;
    const isRow = this.def.flow === 'row';
    const widths =
      isRow && this.widthIsGiven ? rowWidths(shown.map(flowItem), inner, this.gap) : shown.map(() => inner);
    shown.forEach((child, index) => {
      const { object } = child;
      if (child.wide && (this.widthIsGiven || !isRow)) object.setSize(widths[index]!, object.height);
      child.width = object.width;
      if (object instanceof UIComponent) object.arrangement?.settle();
    });
  }

  /** The width on which a page flows when nobody has given one. */
  private get flowWidth(): number {
    return this.frame?.object.width ?? defaultSizes.window;
  }

  private naturalWidth(shown: readonly FlowingChild[]): number {
    const { left, right } = this.padding;
    const reach = this.reach(({ object }) => object.x + object.width);
    if (this.frame !== undefined) return this.frame.object.width;
    if (shown.length === 0) return reach;
    if (this.def.flow !== 'row')
      return Math.max(reach, this.def.flow === 'column' ? this.columnWidth(shown) : this.flowWidth);
    const used = shown.reduce((sum, { object }) => sum + object.width, this.gap * (shown.length - 1));
    return Math.max(reach, used + left + right);
  }

  private columnWidth(shown: readonly FlowingChild[]): number {
    const { left, right } = this.padding;
    const fixed = shown.filter(({ wide }) => !wide);
    if (fixed.length < shown.length) return this.flowWidth;
    return Math.max(...fixed.map(({ object }) => object.width)) + left + right;
  }

  private naturalHeight(shown: readonly FlowingChild[], width: number): number {
    const { top, bottom } = this.padding;
    const { frame } = this;
    const items = shown.map(flowItem);
    const innerWidth = this.innerArea(width, 0).width;
    const flowHeight = items.length === 0 ? 0 : this.flowHeight(items, innerWidth) + top + bottom;
    if (frame === undefined)
      return Math.max(
        flowHeight,
        this.reach(({ object }) => object.y + object.height),
      );
    const own = this.frameSize(frame);
    if (items.length === 0 || items.some((item) => item.tall)) return own.height;
    return Math.max(smallestWindow, flowHeight + own.height - own.content[3]);
  }

  private flowHeight(items: readonly FlowItem[], width: number): number {
    if (this.def.flow === 'row') return Math.max(...items.map((item) => item.height));
    if (this.def.flow === 'column')
      return items.reduce((sum, item) => sum + item.height, this.gap * (items.length - 1));
    return pageHeight(items, width, this.gap);
  }

  /** How far the children reach that have a place of their own. */
  private reach(end: (child: BuiltChild) => number): number {
    return Math.max(0, ...this.children.filter(({ def }) => def.at !== undefined).map(end));
  }

  /** A window that grows on the screen stays where its middle is. */
  private resize(width: number, height: number): void {
    const { component, frame } = this;
    const dw = width - component.width;
    const dh = height - component.height;
    if (frame !== undefined && component.parent !== null) {
      component.setPosition(Math.round(component.x - dw / 2), Math.round(component.y - dh / 2));
    }
    // Last, since whoever hears of the new size may place the window anew.
    component.setSize(width, height);
  }

  /** The frame is as high as its window, unless the package or code says otherwise. */
  private fitFrame(): void {
    const { component, frame } = this;
    if (frame === undefined || frame.def.size !== undefined || frame.def.at !== undefined) return;
    const { object } = frame;
    if (this.frameHeight !== 0 && object.height !== this.frameHeight) return;
    object.setSize(Math.min(object.width, component.width), component.height);
    object.setPosition(Math.round((component.width - object.width) / 2), 0);
    this.frameHeight = object.height;
  }

  private place(shown: readonly FlowingChild[]): void {
    const area = this.innerArea(this.component.width, this.component.height);
    const flow: typeof flowPage =
      this.def.flow === 'row' ? flowRow : this.def.flow === 'column' ? flowColumn : flowPage;
    // Pages that fill what their window leaves begin at the top.
    const isCentered = this.def.size !== undefined || this.frame !== undefined;
    const places = flow(shown.map(flowItem), area, this.gap, isCentered);
    shown.forEach((child, index) => {
      const { object, tall } = child;
      const { x, y, height } = places[index]!;
      if (tall) object.setSize(object.width, height);
      if (object.x === child.x && object.y === child.y) object.setPosition(x, y);
      child.height = object.height;
      child.x = x;
      child.y = y;
    });
  }

  /** Where the children flow: in the frame's content area, else in the whole component, less the padding. */
  private innerArea(width: number, height: number): Area {
    const { top, right, bottom, left } = this.padding;
    const area = this.frame === undefined ? { x: 0, y: 0, width, height } : this.contentArea(this.frame);
    return {
      x: area.x + left,
      y: area.y + top,
      width: area.width - left - right,
      height: area.height - top - bottom,
    };
  }

  private contentArea(frame: BuiltChild): Area {
    const { object } = frame;
    const { width, height, content } = this.frameSize(frame);
    return {
      x: object.x + content[0],
      y: object.y + content[1],
      width: content[2] + object.width - width,
      height: content[3] + object.height - height,
    };
  }

  /** The frame's size and content area as its package describes them. */
  private frameSize({ object }: BuiltChild): {
    width: number;
    height: number;
    content: [number, number, number, number];
  } {
    const { size: [width, height] = [object.width, object.height], content } = this.describe(object)!;
    return { width, height, content: content! };
  }
}

const flowItem = ({ object, wide, tall }: FlowingChild): FlowItem => ({
  width: object.width,
  height: tall ? 0 : object.height,
  wide,
  tall,
});

function paddingOf(def: ComponentDef): Arrangement['padding'] {
  const padding = def.padding ?? 0;
  const [top, right, bottom, left] =
    typeof padding === 'number' ? [padding, padding, padding, padding] : padding;
  return { top, right, bottom, left };
}
