import { SmartDatRouter } from './SmartDatRouter';

/** What a record may do when it is handed out and when it is given back. */
interface SmartHooks {
  OnSMDCreate?(): void;
  OnSMDRelease?(): void;
}

/** What the field marker leaves on the prototype of a smart class. */
interface SmartMarks {
  _SmDataFlag?: boolean;
  _SmDataRouterEnable?: boolean;
  _SmDataKeys?: readonly string[];
  [slot: symbol]: unknown;
}

/**
 * Field marker: assigning a different value notifies the field's subscribers in the next frame's pass.
 * What a subscriber assigns itself doesn't reach those that have run before it in that pass: records change in
 * handlers of messages, taps and timers, and a subscriber draws.
 * Objects compare by identity; after changing one in place call `SMDTriggerNotify`.
 * A copy by spreading or `Object.assign` lacks the smart fields, since they stand on the prototype.
 */
export function smartdata(target: object, key: string): void {
  const marks = target as SmartMarks;
  const slot = Symbol(key);
  marks._SmDataFlag = true;
  marks._SmDataRouterEnable = true;
  marks._SmDataKeys = [...(marks._SmDataKeys ?? []), key];
  Object.defineProperty(target, key, {
    configurable: true,
    enumerable: true,
    get(this: SmartMarks): unknown {
      return this[slot];
    },
    set(this: SmartMarks, value: unknown): void {
      if (this[slot] === value) return;
      this[slot] = value;
      if (this._SmDataRouterEnable) SmartDatRouter.OnValueChange(this, key);
    },
  });
}

export function CreateSMD<T extends object>(type: new () => T): T {
  const record = new type();
  (record as SmartHooks).OnSMDCreate?.();
  return record;
}

/** Ends a record's use: nobody hears of it any more. */
export function ReleaseSMD(record: object): void {
  SmartDatRouter.RemoveCareByData(record);
  (record as SmartHooks).OnSMDRelease?.();
}

/** Puts every field back to its start value. Subscribers stay and hear of what changed. */
export function ResetSMD(record: object): void {
  const fresh = new (record.constructor as new () => Record<string, unknown>)();
  const fields = record as Record<string, unknown>;
  (record as SmartHooks).OnSMDRelease?.();
  const smartKeys = (fresh as SmartMarks)._SmDataKeys ?? [];
  for (const key of new Set([...smartKeys, ...Object.keys(fields), ...Object.keys(fresh)])) {
    fields[key] = fresh[key];
  }
  (record as SmartHooks).OnSMDCreate?.();
}

/** Tells the subscribers of a field, or all of the record's, as if an assignment had changed it. */
export function SMDTriggerNotify<T extends object>(record: T, key?: keyof T & string): void {
  SmartDatRouter.OnValueChange(record, key);
}

export function IsSMD(record: object): boolean {
  return (record as SmartMarks)._SmDataFlag === true;
}

/** Switches the notices of a record's assignments off and on. */
export function routerEnable(record: object, on: boolean): void {
  (record as SmartMarks)._SmDataRouterEnable = on;
}

export function isRouterEnabled(record: object): boolean {
  return (record as SmartMarks)._SmDataRouterEnable === true;
}

export function CleanSMDCache(): void {
  SmartDatRouter.Clear();
}
