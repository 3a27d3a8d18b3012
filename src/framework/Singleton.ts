import { guard } from '#platform/events';
import type { Class } from '#platform/scene/classNames';
import { getOrMake } from './getOrMake';

const instances = new Map<Class, Singleton>();

/** A class with one instance of its own, made by its first `Inst`. */
export abstract class Singleton {
  static Inst<T extends Singleton>(this: new () => T): T {
    return getOrMake(instances, this, () => new this()) as T;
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
