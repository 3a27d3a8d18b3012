import type { HandleCollector } from '#framework/handles/HandleCollector';
import { LooperHandle } from '#framework/handles/LooperHandle';
import { clock } from '#platform/clock';

/** Something that must be ready before a window or a page shows. */
export interface WaitHandle {
  handleName: string;
  complete: boolean;
}

const waitOpenKey = 'WaitOpen';
/** Milliseconds after which it shows without what has not come. */
const patience = 3000;

/** What a window or a page still waits for. */
export class WaitHandles {
  private readonly handles = new Set<WaitHandle>();

  add(handle: WaitHandle): void {
    this.handles.add(handle);
  }

  clear(): void {
    this.handles.clear();
  }

  /**
   * Calls back now when everything is complete, else in the frame in which it is, or when patience ends; never once
   * the collector has ended.
   */
  whenComplete(collector: HandleCollector, ready: () => void): void {
    if (this.areComplete()) {
      ready();
      return;
    }
    const end = clock.sinceStart + patience;
    const check = () => {
      if (!this.areComplete() && clock.sinceStart < end) return;
      collector.KeyRemove(waitOpenKey);
      ready();
    };
    collector.KeyAdd(waitOpenKey, LooperHandle.Create(check));
  }

  private areComplete(): boolean {
    return [...this.handles].every((handle) => handle.complete);
  }
}
