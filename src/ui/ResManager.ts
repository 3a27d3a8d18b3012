import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { Singleton } from '#framework/Singleton';
import { UIPackage } from '#platform/ui/UIPackage';
import { ResPath } from './ResPath';

type Loaded = (error: Error | null) => void;

/** Knows which UI packages are loaded and lets everybody who needs one wait for the same load. */
export class ResManager extends Singleton {
  private readonly waiting = new Map<string, Loaded[]>();

  constructor() {
    super();
    EventCtrl.Inst().on(CommonEvent.UI_PACKAGE, this.onRemovePackage, this);
  }

  hasPackage(name: string): boolean {
    return UIPackage.has(name);
  }

  hasLoading(name: string): boolean {
    return this.waiting.has(name);
  }

  /** Calls back when the package is in, or with the error that all who wait for it get. */
  LoadPackage(name: string, done: Loaded): void {
    const waiting = this.waiting.get(name);
    if (waiting !== undefined) {
      waiting.push(done);
      return;
    }
    this.waiting.set(name, [done]);
    UIPackage.load(ResPath.UIPackage(name), (error) => {
      const all = this.waiting.get(name) ?? [];
      this.waiting.delete(name);
      if (error === null) EventCtrl.Inst().emit(CommonEvent.UI_PACKAGE_ONLOAD, name);
      for (const one of all) one(error);
    });
  }

  onRemovePackage(name: string): void {
    UIPackage.remove(name);
  }
}
