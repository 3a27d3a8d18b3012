/*
 * Begins the loop on registering and stops it on unregistering, both with the one function kept in
 * `values`, which identifies the loop.
 */
import { Looper } from '../Looper';
import { ObjectPool } from '../ObjectPool';
import { HandleBase } from './HandleBase';

/** Calls a function in every frame. */
export class LooperHandle extends HandleBase<[func: () => void]> {
  static Create(func: () => void): LooperHandle {
    return ObjectPool.Get(LooperHandle).init(func);
  }

  register(): void {
    Looper.BeginLoop(this.values[0]);
  }

  unregister(): void {
    Looper.StopLoop(this.values[0]);
  }
}
