import { guard, type Listener } from '../events';
import { ancestry } from '../input/rise';
import type { Node } from '../scene/Node';
import { FramePhase, stage } from '../scene/Stage';
import type { ChildDef } from './definitions';
import { type ListAlign, ListLayout } from './ListLayout';
import { ListSelection, type SelectionMode } from './ListSelection';
import { ScrollPane } from './ScrollPane';
import { UIButton } from './UIButton';
import { UIComponent } from './UIComponent';
import { ROWS_RESIZED, SETDATA, UIEvent, type UITouch } from './UIEvent';
import { UIPackage } from './UIPackage';
import { UIText } from './UIText';
import { VirtualRows } from './VirtualRows';

/** What a package says of a list. */
interface ListDef extends ChildDef {
  /** The component of a row, where the text does not name it: "Component" or "Package/Component". */
  item?: string;
  direction?: 'vertical' | 'horizontal';
  /** Entries in a line; as many as fit when absent. */
  columns?: number;
  gap?: number | [column: number, line: number];
  select?: SelectionMode;
  virtual?: boolean;
  /** The list is only as long as its rows, up to this length. */
  most?: number;
  /** Whether a scroll bar shows; only vertical lists have one when absent. */
  bar?: boolean;
  /** What stands in the middle of the list when it has been given nothing. */
  empty?: string;
}

/** Who hears of tapped rows: a function, or an object with `OnClickItem`. */
export type RowHandler = Listener | { OnClickItem: Listener };

type RowWithData = UIComponent & { SetData?(data: unknown): void };

/** Rows are looked for this many times until those that turned out larger than thought all have their place. */
const mostPasses = 10;
const lists = new WeakMap<Node, UIList>();

/**
 * A scrolled list. It draws all entries, or only those in view when virtual; rows are reused and filled anew.
 * Its children are the drawn rows in the order of their entries.
 */
export class UIList extends UIComponent {
  /** Fills a row with an entry; `SetData` puts its own in place. */
  renderer: ((index: number, row: never) => void) | null = null;
  /** The component of each entry's row, for lists of different rows. */
  rowFor: ((index: number) => string) | null = null;
  /** The component of the rows. */
  defaultItem = '';
  /** A tapped row that is only partly in view is scrolled into it. */
  revealsTapped = true;
  readonly selection = new ListSelection(() => this.showSelection());
  override scrollPane: ScrollPane;
  private count = 0;
  private mostLength = 0;
  private isVirtual = false;
  private isDrawing = false;
  /** The entry that was last scrolled into view, and where the list stood then. */
  private revealed: { index: number; toStart: boolean; position: number } | undefined;
  private isLooping = false;
  /** The components of the entries as they were last seen, in a list of different rows. */
  private mixedItems: string[] = [];
  private emptyNote: UIText | undefined;
  private readonly layout = new ListLayout();
  private readonly rows = new VirtualRows(this, {
    addressOf: (entry) => this.addressOf(entry % this.count),
    create: (address) => this.createRow(address),
    fill: (entry, row) => this.fillRow(entry % this.count, row),
  });

  constructor() {
    super();
    lists.set(this.node, this);
    this.scrollPane = this.createScrollPane();
  }

  /** The list that a node belongs to, for what lives on nodes. */
  static at(node: Node): UIList | undefined {
    return lists.get(node);
  }

  override setup(def: ListDef): void {
    const [columnGap, lineGap] = Array.isArray(def.gap) ? def.gap : [def.gap ?? 12, def.gap ?? 12];
    this.defaultItem = def.item ?? def.text ?? this.defaultItem;
    if (def.direction === 'horizontal') {
      this.layout.isHorizontal = true;
      this.scrollPane.dispose();
      this.scrollPane = this.createScrollPane();
    }
    this.layout.columns = def.columns ?? 0;
    this.layout.columnGap = columnGap;
    this.layout.lineGap = lineGap;
    this.layout.align = def.align ?? 'center';
    this.selection.mode = def.select ?? 'single';
    this.isVirtual = def.virtual ?? false;
    this.mostLength = def.most ?? 0;
    this.scrollPane.showsBars = def.bar ?? !this.layout.isHorizontal;
    if (def.empty !== undefined) this.addNote(def.empty);
  }

  private addNote(text: string): void {
    const note = new UIText();
    note.setup({ is: 'heading', text, size: [this.width, this.height] });
    note.visible = false;
    this.node.addChild(note.node);
    this.emptyNote = note;
  }

  // ---- entries

  /**
   * Shows a data list, element i through the `SetData` of row i, and binds a handler of tapped rows for the
   * list's whole life; later ones are ignored. With a handler, a single-selection list then selects the given
   * entry (the first when none is given, -1 selects nothing) and reports its row like a tap.
   */
  SetData(data?: ArrayLike<unknown> | null, handler?: RowHandler | null, selection?: number | null): void {
    if (data != null) {
      this.renderer = (index: number, row: RowWithData) => row.SetData?.(data[index]);
      this.numItems = data.length;
    }
    if (handler != null) {
      if (!this.hasListener(UIEvent.ClickItem)) {
        if (typeof handler === 'function') this.on(UIEvent.ClickItem, handler);
        else this.on(UIEvent.ClickItem, handler.OnClickItem, handler);
      }
      if (this.selection.mode === 'single') this.OnSelectedItem(selection ?? 0);
    }
    this.refreshLayout();
    this.node.events.emit(SETDATA);
  }

  /** Selects an entry and reports its row like a tap; an entry that is not drawn is selected only. */
  OnSelectedItem(index?: number | null): void {
    if (index != null) this.selectedIndex = index;
    const row = this.rowOf(this.selectedIndex);
    if (row !== null) this.emit(UIEvent.ClickItem, row);
  }

  /** Draws only the rows in view from now on. */
  setVirtual(): void {
    this.isVirtual = true;
    if (this.count > 0) this.draw(false);
  }

  get numItems(): number {
    return this.count;
  }
  /** Draws every row anew. */
  set numItems(count: number) {
    this.count = count;
    this.selection.limit(count);
    if (this.emptyNote !== undefined) this.emptyNote.visible = count === 0;
    this.draw(true);
    if (this.mostLength > 0) this.fitContent(this.mostLength);
  }

  /** Draws the rows anew, or only that of one entry. */
  redraw(index?: number): void {
    if (index === undefined) {
      this.draw(true);
      return;
    }
    const row = this.rowOf(index);
    if (row === null) return;
    this.fillRow(index, row);
    this.refreshLayout();
  }

  /** The position of an entry's row among the children; -1 when it is not drawn. */
  childIndexOf(entry: number): number {
    const row = this.rowOf(entry);
    return row === null ? -1 : this.rows.rows.indexOf(row);
  }

  /** The entry that a child position shows. */
  entryAt(childIndex: number): number {
    return this.count === 0 ? -1 : (this.rows.first + childIndex) % this.count;
  }

  // ---- selection

  /** The selected entry, -1 when there is none; setting it reports nothing. */
  get selectedIndex(): number {
    return this.selection.index;
  }
  set selectedIndex(index: number) {
    this.selection.index = index;
  }

  private showSelection(): void {
    this.rows.rows.forEach((row, index) => {
      this.showSelected(this.entryAt(index), row);
    });
  }

  private showSelected(entry: number, row: UIComponent): void {
    if (!(row instanceof UIButton)) return;
    row.togglesByTap = this.selection.mode === 'none';
    if (!row.togglesByTap) row.selected = this.selection.has(entry);
  }

  /** A tapped row is selected and told before the list's own click listeners hear of the tap. */
  override receive(touch: UITouch): void {
    if (touch.type === UIEvent.Click) {
      const row = ancestry(touch.target).find(({ parent }) => parent === this);
      if (row !== undefined) this.tapRow(row as UIComponent);
    }
    super.receive(touch);
  }

  protected tapRow(row: UIComponent): void {
    const entry = this.entryAt(this.getChildIndex(row));
    this.selection.tap(entry);
    if (this.revealsTapped && !this.isLooping) this.scrollToView(entry, true);
    this.emit(UIEvent.ClickItem, row);
  }

  // ---- layout

  get columns(): number {
    return this.layout.columns;
  }
  /** 0 puts as many into a line as fit. */
  set columns(value: number) {
    this.layout.columns = value;
    this.refreshLayout();
  }

  get columnGap(): number {
    return this.layout.columnGap;
  }
  set columnGap(value: number) {
    this.layout.columnGap = value;
    this.refreshLayout();
  }

  get lineGap(): number {
    return this.layout.lineGap;
  }
  set lineGap(value: number) {
    this.layout.lineGap = value;
    this.refreshLayout();
  }

  set align(value: ListAlign) {
    this.layout.align = value;
    this.refreshLayout();
  }

  /** The entries follow each other in a circle, once they are more than fit. */
  set loops(value: boolean) {
    this.isLooping = value;
    this.setVirtual();
  }

  /** Makes the list as long as its content, or as so many of its entries when it has more. */
  fitContent(most = this.count): void {
    this.refreshLayout();
    const last = Math.min(most, this.count) - 1;
    const area = last < 0 ? { x: 0, y: 0, width: 0, height: 0 } : this.layout.areaOf(last);
    if (this.layout.isHorizontal) this.width = area.x + area.width;
    else this.height = area.y + area.height;
  }

  /** Brings places and content size up to date at once, not with the next frame. */
  refreshLayout(): void {
    this.draw(false);
  }

  /** Scrolls an entry into view, to the list's beginning when asked. */
  scrollToView(index: number, animated = false, toStart = false): void {
    if (index < 0 || index >= this.count) return;
    this.reveal(index, animated, toStart);
    this.revealed = { index, toStart, position: this.position };
  }

  private reveal(index: number, animated: boolean, toStart: boolean): void {
    // Rows drawn on the way may turn out larger than thought and push the entry on.
    for (let pass = 0; pass < mostPasses; pass++) {
      const area = this.layout.areaOf(index);
      this.scrollPane.reveal(area, animated, toStart);
      const found = this.layout.areaOf(index);
      if (animated || (found.x === area.x && found.y === area.y && found.height === area.height)) return;
    }
  }

  protected override onSizeChanged(dw: number, dh: number): void {
    super.onSizeChanged(dw, dh);
    this.emptyNote?.setSize(this.width, this.height);
    if (this.count > 0) this.refreshLayout();
  }

  // ---- rows

  private addressOf(entry: number): string {
    const address = (this.rowFor?.(entry) || this.defaultItem).replace('ui://', '');
    return address.includes('/') ? address : `${this.packageName}/${address}`;
  }

  private createRow(address: string): UIComponent {
    let row: UIComponent;
    try {
      row = UIPackage.create(address, this.bindings);
    } catch (error) {
      console.error(`[${this.name}] row ${address} can't be made:`, error);
      row = new UIComponent();
    }
    row.on(UIEvent.SizeChanged, this.onRowResized, this);
    return row;
  }

  private fillRow(entry: number, row: UIComponent): void {
    this.showSelected(entry, row);
    if (this.renderer !== null) guard(row, this.renderer as Listener, undefined, entry, row);
  }

  private draw(anew: boolean): void {
    if (this.isDrawing) return;
    this.isDrawing = true;
    try {
      this.prepare(anew);
      for (let pass = 0; pass < mostPasses; pass++) {
        const [first, end] = this.entriesInView();
        const isSettled = pass > 0 && first === this.rows.first && end === first + this.rows.rows.length;
        this.rows.show(first, end, anew && pass === 0);
        if (!this.measureRows() && isSettled) break;
        this.refreshContent();
      }
      this.rows.place((entry, row) => this.layout.place(entry, row));
    } finally {
      this.isDrawing = false;
    }
  }

  private prepare(anew: boolean): void {
    const { count, rowFor } = this;
    const usual = count === 0 ? { width: 0, height: 0 } : this.rows.sizeOf(this.addressOf(0));
    this.layout.prepare(this, count, usual, rowFor !== null);
    if (!anew || rowFor === null || !this.isVirtual || this.layout.entriesPerLine > 1) return;
    this.mixedItems.length = Math.min(this.mixedItems.length, count);
    for (let entry = 0; entry < count; entry++) {
      const address = this.addressOf(entry);
      if (this.mixedItems[entry] === address) continue;
      this.mixedItems[entry] = address;
      this.layout.expect(entry, this.rows.sizeOf(address));
    }
  }

  private rowOf(entry: number): UIComponent | null {
    if (entry < 0) return null;
    return this.rows.rowOf(entry) ?? (this.isLooping ? this.rows.rowOf(entry + this.count) : null);
  }

  private get view(): number {
    return this.layout.isHorizontal ? this.width : this.height;
  }

  private get position(): number {
    return this.layout.isHorizontal ? this.scrollPane.posX : this.scrollPane.posY;
  }

  /** Whether the content is longer than the view. */
  private get isOver(): boolean {
    const { width, height } = this.layout.size;
    return (this.layout.isHorizontal ? width : height) > this.view;
  }

  private entriesInView(): [first: number, end: number] {
    if (!this.isVirtual) return [0, this.count];
    return this.layout.between(this.position, this.position + this.view, this.isLooping && this.isOver);
  }

  /** Answers whether a line changed its size. What lies before the view grows away from it. */
  private measureRows(): boolean {
    const { rows, first } = this.rows;
    const { entriesPerLine } = this.layout;
    let isChanged = false;
    for (let index = 0; index < rows.length; index += entriesPerLine) {
      const { growth, start } = this.layout.measure(first + index, rows.slice(index, index + entriesPerLine));
      if (growth === 0) continue;
      isChanged = true;
      if (start < this.position) this.scrollPane.shift(growth);
    }
    return isChanged;
  }

  private refreshContent(): void {
    const { isOver } = this;
    const { width, height } = this.layout.size;
    if (this.clipped !== isOver) this.clipped = isOver;
    this.scrollPane.loop = this.isLooping && isOver ? this.layout.period : 0;
    this.scrollPane.setContentSize(width, height);
  }

  private onRowResized(): void {
    if (!this.isDrawing) stage.onFrame(FramePhase.Layout, this.layOutLater);
  }

  private readonly layOutLater = (): void => {
    stage.offFrame(FramePhase.Layout, this.layOutLater);
    const { revealed, position } = this;
    this.refreshLayout();
    this.node.events.emit(ROWS_RESIZED);
    // A text's height is known only now. What was scrolled into view stays there unless the player has moved on.
    if (revealed?.position === position) this.scrollToView(revealed.index, false, revealed.toStart);
  };

  private createScrollPane(): ScrollPane {
    const direction = this.layout.isHorizontal ? 'horizontal' : 'vertical';
    return new ScrollPane(this, direction, () => {
      if (this.isVirtual) this.draw(false);
    });
  }

  override dispose(): void {
    if (this.isDisposed) return;
    stage.offFrame(FramePhase.Layout, this.layOutLater);
    this.rows.dispose();
    super.dispose();
  }
}
