import { clock, type TimerId } from '../clock';
import { guard } from '../events';
import type { Node } from './Node';
import { running } from './running';

/**
 * Behaviour on a node. The hooks run in the order in which they stand here;
 * preload and load run once, when the component is first active in the scene.
 */
export abstract class Component {
  node!: Node;
  isValid = true;
  private _enabled = true;
  private loaded = false;
  private isRunning = false;
  private timers: Set<TimerId> | undefined;

  onPreload(): void {}
  onLoad(): void {}
  onEnable(): void {}
  /** Once, right before the first update. */
  start(): void {}
  /** Every frame while the component runs, with the frame's seconds. */
  update?(seconds: number): void;
  onDisable(): void {}
  onDestroy(): void {}

  get enabled(): boolean {
    return this._enabled;
  }
  set enabled(value: boolean) {
    if (value === this._enabled) return;
    this._enabled = value;
    this.follow(this.node.isActiveInScene);
  }

  /** Starts or stops with the node; called by the node and by `enabled`. */
  follow(active: boolean): void {
    const run = active && this._enabled && this.isValid;
    if (run === this.isRunning) return;
    this.isRunning = run;
    if (!run) {
      running.remove(this);
      guard(this, this.onDisable, this);
      return;
    }
    if (!this.loaded) {
      this.loaded = true;
      guard(this, this.onPreload, this);
      guard(this, this.onLoad, this);
    }
    guard(this, this.onEnable, this);
    running.add(this);
  }

  destroy(): void {
    if (!this.isValid) return;
    this.follow(false);
    this.isValid = false;
    for (const timer of this.timers ?? []) clock.clear(timer);
    const components = this.node.components;
    components.splice(components.indexOf(this), 1);
    if (this.loaded) guard(this, this.onDestroy, this);
  }

  /** Calls back every so many seconds until the component ends. */
  schedule(callback: () => void, seconds: number): TimerId {
    return this.keep(clock.setInterval(() => guard(this, callback, this), seconds * 1000));
  }

  scheduleOnce(callback: () => void, seconds: number): TimerId {
    const timer = clock.setTimeout(() => {
      this.timers?.delete(timer);
      guard(this, callback, this);
    }, seconds * 1000);
    return this.keep(timer);
  }

  unschedule(timer: TimerId): void {
    clock.clear(timer);
    this.timers?.delete(timer);
  }

  private keep(timer: TimerId): TimerId {
    this.timers ??= new Set();
    this.timers.add(timer);
    return timer;
  }
}
