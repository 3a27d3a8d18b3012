import { clock, type TimerId } from '#platform/clock';
import { guard } from '#platform/events';
import { hooks } from '../hooks';
import { type DataCare, SmartDatRouter } from '../smartdata/SmartDatRouter';

/** One count function of a module key. */
export interface RemindRecord {
  /** 0 for no dot. */
  readonly check_func: () => number;
  /** What was counted last. */
  num: number;
  care?: DataCare;
  /** The recount that waits. */
  timer?: TimerId;
}

/** Collects a burst of changes into one count. */
const RECOUNT_DELAY = 100;

/** The red-dot counts of one module key. */
export class RemindVo {
  private readonly records = new Set<RemindRecord>();

  constructor(
    private readonly modKey: number,
    private readonly onChange: () => void,
  ) {}

  get Num(): number {
    let sum = 0;
    for (const record of this.records) sum += record.num;
    return sum;
  }

  /** Counts after changes of the watched data only, never now. */
  Register(data: object, check_func: () => number, ...keys: string[]): RemindRecord {
    const record: RemindRecord = { check_func, num: 0 };
    record.care = SmartDatRouter.AddDataCare(data, () => this.UpdateRemind(record), ...keys);
    this.records.add(record);
    return record;
  }

  /** The sum loses the count at once; the groups hear of it with their next update. */
  UnRegister(record: RemindRecord): void {
    if (!this.records.delete(record)) return;
    if (record.care !== undefined) SmartDatRouter.RemoveDataCare(record.care);
    clock.clear(record.timer);
  }

  /** Takes every count anew. */
  Recount(): void {
    for (const record of this.records) this.UpdateRemind(record);
  }

  /** What changes until the count is taken counts too. */
  private UpdateRemind(record: RemindRecord): void {
    record.timer ??= clock.setTimeout(() => {
      record.timer = undefined;
      guard(record.check_func, this.CheckRemind, this, record);
    }, RECOUNT_DELAY);
  }

  /** What the player can't open has no dots. */
  private CheckRemind(record: RemindRecord): void {
    const num = hooks.isFunctionOpen(this.modKey).isOpen ? record.check_func() : 0;
    if (num === record.num) return;
    record.num = num;
    this.onChange();
  }
}
