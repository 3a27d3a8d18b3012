import type { Point } from '../scene/Affine';
import type { UIComponent } from './UIComponent';

interface Size {
  width: number;
  height: number;
}

/** What the rows need of their list. */
export interface RowSource {
  /** The component that draws the entry. */
  addressOf(entry: number): string;
  create(address: string): UIComponent;
  /** Puts the entry's data into the row. */
  fill(entry: number, row: UIComponent): void;
}

/** The rows that a list draws at the moment, a stretch of its entries, and the spare ones for later. */
export class VirtualRows {
  /** The drawn rows; the first one shows the entry `first`. */
  rows: UIComponent[] = [];
  first = 0;
  private readonly addresses = new Map<UIComponent, string>();
  private readonly sizes = new Map<string, Size>();
  private readonly places = new Map<UIComponent, Point>();
  private readonly spare = new Map<string, UIComponent[]>();

  constructor(
    private readonly list: UIComponent,
    private readonly source: RowSource,
  ) {}

  /** The size that the component has before it is filled. */
  sizeOf(address: string): Size {
    if (!this.sizes.has(address)) this.keep(this.take(address));
    return this.sizes.get(address)!;
  }

  rowOf(entry: number): UIComponent | null {
    return this.rows[entry - this.first] ?? null;
  }

  /** Draws the entries from `first` up to `end`: those that were not drawn yet, or all of them anew. */
  show(first: number, end: number, anew: boolean): void {
    if (!anew && first === this.first && end === this.first + this.rows.length) return;
    const former = new Map(this.rows.map((row, index) => [this.first + index, row]));
    const kept = new Map<number, UIComponent>();
    for (let entry = first; entry < end; entry++) {
      const row = former.get(entry);
      if (row === undefined || (anew && this.addresses.get(row) !== this.source.addressOf(entry))) continue;
      kept.set(entry, row);
      former.delete(entry);
    }
    for (const row of former.values()) this.keep(row);
    this.first = first;
    this.rows = [];
    const fresh: [number, UIComponent][] = [];
    for (let entry = first; entry < end; entry++) {
      const row = kept.get(entry) ?? this.take(this.source.addressOf(entry));
      this.rows.push(row);
      if (anew || !kept.has(entry)) fresh.push([entry, row]);
    }
    this.arrange();
    for (const [entry, row] of fresh) this.source.fill(entry, row);
  }

  /**
   * Puts every row where it belongs. A row whose place did not change is left alone, so that a tween
   * can slide it meanwhile.
   */
  place(placeOf: (entry: number, row: UIComponent) => Point): void {
    this.rows.forEach((row, index) => {
      const place = placeOf(this.first + index, row);
      const former = this.places.get(row);
      if (former?.x === place.x && former.y === place.y) return;
      this.places.set(row, place);
      row.setPosition(place.x, place.y);
    });
  }

  /** Ends the spare rows; the drawn ones end with the list. */
  dispose(): void {
    for (const rows of this.spare.values()) for (const row of rows) row.dispose();
    this.spare.clear();
  }

  /** Makes the list's children the drawn rows, in their order. Rows that go on being drawn are not touched. */
  private arrange(): void {
    for (const rows of this.spare.values()) {
      for (const row of rows) if (row.parent === this.list) this.list.removeChild(row);
    }
    this.rows.forEach((row, index) => {
      if (this.list.children[index] !== row) this.list.addChildAt(row, index);
    });
  }

  private take(address: string): UIComponent {
    const known = this.spare.get(address)?.pop();
    if (known !== undefined) return known;
    const row = this.source.create(address);
    this.addresses.set(row, address);
    if (!this.sizes.has(address)) this.sizes.set(address, { width: row.width, height: row.height });
    return row;
  }

  private keep(row: UIComponent): void {
    this.places.delete(row);
    const address = this.addresses.get(row)!;
    const rows = this.spare.get(address);
    if (rows === undefined) this.spare.set(address, [row]);
    else rows.push(row);
  }
}
