import { ObjectPool } from '../ObjectPool';
import { type DataCare, SmartDatRouter } from '../smartdata/SmartDatRouter';
import { HandleBase } from './HandleBase';

/**
 * Calls back in the next frame's pass after one of the named fields has changed, or any field when none is named.
 * Registering calls nothing: whoever needs the present state reads it right then.
 */
export class SMDHandle extends HandleBase<[data: object, func: () => void, ...keys: string[]]> {
  private care: DataCare | undefined;

  static Create<T extends object>(data: T, func: () => void, ...keys: (keyof T & string)[]): SMDHandle {
    return ObjectPool.Get(SMDHandle).init(data, func, ...keys);
  }

  /** Replaces the callback, also for a delivery that is already pending; without one nothing is called. */
  BindFunc(func: () => void = () => {}): void {
    this.values[1] = func;
    if (this.care !== undefined) this.care.func = func;
  }

  register(): void {
    this.care = SmartDatRouter.AddDataCare(...this.values);
  }

  unregister(): void {
    if (this.care !== undefined) SmartDatRouter.RemoveDataCare(this.care);
    this.care = undefined;
  }

  /** Lets a delivery that is already pending run; every other way of ending drops it. */
  override removeSelfFromCollector(): void {
    if (this.care !== undefined) SmartDatRouter.EndDataCare(this.care);
    this.care = undefined;
    super.removeSelfFromCollector();
  }
}
