import { ConstValue } from '#framework/helpers/ConstValue';
import { hooks } from '#framework/hooks';
import { clock } from '#platform/clock';
import { fonts } from '#platform/text/fonts';
import { type ComponentClass, commonBindings } from '#platform/ui/Bindings';
import { ResManager } from './ResManager';

/** Pauses in milliseconds before a package that did not load is asked for again. */
const retryPauses = [500, 1500, 4000];

/** A common package's component and the class that serves it everywhere. */
export type CommonBinding = readonly [packageName: string, component: string, type: ComponentClass];

/** Filled by `main.ts`: the classes show game data and stand above the framework. */
export const commonComponents: CommonBinding[] = [];

/** The packages that every screen stands on: a few before the first window, the others at login. */
export class CommonPackages {
  isCommonLoaded = false;
  private readonly waiting: (() => void)[] = [];

  loadFirstShow(done: () => void): void {
    fonts.load('font/FZZHHJT', 'FZZHHJT', () => loadAll(ConstValue.FirstShowPoolPackNames, done));
  }

  loadCommon(done: () => void): void {
    if (this.isCommonLoaded) {
      done();
      return;
    }
    this.waiting.push(done);
    if (this.waiting.length > 1) return;
    hooks.reportProgress('10175');
    loadAll(ConstValue.PoolPackNames, () => {
      for (const [packageName, component, type] of commonComponents)
        commonBindings.bind(packageName, component, type);
      this.isCommonLoaded = true;
      hooks.reportProgress('10176');
      for (const one of this.waiting.splice(0)) one();
    });
  }
}

/** For packages that the game can't go on without: calls back only when all of them are in. */
export function loadAll(names: readonly string[], done: () => void): void {
  const missing = names.filter((name) => !ResManager.Inst().hasPackage(name));
  let left = missing.length;
  if (left === 0) done();
  for (const name of missing) {
    loadPatiently(name, 0, () => {
      left--;
      if (left === 0) done();
    });
  }
}

/** Tries again by itself, then asks the player. */
function loadPatiently(name: string, tries: number, done: () => void): void {
  ResManager.Inst().LoadPackage(name, (error) => {
    if (error === null) {
      done();
      return;
    }
    console.error(`UI package ${name} did not load:`, error);
    const pause = retryPauses[tries];
    if (pause === undefined) hooks.askRetry(() => loadPatiently(name, 0, done));
    else clock.setTimeout(() => loadPatiently(name, tries + 1, done), pause);
  });
}
