/** A listener's callback; events carry at most five arguments. */
export type Listener = (...args: never[]) => void;

interface Entry {
  callback: Listener;
  target: unknown;
  once: boolean;
}

/** Named events, delivered at once and in the order of adding. */
export class EventTarget {
  private readonly lists = new Map<string, Entry[]>();

  /** Adds a listener; the same callback of the same target is held once. */
  on(name: string, callback: Listener, target?: unknown, once = false): void {
    const list = this.lists.get(name) ?? [];
    if (list.some((entry) => entry.callback === callback && entry.target === target)) return;
    // A new array per change, so that an emit under way keeps walking the listeners it began with.
    this.lists.set(name, [...list, { callback, target, once }]);
  }

  once(name: string, callback: Listener, target?: unknown): void {
    this.on(name, callback, target, true);
  }

  off(name: string, callback: Listener, target?: unknown): void {
    const list = this.lists.get(name);
    if (list === undefined) return;
    const rest = list.filter((entry) => entry.callback !== callback || entry.target !== target);
    if (rest.length > 0) this.lists.set(name, rest);
    else this.lists.delete(name);
  }

  /** Removes every listener of the name, or of all names. */
  clear(name?: string): void {
    if (name === undefined) this.lists.clear();
    else this.lists.delete(name);
  }

  has(name: string): boolean {
    return this.lists.has(name);
  }

  emit(name: string, a1?: unknown, a2?: unknown, a3?: unknown, a4?: unknown, a5?: unknown): void {
    const list = this.lists.get(name);
    if (list === undefined) return;
    for (const entry of list) {
      // A listener removed by an earlier one of this emit no longer wants the call.
      if (!this.lists.get(name)?.includes(entry)) continue;
      if (entry.once) this.off(name, entry.callback, entry.target);
      guard(entry.target, entry.callback, entry.target, a1, a2, a3, a4, a5);
    }
  }
}

/** Runs one callback on its own: a failure is logged with its owner and stops nothing else. */
export function guard(owner: unknown, callback: Listener, receiver?: unknown, ...args: unknown[]): void {
  try {
    (callback as (...args: unknown[]) => void).apply(receiver, args);
  } catch (error) {
    reportFailure(owner, callback.name, error);
  }
}

/** The log line of a failed callback, for loops that catch by themselves. */
export function reportFailure(owner: unknown, name: string, error: unknown): void {
  console.error(`[${ownerName(owner)}] ${name || 'callback'} failed:`, error);
}

function ownerName(owner: unknown): string {
  if (typeof owner === 'function') return owner.name || 'anonymous';
  return owner?.constructor?.name ?? 'anonymous';
}
