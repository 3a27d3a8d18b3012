import { reportFailure } from '#platform/events';
import { getOrMake } from '../getOrMake';
import { hooks } from '../hooks';

/** A subscription of a callback to some fields of a record. */
export interface DataCare {
  readonly data: object;
  func: () => void;
  readonly propertykeys: readonly string[];
  /** The pass that will run it; an older number means that nothing is pending. */
  pass: number;
}

type CaresByKey = Map<string, Set<DataCare>>;

/** Subscriptions stand on their record, where a change finds them without a search. */
const CARES = Symbol('cares');
interface Observed {
  [CARES]?: CaresByKey;
}

/**
 * Delivers changes of smart records. A change only marks the subscriptions that it concerns;
 * once a frame `Update` runs each marked one, in the order of first marking.
 */
export class SmartDatRouter {
  /** The key of subscriptions to the whole record. */
  static readonly allKeys = '_allSmartDataCare';

  /** What `Clear` has to empty. */
  private static readonly observed = new Set<CaresByKey>();
  private static readonly routerHandles: DataCare[] = [];
  private static pass = 1;
  private static isChecking = false;
  /** In debug packages, what is running now; a pass that finds it set has been started by a callback. */
  private static lastHandle: DataCare | undefined;

  /** Takes over whether this is a debug package that checks its smart data. */
  static Init(): void {
    SmartDatRouter.isChecking = hooks.isSmartDataChecked();
  }

  static AddDataCare(data: object, func: () => void, ...propertykeys: string[]): DataCare {
    if (propertykeys.length === 0) propertykeys.push(SmartDatRouter.allKeys);
    const care: DataCare = { data, func, propertykeys, pass: 0 };
    const byKey = SmartDatRouter.caresOf(data) ?? SmartDatRouter.observe(data);
    SmartDatRouter.observed.add(byKey);
    for (const key of propertykeys) getOrMake(byKey, key, () => new Set()).add(care);
    return care;
  }

  static RemoveDataCare(care: DataCare): void {
    SmartDatRouter.EndDataCare(care);
    care.pass = 0;
  }

  /** Like `RemoveDataCare`, but a delivery that is already pending still runs. */
  static EndDataCare(care: DataCare): void {
    const byKey = SmartDatRouter.caresOf(care.data);
    if (byKey === undefined) return;
    for (const key of care.propertykeys) {
      const cares = byKey.get(key);
      if (cares?.delete(care) && cares.size === 0) byKey.delete(key);
    }
    if (byKey.size === 0) SmartDatRouter.observed.delete(byKey);
  }

  static RemoveCareByData(data: object): void {
    const byKey = SmartDatRouter.caresOf(data);
    if (byKey === undefined) return;
    for (const cares of byKey.values()) for (const care of cares) care.pass = 0;
    byKey.clear();
    SmartDatRouter.observed.delete(byKey);
  }

  /** Marks the subscriptions of one field and those of the whole record; without a field, all of them. */
  static OnValueChange(data: object, key?: string): void {
    const byKey = SmartDatRouter.caresOf(data);
    if (byKey === undefined) return;
    if (key === undefined) {
      for (const cares of byKey.values()) SmartDatRouter.mark(cares);
    } else {
      SmartDatRouter.mark(byKey.get(SmartDatRouter.allKeys));
      SmartDatRouter.mark(byKey.get(key));
    }
  }

  static Update(): void {
    const { pass, routerHandles } = SmartDatRouter;
    const isChecking = SmartDatRouter.isChecking;
    if (SmartDatRouter.lastHandle !== undefined) {
      console.error('!!!! smartData Update error stop to update', SmartDatRouter.lastHandle.func);
      routerHandles.length = 0;
    }
    for (let index = 0; index < routerHandles.length; index++) {
      const care = routerHandles[index]!;
      if (care.pass !== pass) continue;
      if (isChecking) SmartDatRouter.lastHandle = care;
      try {
        care.func();
      } catch (error) {
        if (isChecking) SmartDatRouter.showFailure(care, error);
        else reportFailure(care.data, care.func.name, error);
      }
    }
    SmartDatRouter.lastHandle = undefined;
    SmartDatRouter.forgetPending();
  }

  static Clear(): void {
    SmartDatRouter.forgetPending();
    for (const byKey of SmartDatRouter.observed) byKey.clear();
    SmartDatRouter.observed.clear();
  }

  private static caresOf(data: object): CaresByKey | undefined {
    return (data as Observed)[CARES];
  }

  private static observe(data: object): CaresByKey {
    const byKey: CaresByKey = new Map();
    // Hidden, so that copying a record never takes its subscribers along.
    Object.defineProperty(data, CARES, { value: byKey });
    return byKey;
  }

  private static mark(cares: Set<DataCare> | undefined): void {
    if (cares === undefined) return;
    const { pass, routerHandles } = SmartDatRouter;
    for (const care of cares) {
      if (care.pass === pass) continue;
      care.pass = pass;
      routerHandles.push(care);
    }
  }

  /** A mark set after its callback ran in this pass is forgotten with the others. */
  private static forgetPending(): void {
    SmartDatRouter.routerHandles.length = 0;
    SmartDatRouter.pass++;
  }

  /** Debug packages bring every failure to the developer's eyes. */
  private static showFailure(care: DataCare, error: unknown): void {
    const frame = '!'.repeat(20);
    const banner = `${frame}报错辣 严重报错辣  Update_Editor_Check 已终止后续逻辑${frame}`;
    console.error(banner, '捕捉到的错误:', error, '代码位置:', care.func);
    hooks.askDeveloper('error check Console');
  }
}
