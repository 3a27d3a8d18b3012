import { HandleBase } from '#framework/handles/HandleBase';
import { hooks } from '#framework/hooks';
import { ObjectPool } from '#framework/ObjectPool';
import { FunOpen } from './FunOpen';

type Values = [modKey: number, apply: (isOpen: boolean) => void, isSecond?: boolean];

/**
 * Tells whether a function is unlocked, now and whenever that changes: the next role may have less.
 * A key has room for two of them.
 */
export class UnlockHandle extends HandleBase<Values> {
  static Create(...values: Values): UnlockHandle {
    return ObjectPool.Get(UnlockHandle).init(...values);
  }

  register(): void {
    const [modKey, apply, isSecond] = this.values;
    let { isOpen } = hooks.isFunctionOpen(modKey);
    const follow = (_key: number | string, isOpenNow: boolean) => {
      if (isOpenNow === isOpen) return;
      isOpen = isOpenNow;
      apply(isOpen);
    };
    if (isSecond) FunOpen.Inst().RgCheckFunc2(modKey, follow);
    else FunOpen.Inst().RgCheckFunc(modKey, follow);
    apply(isOpen);
  }

  unregister(): void {
    const [modKey, , isSecond] = this.values;
    if (isSecond) FunOpen.Inst().ClearRgFunc2(modKey);
    else FunOpen.Inst().ClearRgFunc(modKey);
  }
}
