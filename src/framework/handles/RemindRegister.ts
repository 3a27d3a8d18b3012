/*
 * Registers a count function with `RemindCtrl` and keeps the record it returns, so that
 * unregistering can end that very registration.
 */
import { ObjectPool } from '../ObjectPool';
import { RemindCtrl } from '../remind/RemindCtrl';
import type { RemindRecord } from '../remind/RemindVo';
import { HandleBase } from './HandleBase';

/** A red-dot count of a module key; see `Register` of `RemindCtrl`. */
export class RemindRegister extends HandleBase<
  [modkey: number, data: object, check_func: () => number, ...keys: string[]]
> {
  /**
   * Set by `register`; without it `unregister` does nothing.
   */
  private record: RemindRecord | undefined;

  static Create<T extends object>(
    modkey: number,
    data: T,
    check_func: () => number,
    ...keys: (keyof T & string)[]
  ): RemindRegister {
    return ObjectPool.Get(RemindRegister).init(modkey, data, check_func, ...keys);
  }

  register(): void {
    const [modkey, data, check_func, ...keys] = this.values;
    // `values` holds the keys as plain strings, so the tie to the fields of `data` that `Create`
    // checks is cast away here.
    this.record = RemindCtrl.Inst().Register(modkey, data, check_func, ...(keys as never[]));
  }

  unregister(): void {
    if (this.record !== undefined) RemindCtrl.Inst().UnRegister(this.values[0], this.record);
  }
}
