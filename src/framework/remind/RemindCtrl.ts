import { guard } from '#platform/events';
import { getOrMake } from '../getOrMake';
import type { ModGroup } from '../mod/Mod';
import { Singleton } from '../Singleton';
import { type RemindRecord, RemindVo } from './RemindVo';

/**
 * Counts the red dots per module key, and tells the groups that hold a key when its count changes.
 * A group is a group of `Mod`, or that of a single key (`ModManger.TabMod`).
 */
export class RemindCtrl extends Singleton {
  private readonly remind_vo_list = new Map<number, RemindVo>();
  private readonly groups = new Map<ModGroup, Set<() => void>>();

  /** Adds a count that is taken again when the named fields, or any, of the record change. */
  Register<T extends object>(
    modkey: number,
    data: T,
    check_func: () => number,
    ...keys: (keyof T & string)[]
  ): RemindRecord {
    const makeVo = () => new RemindVo(modkey, () => this.UpdateGroupRemind(modkey));
    return getOrMake(this.remind_vo_list, modkey, makeVo).Register(data, check_func, ...keys);
  }

  UnRegister(modkey: number, record: RemindRecord): void {
    this.remind_vo_list.get(modkey)?.UnRegister(record);
  }

  /** Takes all counts anew, after a change that none of them watches. */
  Recount(): void {
    for (const vo of this.remind_vo_list.values()) vo.Recount();
  }

  /** Calls back after every change of a count of the group; `immediate` also does so now. */
  RegisterGroup(group: ModGroup, callback: () => void, immediate = false): () => void {
    getOrMake(this.groups, group, () => new Set()).add(callback);
    if (immediate) guard(callback, callback);
    return callback;
  }

  UnRegisterGroup(group: ModGroup, callback: () => void): void {
    const callbacks = this.groups.get(group);
    if (callbacks?.delete(callback) && callbacks.size === 0) this.groups.delete(group);
  }

  GetRemindNum(modkey: number): number {
    return this.remind_vo_list.get(modkey)?.Num ?? 0;
  }

  /** The sum over the group's keys; 0 for a group that nobody watches. */
  GetGroupNum(group: ModGroup | undefined): number {
    if (group === undefined || !this.groups.has(group)) return 0;
    return Object.values(group).reduce((sum, modkey) => sum + this.GetRemindNum(modkey), 0);
  }

  UpdateOneGroup(group: ModGroup): void {
    const callbacks = this.groups.get(group);
    // A callback may redraw a list, whose rows then end their watches and begin new ones.
    for (const callback of [...(callbacks ?? [])]) {
      if (callbacks?.has(callback)) guard(callback, callback);
    }
  }

  UpdateGroupRemind(modkey: number): void {
    for (const group of [...this.groups.keys()]) {
      if (Object.values(group).includes(modkey)) this.UpdateOneGroup(group);
    }
  }
}
