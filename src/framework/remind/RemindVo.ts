import { clock, type TimerId } from '#platform/clock';
import { guard } from '#platform/events';
import { Looper } from '../Looper';
import { type DataCare, SmartDatRouter } from '../smartdata/SmartDatRouter';

/** One count function of a module key. */
export interface RemindRecord {
  /** 0 for no dot. */
  readonly check_func: () => number;
  /** What was counted last. */
  num: number;
  care?: DataCare;
  /** The frame in which the last recount was scheduled. */
  frame: number;
  timer?: TimerId;
}

/** Collects a burst of changes into one count. */
const RECOUNT_DELAY = 100;
/** Frames after a scheduled recount in which a further change schedules none. */
const QUIET_FRAMES = 5;

/** The red-dot counts of one module key. */
export class RemindVo {
  private readonly records = new Set<RemindRecord>();

  constructor(private readonly onChange: () => void) {}

  get Num(): number {
    let sum = 0;
    for (const record of this.records) sum += record.num;
    return sum;
  }

  /** Counts after changes of the watched data only, never now. */
  Register(data: object, check_func: () => number, ...keys: string[]): RemindRecord {
    const record: RemindRecord = { check_func, num: 0, frame: 0 };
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

  private UpdateRemind(record: RemindRecord): void {
    if (Looper.FrameCount - record.frame <= QUIET_FRAMES) return;
    record.frame = Looper.FrameCount;
    record.timer = clock.setTimeout(
      () => guard(record.check_func, this.CheckRemind, this, record),
      RECOUNT_DELAY,
    );
  }

  private CheckRemind(record: RemindRecord): void {
    const num = record.check_func();
    if (num === record.num) return;
    record.num = num;
    this.onChange();
  }
}
