/*
 * Reports the lock state of one function key to a callback. Registering reads the state,
 * subscribes to changes, then calls the callback once in any case; later calls come only when the
 * state differs from the last one reported.
 */
import { HandleBase } from '#framework/handles/HandleBase';
import { hooks } from '#framework/hooks';
import { ObjectPool } from '#framework/ObjectPool';
import { FunOpen } from './FunOpen';

type Values = [modKey: number, apply: (isOpen: boolean) => void];

/** Tells whether a function is unlocked, now and whenever that changes: the next role may have less. */
export class UnlockHandle extends HandleBase<Values> {
  private isOpen = false;

  static Create(...values: Values): UnlockHandle {
    return ObjectPool.Get(UnlockHandle).init(...values);
  }

  private readonly follow = (_key: number | string, isOpen: boolean) => {
    if (isOpen === this.isOpen) return;
    this.isOpen = isOpen;
    this.values[1](isOpen);
  };

  register(): void {
    const [modKey, apply] = this.values;
    this.isOpen = hooks.isFunctionOpen(modKey).isOpen;
    FunOpen.Inst().RgCheckFunc(modKey, this.follow);
    apply(this.isOpen);
  }

  unregister(): void {
    // Has to be the very function that register passed, which is why follow is a field.
    FunOpen.Inst().ClearRgFunc(this.values[0], this.follow);
  }
}
