import { Extents } from './Extents';
import type { Area } from './flow';

export type ListAlign = 'left' | 'center' | 'right';

interface Size {
  width: number;
  height: number;
}

/**
 * Where the entries of a list lie: in lines down the page, or in columns to the right when horizontal.
 * "Along" is the way the list scrolls, "across" the other one.
 */
export class ListLayout {
  isHorizontal = false;
  /** Entries in a line; 0 is as many as fit. */
  columns = 0;
  columnGap = 0;
  lineGap = 0;
  /** Where lines stand that are narrower than the list, and the few rows of a horizontal one. */
  align: ListAlign = 'center';
  private readonly lines = new Extents();
  private count = 0;
  private usual: Size = { width: 0, height: 0 };
  private perLine = 1;
  private across = 0;
  private view = 0;

  /** Takes the list's own size, the number of entries, the size that most rows have, and whether they differ. */
  prepare(list: Size, count: number, usual: Size, isMixed: boolean): void {
    this.count = count;
    this.usual = usual;
    this.across = this.acrossOf(list);
    this.view = this.alongOf(list);
    const each = this.acrossOf(usual) + this.columnGap;
    const fitting =
      this.isHorizontal || isMixed || each <= 0 ? 1 : Math.floor((this.across + this.columnGap) / each);
    this.perLine = Math.max(1, this.columns || fitting);
    this.lines.reset(Math.ceil(count / this.perLine), this.alongOf(usual), this.lineGap);
  }

  /** The size of the content. */
  get size(): Size {
    const used = Math.min(this.perLine, this.count);
    const across = Math.max(0, used * (this.acrossOf(this.usual) + this.columnGap) - this.columnGap);
    const along = this.lines.length;
    return this.isHorizontal ? { width: along, height: across } : { width: across, height: along };
  }

  /** The length after which a looping list repeats itself. */
  get period(): number {
    return this.lines.length + this.lineGap;
  }

  /** The entries of the lines that touch the given stretch; those of a list that goes round count on past the last. */
  between(from: number, to: number, goesRound: boolean): [first: number, end: number] {
    if (this.count === 0) return [0, 0];
    const first = this.lines.lineAt(from) * this.perLine;
    if (goesRound && to > this.period) {
      return [first, this.count + (this.lines.lineAt(to - this.period) + 1) * this.perLine];
    }
    return [first, Math.min(this.count, (this.lines.lineAt(to) + 1) * this.perLine)];
  }

  /** Expects an entry that is not drawn yet to be as large as its component; for lists of one entry a line. */
  expect(entry: number, size: Size): void {
    this.lines.set(entry, this.alongOf(size));
  }

  /** Notes the size of a line's rows; answers by how much the line grew and where it begins. */
  measure(entry: number, rows: readonly Size[]): { growth: number; start: number } {
    const line = Math.floor((entry % this.count) / this.perLine);
    const length = Math.max(...rows.map((row) => this.alongOf(row)));
    return { growth: this.lines.set(line, length), start: this.lines.startOf(line) };
  }

  get entriesPerLine(): number {
    return this.perLine;
  }

  place(entry: number, row: Size): Area {
    const round = Math.floor(entry / this.count);
    const inRound = entry - round * this.count;
    const line = Math.floor(inRound / this.perLine);
    const along = round * this.period + this.lines.startOf(line);
    const across = this.startAcross(inRound % this.perLine, this.acrossOf(row));
    return this.isHorizontal
      ? {
          x: along + this.before(this.view - this.lines.length),
          y: across,
          width: row.width,
          height: row.height,
        }
      : { x: across, y: along, width: row.width, height: row.height };
  }

  /** The place of an entry, drawn or not. */
  areaOf(entry: number): Area {
    const along = this.lines.lengthOf(Math.floor(entry / this.perLine));
    const across = this.acrossOf(this.usual);
    return this.place(
      entry,
      this.isHorizontal ? { width: along, height: across } : { width: across, height: along },
    );
  }

  private startAcross(column: number, size: number): number {
    const each = this.perLine === 1 ? size : this.acrossOf(this.usual);
    const used = Math.min(this.perLine, this.count);
    const free = Math.max(0, this.across - used * (each + this.columnGap) + this.columnGap);
    return this.before(free) + column * (each + this.columnGap);
  }

  /** The part of the free room that lies before the rows. */
  private before(free: number): number {
    if (this.align === 'left' || free <= 0) return 0;
    return this.align === 'right' ? free : Math.floor(free / 2);
  }

  private alongOf({ width, height }: Size): number {
    return this.isHorizontal ? width : height;
  }

  private acrossOf({ width, height }: Size): number {
    return this.isHorizontal ? height : width;
  }
}
