import { ObjectPool, type Pooled } from '../ObjectPool';
import { HandleBase } from './HandleBase';

/** Holds what its owner has hooked into, and ends it one by one or all at once. */
export class HandleCollector implements Pooled {
  private readonly keyHandles = new Map<string, HandleBase>();
  private readonly handles = new Set<HandleBase>();

  static Create(): HandleCollector {
    return ObjectPool.Get(HandleCollector);
  }

  /** Ends everything in the collector and gives it back; the owner must forget it. */
  static Destory(collector: HandleCollector): void {
    ObjectPool.Push(collector);
  }

  Add(handle: HandleBase): void {
    handle.collector = this;
    // Filed first: what it calls at once may end it already.
    this.handles.add(handle);
    handle.register();
  }

  /** A handle that already stands under the key ends first. */
  KeyAdd(key: string, handle: HandleBase): void {
    if (this.keyHandles.get(key) === handle) return;
    this.KeyRemove(key);
    handle.collector = this;
    handle.key = key;
    this.keyHandles.set(key, handle);
    handle.register();
  }

  KeyRemove(key: string): void {
    const handle = this.keyHandles.get(key);
    if (handle !== undefined) this.Remove(handle);
  }

  /** Ends one handle of this collector. */
  Remove(handle: HandleBase): void {
    const isHeld =
      handle.key === undefined ? this.handles.delete(handle) : this.keyHandles.delete(handle.key);
    if (isHeld) this.end(handle);
  }

  /** Ends the keyed handles first, each kind in the order of adding. */
  RemoveAll(): void {
    for (const handle of this.keyHandles.values()) this.Remove(handle);
    for (const handle of this.handles) this.Remove(handle);
  }

  onPoolReset(): void {
    this.RemoveAll();
  }

  private end(handle: HandleBase): void {
    handle.unregister();
    HandleBase.D(handle);
  }
}
