import { type ColorValue, parseColor } from '../text/colors';
import type { ComponentDef } from './definitions';
import { UIButton } from './UIButton';
import { UIComponent } from './UIComponent';
import { UIEvent } from './UIEvent';
import type { UIList } from './UIList';
import { UIPackage } from './UIPackage';
import { uiRoot } from './UIRoot';

export type DropDirection = 'auto' | 'down' | 'up';

/** The drop-down lies above every window. */
const frontmost = Number.MAX_SAFE_INTEGER;

/**
 * A button that drops down a list of options. The package names the drop-down's component, which has a child
 * "list" with labels for rows. `UIEvent.Changed` tells that the player chose another option.
 */
export class UIComboBox extends UIButton {
  /** The most options that are seen at a time. */
  visibleItemCount = 10;
  direction: DropDirection = 'auto';
  /** The drop-down's width; the box's own when 0. */
  dropWidth = 0;
  /** A colour per option; options without one look as the package has them. */
  colors: readonly (ColorValue | undefined)[] = [];
  private _items: readonly string[] = [];
  private _values: readonly string[] = [];
  private index = -1;
  private dropAddress = '';
  /** Covers the root while the options are shown, so that a tap elsewhere closes them. */
  private cover: UIComponent | null = null;

  override define(def: ComponentDef): void {
    super.define(def);
    const address = String(def.dropdown ?? '');
    this.dropAddress = address.includes('/') ? address : `${this.packageName}/${address}`;
  }

  /** The options' texts. */
  get items(): readonly string[] {
    return this._items;
  }
  set items(items: readonly string[]) {
    this._items = items;
    this.selectedIndex = Math.min(Math.max(this.index, 0), items.length - 1);
  }

  /** What the options stand for; their texts when not set. */
  get values(): readonly string[] {
    return this._values.length > 0 ? this._values : this._items;
  }
  set values(values: readonly (string | number)[]) {
    this._values = values.map(String);
  }

  get selectedIndex(): number {
    return this.index;
  }
  set selectedIndex(index: number) {
    this.index = index;
    this.title = this._items[index] ?? '';
  }

  get value(): string {
    return this.values[this.index] ?? '';
  }
  set value(value: string | number) {
    this.selectedIndex = this.values.indexOf(String(value));
  }

  // ---- drop-down

  protected override tap(): void {
    super.tap();
    if (this.cover === null) this.open();
  }

  override refreshShown(): void {
    super.refreshShown();
    if (!this.isShown) this.close();
  }

  override dispose(): void {
    this.close();
    super.dispose();
  }

  close(): void {
    const { cover } = this;
    if (!cover) return;
    this.cover = null;
    this.pressed = false;
    cover.dispose();
  }

  private open(): void {
    const drop = UIPackage.create(this.dropAddress, this.bindings);
    const list = drop.getChild<UIList>('list');
    if (list === null) throw new Error(`${this.dropAddress} has no child "list"`);
    const cover = new UIComponent();
    cover.setSize(uiRoot.width, uiRoot.height);
    cover.sortingOrder = frontmost;
    cover.addChild(drop);
    cover.onClick(this.close, this);
    this.cover = uiRoot.addChild(cover);
    this.pressed = true;
    this.fill(drop, list);
    this.placeDrop(drop);
  }

  private fill(drop: UIComponent, list: UIList): void {
    const margin = { x: drop.width - list.width, y: drop.height - list.height };
    const width = this.dropWidth || this.width;
    list.width = width - margin.x;
    list.renderer = (index: number, row: UIButton) => {
      row.title = this._items[index]!;
      const color = this.colors[index];
      if (color !== undefined) row.color = parseColor(color);
    };
    list.numItems = this._items.length;
    list.selectedIndex = this.index;
    list.fitContent(this.visibleItemCount);
    drop.setSize(width, list.height + margin.y);
    list.scrollToView(this.index);
    list.on(UIEvent.ClickItem, (row: UIButton) => this.choose(list.entryAt(list.getChildIndex(row))));
  }

  private placeDrop(drop: UIComponent): void {
    const top = this.localToRoot();
    const bottom = this.localToRoot({ x: 0, y: this.height });
    const fitsBelow = bottom.y + drop.height <= uiRoot.height;
    const goesUp = this.direction === 'up' || (this.direction === 'auto' && !fitsBelow);
    drop.setPosition(top.x, goesUp ? top.y - drop.height : bottom.y);
  }

  private choose(index: number): void {
    const isOther = index !== this.index;
    this.selectedIndex = index;
    this.close();
    if (isOther) this.emit(UIEvent.Changed, this);
  }
}
