import { getOrMake } from './getOrMake';

/** What a pooled class provides. */
export interface Pooled<Values extends unknown[] = []> {
  /** Runs when the object is given back. */
  onPoolReset(): void;
  /** Runs in place of the constructor when the object is handed out again. */
  reInit?(...values: Values): void;
}

/** Keeps released objects, one list per class, and hands them out again. */
export class ObjectPool {
  private static readonly caches = new Map<unknown, Set<Pooled<unknown[]>>>();

  static Get<T extends Pooled<Values>, Values extends unknown[]>(
    type: new (...values: Values) => T,
    ...values: Values
  ): T {
    const pool = ObjectPool.caches.get(type) as Set<T> | undefined;
    for (const object of pool ?? []) {
      pool?.delete(object);
      object.reInit?.(...values);
      return object;
    }
    return new type(...values);
  }

  static Push(object: Pooled<unknown[]>): void {
    object.onPoolReset();
    getOrMake(ObjectPool.caches, object.constructor, () => new Set()).add(object);
  }
}
