import { Component } from '#platform/scene/Component';
import type { Class } from '#platform/scene/classNames';

const loaded = new Map<unknown, SingletonCom>();

/** A component of which the scene holds one; it can be reached from its load to its end. */
export abstract class SingletonCom extends Component {
  static Inst<T extends SingletonCom>(this: Class<T>): T | undefined {
    return loaded.get(this) as T | undefined;
  }

  override onLoad(): void {
    if (loaded.has(this.constructor)) console.error(`Single Create Twice:${this.constructor.name}`);
    else loaded.set(this.constructor, this);
  }

  override onDestroy(): void {
    if (loaded.get(this.constructor) === this) loaded.delete(this.constructor);
  }
}
