/**
 * The lengths of a list's lines, one after the other with a gap between. Nearly all have the usual length;
 * only the others are kept, so that a list costs the same whether it has a hundred lines or a hundred thousand.
 */
export class Extents {
  private readonly others = new Map<number, number>();
  /** Sums of the differences to the usual length, each over a power of two of lines. */
  private readonly sums = new Map<number, number>();
  private count = 0;

  constructor(
    private usual = 0,
    private gap = 0,
  ) {}

  /** Lengths that are known already stay, for lines that there still are. */
  reset(count: number, usual: number, gap: number): void {
    if (count === this.count && usual === this.usual && gap === this.gap) return;
    for (const [line, length] of this.others) if (line >= count || length === usual) this.others.delete(line);
    this.count = count;
    this.usual = usual;
    this.gap = gap;
    this.sums.clear();
    for (const [line, length] of this.others) this.add(line, length - usual);
  }

  get length(): number {
    return this.count === 0 ? 0 : this.startOf(this.count) - this.gap;
  }

  lengthOf(line: number): number {
    return this.others.get(line) ?? this.usual;
  }

  /** Answers by how much the line grew. */
  set(line: number, length: number): number {
    const growth = length - this.lengthOf(line);
    if (growth === 0) return 0;
    if (length === this.usual) this.others.delete(line);
    else this.others.set(line, length);
    this.add(line, growth);
    return growth;
  }

  startOf(line: number): number {
    let start = line * (this.usual + this.gap);
    if (this.sums.size === 0) return start;
    for (let index = line; index > 0; index -= index & -index) start += this.sums.get(index) ?? 0;
    return start;
  }

  /** The last line that begins at or before the position; the first one for anything before it. */
  lineAt(position: number): number {
    const each = this.usual + this.gap;
    if (this.sums.size === 0) {
      const line = each > 0 ? Math.floor(position / each) : 0;
      return Math.max(0, Math.min(line, this.count - 1));
    }
    let line = 0;
    let start = 0;
    for (let step = 2 ** Math.floor(Math.log2(this.count)); step >= 1; step /= 2) {
      const next = line + step;
      if (next > this.count) continue;
      const end = start + step * each + (this.sums.get(next) ?? 0);
      if (end > position) continue;
      line = next;
      start = end;
    }
    return Math.min(line, this.count - 1);
  }

  private add(line: number, difference: number): void {
    for (let index = line + 1; index <= this.count; index += index & -index) {
      this.sums.set(index, (this.sums.get(index) ?? 0) + difference);
    }
  }
}
