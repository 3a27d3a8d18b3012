import { ObjectPool, type Pooled } from '../ObjectPool';
import type { HandleCollector } from './HandleCollector';

/**
 * Something that an owner hooks into for a while. It works while a handle collector holds it.
 * Handles are pooled: once ended, an object may come back as another handle.
 */
export abstract class HandleBase<Values extends unknown[] = unknown[]> implements Pooled {
  collector: HandleCollector | undefined;
  key: string | undefined;
  protected values!: Values;

  /** Gives an ended handle back. */
  static D(handle: HandleBase): void {
    ObjectPool.Push(handle);
  }

  /** Keeps what the handle is made of until it is registered. */
  init(...values: Values): this {
    this.values = values;
    return this;
  }

  abstract register(): void;
  abstract unregister(): void;

  removeSelfFromCollector(): void {
    this.collector?.Remove(this);
  }

  onPoolReset(): void {
    this.collector = undefined;
    this.key = undefined;
    this.values = undefined as never;
  }
}
