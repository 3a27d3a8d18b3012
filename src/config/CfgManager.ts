import { Singleton } from '#framework/Singleton';
import { resources } from '#platform/assets/Resources';
import { clock } from '#platform/clock';
import { guard } from '#platform/events';
import { Cfg, catalogue, type TableLoad, type TableName } from './tables/index';

/** What the manager needs from the features above; `main.ts` fills it before `Init`. */
export interface CfgHooks {
  /** Run when the table has arrived, before it counts. They may read only their own table. */
  arrived: Partial<Record<TableName, () => void>>;
  begin(): void;
  complete(): void;
  /** Tells the player that tables are missing; `retry` asks for them again. */
  askRetry(retry: () => void): void;
}

export const cfgHooks: CfgHooks = {
  arrived: {},
  begin: () => {},
  complete: () => {},
  askRetry: () => {},
};

/** Pauses in milliseconds before a failed table is asked for again. */
const RETRY_PAUSES = [500, 1500, 4000];

/** Loads every configuration table once per launch. */
export class CfgManager extends Singleton {
  needLoadCount = 0;
  loadedCount = 0;
  private cb: (() => void) | undefined;
  /** Tables given up for now; the player is being asked about them. */
  private missing: TableLoad[] = [];

  Init(): void {
    guard(this, cfgHooks.begin);
    for (const load of catalogue) this.createCfg(load);
  }

  checkLoadComplete(): boolean {
    return this.loadedCount === this.needLoadCount;
  }

  /** Before completion the callback is kept, in place of an earlier one, and runs then; after it, never. */
  IsLoadComplete(callback: () => void): boolean {
    if (this.checkLoadComplete()) return true;
    this.cb = callback;
    return false;
  }

  private createCfg(load: TableLoad): void {
    this.needLoadCount++;
    this.fetch(load, 0);
  }

  private fetch(load: TableLoad, tries: number): void {
    resources.load(load.path, 'json', (error, content) => {
      if (typeof content === 'object' && content !== null && !Array.isArray(content)) {
        this.store(load, content);
        return;
      }
      console.error(`[CfgManager] ${load.path} did not load:`, error ?? 'not a table');
      const pause = RETRY_PAUSES[tries];
      if (pause === undefined) this.giveUp(load);
      else clock.setTimeout(() => this.fetch(load, tries + 1), pause);
    });
  }

  private store(load: TableLoad, content: object): void {
    if (load.table !== null) {
      reportFaults(load, content);
      Object.assign(Cfg, { [load.table]: content });
      const arrived = cfgHooks.arrived[load.table];
      if (arrived !== undefined) guard(this, arrived);
    }
    this.loadedCount++;
    if (this.checkLoadComplete()) this.finish();
  }

  private finish(): void {
    guard(this, cfgHooks.complete);
    if (this.cb !== undefined) guard(this, this.cb);
  }

  private giveUp(load: TableLoad): void {
    this.missing.push(load);
    if (this.missing.length > 1) return;
    guard(this, cfgHooks.askRetry, undefined, () => {
      const again = this.missing;
      this.missing = [];
      for (const missing of again) this.fetch(missing, 0);
    });
  }
}

/** A table with a bad part is still used: the log names what its readers will miss. */
function reportFaults({ path, kind }: TableLoad, content: object): void {
  const bad = Object.entries(content).filter(([, member]) =>
    kind === 'texts' ? typeof member !== 'string' : typeof member !== 'object' || member === null,
  );
  if (bad.length > 0) console.error(`[CfgManager] ${path} is malformed at: ${bad.map(([name]) => name)}`);
}
