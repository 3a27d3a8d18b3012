import { guard } from '../events';
import type { Component } from './Component';

/** The components that run in the frames, in the order in which they began. */
class Running {
  private readonly fresh = new Set<Component>();
  private readonly updated = new Set<Component>();
  private readonly started = new WeakSet<Component>();

  add(component: Component): void {
    if (!this.started.has(component)) this.fresh.add(component);
    if (component.update !== undefined) this.updated.add(component);
  }

  remove(component: Component): void {
    this.fresh.delete(component);
    this.updated.delete(component);
  }

  /** One frame: new components start, then all update. A component that begins meanwhile joins the walk. */
  update(seconds: number): void {
    this.startFresh();
    for (const component of this.updated) {
      if (this.fresh.has(component)) this.startFresh();
      if (component.update !== undefined) guard(component, component.update, component, seconds);
    }
  }

  private startFresh(): void {
    for (const component of this.fresh) {
      this.fresh.delete(component);
      this.started.add(component);
      guard(component, component.start, component);
    }
  }
}

export const running = new Running();
