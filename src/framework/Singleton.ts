import { guard } from '#platform/events';
import type { Class } from '#platform/scene/classNames';

const instances = new Map<Class, Singleton>();

/** A class with one instance of its own, made by its first `Inst`. */
export abstract class Singleton {
  static Inst<T extends Singleton>(this: new () => T): T {
    let instance = instances.get(this) as T | undefined;
    if (instance === undefined) {
      instance = new this();
      instances.set(this, instance);
    }
    return instance;
  }

  /** Ends the instance, if there is one; the next `Inst` makes a new one. */
  static Destroy(this: Class<Singleton>): void {
    const instance = instances.get(this);
    if (instance === undefined) return;
    guard(instance, instance.onDestroy, instance);
    instances.delete(this);
  }

  onDestroy(): void {}
}
