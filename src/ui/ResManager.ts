import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { Singleton } from '#framework/Singleton';
import { clock } from '#platform/clock';
import { UIPackage } from '#platform/ui/UIPackage';
import { ResPath } from './ResPath';

type Loaded = (error: Error | null) => void;

/** Milliseconds before a package that did not load is asked for once more. */
const retryPause = 300;
/** Milliseconds after which a load that has not answered counts as failed. */
const patience = 10_000;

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
    const all = [done];
    this.waiting.set(name, all);
    const fail = (error: Error) => {
      if (this.waiting.get(name) === all) this.answer(name, error);
    };
    clock.setTimeout(() => fail(new Error(`UI package ${name} does not answer`)), patience);
    const load = (failed: (error: Error) => void) =>
      UIPackage.load(ResPath.UIPackage(name), (error) => {
        if (error !== null) {
          failed(error);
          return;
        }
        EventCtrl.Inst().emit(CommonEvent.UI_PACKAGE_ONLOAD, name);
        // Also to those who asked again meanwhile.
        this.answer(name, null);
      });
    // One lost request costs the player a moment, not the window.
    load(() => clock.setTimeout(() => load(fail), retryPause));
  }

  private answer(name: string, error: Error | null): void {
    const all = this.waiting.get(name) ?? [];
    this.waiting.delete(name);
    for (const one of all) one(error);
  }

  onRemovePackage(name: string): void {
    UIPackage.remove(name);
  }
}
