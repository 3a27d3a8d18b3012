import { EventCtrl } from '#framework/EventCtrl';
import { ConstValue } from '#framework/helpers/ConstValue';
import { Singleton } from '#framework/Singleton';
import { clock, type TimerId } from '#platform/clock';

interface Quote {
  count: number;
  /** Emitted with the package's name when it is released. */
  event: string;
  release: TimerId | undefined;
}

/** The packages that every screen stands on stay for the whole run. */
const residents = new Set<string>([...ConstValue.FirstShowPoolPackNames, ...ConstValue.PoolPackNames]);

/**
 * Counts the references on the packages of windows. A package without references is released after a while,
 * so that a window opened again soon finds it still there.
 */
export class QuoteCtrl extends Singleton {
  /** Seconds from the last reference's end to the release. */
  static c_time = 20;
  private readonly quotes = new Map<string, Quote>();

  Has(name: string): boolean {
    return this.quotes.has(name);
  }

  Add(name: string, event: string): void {
    if (residents.has(name)) return;
    const quote = this.quotes.get(name) ?? { count: 0, event, release: undefined };
    this.quotes.set(name, quote);
    quote.count++;
    clock.clear(quote.release);
    quote.release = undefined;
  }

  Remove(name: string): void {
    const quote = this.quotes.get(name);
    if (quote === undefined || quote.count === 0) return;
    quote.count--;
    if (quote.count > 0) return;
    quote.release = clock.setTimeout(() => {
      this.quotes.delete(name);
      EventCtrl.Inst().emit(quote.event, name);
    }, QuoteCtrl.c_time * 1000);
  }

  /** Gives back a reference on a package that somebody else loaded. */
  RemoveRef(name: string): void {
    this.Remove(name);
  }
}
