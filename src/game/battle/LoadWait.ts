import type { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { ObjectPool } from '#framework/ObjectPool';
import type { BattleBehData } from './replay/BattleBehData';

/** Somebody who waits for the end of a load. There is one at a time, and it ends with its owner. */
export class LoadWait extends SMDHandle {
  private static current: LoadWait | undefined;

  /** The first callback of an owner stays; another owner takes the place. */
  static begin(data: BattleBehData, collector: HandleCollector, callback: () => void): void {
    const { current } = LoadWait;
    if (current?.collector === collector) return;
    current?.collector?.Remove(current);
    const wait = ObjectPool.Get(LoadWait);
    const finish = () => {
      collector.Remove(wait);
      callback();
    };
    collector.Add(wait.init(data, finish, 'val_load_end'));
  }

  override register(): void {
    super.register();
    LoadWait.current = this;
  }

  override unregister(): void {
    super.unregister();
    if (LoadWait.current === this) LoadWait.current = undefined;
  }
}
