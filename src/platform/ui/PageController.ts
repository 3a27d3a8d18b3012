import { EventTarget, type Listener } from '../events';
import { UIEvent } from './UIEvent';

/** A component's named set of pages, one of which is shown. */
export class PageController {
  private index = 0;
  private readonly events = new EventTarget();
  private readonly gears: (() => void)[] = [];

  constructor(
    readonly name: string,
    readonly pages: readonly string[],
  ) {}

  get selectedIndex(): number {
    return this.index;
  }
  set selectedIndex(value: number) {
    if (value === this.index || value < 0 || value >= this.pages.length) return;
    this.index = value;
    this.apply();
    this.events.emit(UIEvent.Changed, this);
  }

  get selectedPage(): string {
    return this.pages[this.index] ?? '';
  }
  set selectedPage(name: string) {
    this.selectedIndex = this.pages.indexOf(name);
  }

  /** Told on every change, also when code sets the page. */
  onChanged(callback: Listener, target?: unknown): void {
    this.events.on(UIEvent.Changed, callback, target);
  }

  /** Adds what a page does to a child; it is applied at once and at every change. */
  addGear(gear: () => void): void {
    this.gears.push(gear);
    gear();
  }

  apply(): void {
    for (const gear of this.gears) gear();
  }
}
