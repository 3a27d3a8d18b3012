export type SelectionMode = 'none' | 'single' | 'multiple';

/** Which entries of a list are selected, whether they are drawn or not. */
export class ListSelection {
  private readonly chosen = new Set<number>();
  private count = 0;

  constructor(
    /** Called when entries were selected or not any more, to show it. */
    private readonly onChanged: () => void,
    public mode: SelectionMode = 'single',
  ) {}

  /** The selected entries in rising order. */
  get indices(): number[] {
    return [...this.chosen].sort((a, b) => a - b);
  }

  /** The first selected entry; -1 when there is none. */
  get index(): number {
    return this.chosen.size === 0 ? -1 : Math.min(...this.chosen);
  }
  /** An index outside the entries selects nothing. */
  set index(value: number) {
    this.chosen.clear();
    if (this.holds(value)) this.chosen.add(value);
    this.onChanged();
  }

  has(index: number): boolean {
    return this.chosen.has(index);
  }

  add(index: number): void {
    if (this.mode === 'single') this.index = index;
    else if (this.holds(index)) this.chosen.add(index);
    this.onChanged();
  }

  remove(index: number): void {
    if (this.chosen.delete(index)) this.onChanged();
  }

  all(): void {
    if (this.mode !== 'multiple') return;
    for (let index = 0; index < this.count; index++) this.chosen.add(index);
    this.onChanged();
  }

  clear(): void {
    this.chosen.clear();
    this.onChanged();
  }

  /** What a tap on an entry does. */
  tap(index: number): void {
    if (this.mode === 'multiple' && this.has(index)) this.remove(index);
    else this.add(index);
  }

  /** The list has so many entries now; what is selected beyond them is not any more. */
  limit(count: number): void {
    this.count = count;
    for (const index of this.chosen) if (index >= count) this.chosen.delete(index);
  }

  private holds(index: number): boolean {
    return this.mode !== 'none' && index >= 0 && index < this.count;
  }
}
