import { CommonEvent } from '#framework/CommonEvent';
import { QuoteCtrl } from './QuoteCtrl';
import { ResManager } from './ResManager';

/** The package references of one open window: it gives back exactly those that it took. */
export class PackageHold {
  private readonly names: string[] = [];

  /** Takes references and loads what is missing; says whether anything had to be loaded, and what went wrong. */
  take(names: readonly string[], done: (hadToLoad: boolean, error: Error | null) => void): void {
    const missing = names.filter((name) => !ResManager.Inst().hasPackage(name));
    this.takeLoaded(names);
    let left = missing.length;
    let failure: Error | null = null;
    for (const name of missing) {
      ResManager.Inst().LoadPackage(name, (error) => {
        left--;
        failure ??= error;
        if (left === 0) done(true, failure);
      });
    }
    if (missing.length === 0) done(false, null);
  }

  /** Takes references on packages that somebody else has loaded. */
  takeLoaded(names: readonly string[]): void {
    for (const name of names) {
      QuoteCtrl.Inst().Add(name, CommonEvent.UI_PACKAGE);
      this.names.push(name);
    }
  }

  release(): void {
    for (const name of this.names.splice(0)) QuoteCtrl.Inst().Remove(name);
  }
}
