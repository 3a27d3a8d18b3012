import { EventTarget, type Listener } from '#platform/events';
import { Singleton } from './Singleton';

/** The process-wide events; their names stand in `CommonEvent`. */
export class EventCtrl extends Singleton {
  private readonly events = new EventTarget();

  /** The callback runs with `target` as its receiver; `once` ends it after its first call. */
  on(name: string, callback: Listener, target?: unknown, once = false): void {
    this.events.on(name, callback, target, once);
  }

  off(name: string, callback: Listener, target?: unknown): void {
    this.events.off(name, callback, target);
  }

  /** Calls all listeners before it returns. */
  emit(name: string, a1?: unknown, a2?: unknown, a3?: unknown, a4?: unknown, a5?: unknown): void {
    this.events.emit(name, a1, a2, a3, a4, a5);
  }
}
