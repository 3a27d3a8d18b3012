/*
 * Hooks a callback into `RemindCtrl` for a group on registering and takes it out on unregistering,
 * with the arguments kept in `values` between the two.
 */
import type { ModGroup } from '../mod/Mod';
import { ObjectPool } from '../ObjectPool';
import { RemindCtrl } from '../remind/RemindCtrl';
import { HandleBase } from './HandleBase';

/** Watches the red dots of a group of module keys; see `RegisterGroup` of `RemindCtrl`. */
export class RemindGroupMonitor extends HandleBase<
  [group: ModGroup, callback: () => void, immediate?: boolean]
> {
  static Create(group: ModGroup, callback: () => void, immediate = false): RemindGroupMonitor {
    return ObjectPool.Get(RemindGroupMonitor).init(group, callback, immediate);
  }

  register(): void {
    RemindCtrl.Inst().RegisterGroup(...this.values);
  }

  unregister(): void {
    // Must be the same pair that `register` passed on; `immediate` plays no part in ending.
    const [group, callback] = this.values;
    RemindCtrl.Inst().UnRegisterGroup(group, callback);
  }
}
