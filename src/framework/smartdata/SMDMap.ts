import { SmartDatRouter } from './SmartDatRouter';

/** A map whose subscribers hear of changed entries. */
export class SMDMap<K, V> extends Map<K, V> {
  override set(key: K, value: V): this {
    if (this.get(key) !== value) SmartDatRouter.OnValueChange(this);
    return super.set(key, value);
  }

  override delete(key: K): boolean {
    const isGone = super.delete(key);
    if (isGone) SmartDatRouter.OnValueChange(this);
    return isGone;
  }

  override clear(): void {
    if (this.size > 0) SmartDatRouter.OnValueChange(this);
    super.clear();
  }
}
