import type { Class } from '#platform/scene/classNames';
import { getOrMake } from '../getOrMake';
import { Singleton } from '../Singleton';
import type { ModGroup } from './Mod';

/** A single module key, as windows are given it and as red dots group by it. */
export interface ModParam {
  readonly modkey: number;
}

type ModKey = number | ModGroup;
export type ModOpener = (modkey: number) => void;

/** Knows which window a module key opens. */
export class ModManger extends Singleton {
  private static readonly tableMod = new Map<number, ModParam & ModGroup>();

  private readonly modkeyToTable = new Map<number, ModGroup>();
  private readonly modToView = new Map<ModKey, Class>();
  private readonly viewKeyToMod = new Map<string, ModKey>();
  private readonly openers = new Map<number, ModOpener>();

  /** Declares a window for one key, or for all keys of a group. */
  static DeclareView(key: ModKey, view: Class): void {
    const manager = ModManger.Inst();
    if (typeof key !== 'number') manager.ReigsterModkeyToModTab(key);
    manager.RegisterView(key, view);
  }

  /** Declares what a key does in place of opening one window. */
  static DeclareOpener(key: number, open: ModOpener): void {
    ModManger.Inst().openers.set(key, open);
  }

  /** The red-dot group of a single key; always the same object. */
  static TabMod(modkey: number): ModParam & ModGroup {
    return getOrMake(ModManger.tableMod, modkey, () => ({ modkey }));
  }

  /** A later declaration of a key replaces the earlier one. */
  RegisterView(key: ModKey, view: Class): void {
    this.modToView.set(key, view);
    this.viewKeyToMod.set(view.name, key);
  }

  /** Whether the key opens something. */
  IsView(key: ModKey): boolean {
    return this.modToView.has(key) || this.openers.has(key as number);
  }

  GetView(key: ModKey): Class | undefined {
    return this.modToView.get(key);
  }

  GetOpener(key: number): ModOpener | undefined {
    return this.openers.get(key);
  }

  HasMod(viewKey: string): boolean {
    return this.viewKeyToMod.has(viewKey);
  }

  GetMod(viewKey: string): ModKey | undefined {
    return this.viewKeyToMod.get(viewKey);
  }

  /** The first group declared for a number keeps it. */
  ReigsterModkeyToModTab(group: ModGroup): void {
    for (const modkey of Object.values(group)) {
      if (!this.modkeyToTable.has(modkey)) this.modkeyToTable.set(modkey, group);
    }
  }

  ModtableByModkey(modkey: number): ModGroup | undefined {
    return this.modkeyToTable.get(modkey);
  }

  /** The key under which a window may be declared, and the parameter that selects the window's tab. */
  ParseKey(key: number | string): { key: ModKey; param_t: ModParam } {
    const modkey = Number(key);
    return { key: this.modkeyToTable.get(modkey) ?? modkey, param_t: { modkey } };
  }
}
