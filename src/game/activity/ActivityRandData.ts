import type { ActivityEntryRow, ActivityTable } from '#config/tables/activities';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { getOrMake } from '#framework/getOrMake';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { LocalStorageHelper } from '#framework/helpers/LocalStorageHelper';
import { Mod, type ModGroup } from '#framework/mod/Mod';
import { ModManger } from '#framework/mod/ModManger';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { FunOpen } from '#game/unlocks/FunOpen';
import { GAME_PLANT } from '#launch/GAME_PLANT';
import { ViewManager } from '#ui/ViewManager';
import { ACTIVITY_ENTER_TYPE } from './ACTIVITY_ENTER_TYPE';
import { ActivityData } from './ActivityData';

/** An entry with the group of red dots that its button shows. */
export interface ActivityEntry extends ActivityEntryRow {
  mod: ModGroup;
}

/** What a feature has told about its entry. */
interface Registration {
  isOpen(): boolean;
  /** The record whose changes may change the answer. */
  origin?: object;
}

/** The table's lists by `ACTIVITY_ENTER_TYPE`. */
const sheets = [
  'rand',
  'daily',
  'new_sever_carnival',
  'more_activity',
  'add_recharge_activity',
  'right_activity',
  'qd_hd',
] as const;

/**
 * The lists of activity entries. An entry shows while its activity runs, its function is unlocked, the review mode
 * doesn't hide it and the feature behind it agrees; each feature registers its own answer.
 */
export class ActivityRandData extends DataBase {
  private readonly handles = HandleCollector.Create();
  private readonly registrations = new Map<number, Registration>();
  private readonly countDowns = new Map<number, () => number | undefined>();
  /** By module key, whether the entry was shown when a list was built last. */
  private readonly shown = new Map<number | '', boolean>();
  private lists: readonly (readonly ActivityEntry[])[] | undefined;

  // ---- what features register

  /** By module key, when the entry may show. The first answer and the first record of a key stay. */
  Register(modKey: number, isOpen: () => boolean, origin?: object): void {
    const registration = getOrMake(this.registrations, modKey, (): Registration => ({ isOpen }));
    registration.origin ??= origin;
    if (registration.origin === undefined) return;
    this.handles.KeyAdd(
      String(modKey),
      SMDHandle.Create(registration.origin, () => this.CheckBtn(modKey)),
    );
  }

  /** The seconds that the entry's button counts down; it shows none without a value above 0. */
  RegisterCountDown(modKey: number, secondsLeft: () => number | undefined): void {
    this.countDowns.set(modKey, secondsLeft);
  }

  GetCountDown(modKey: number): (() => number | undefined) | undefined {
    return this.countDowns.get(modKey);
  }

  GetOriginList(modKey: number): object | undefined {
    return this.registrations.get(modKey)?.origin;
  }

  GetRegisterOpen(modKey: number): boolean {
    return this.registrations.get(modKey)?.isOpen() ?? true;
  }

  // ---- what is open

  /** Whether the player can take part now: the activity runs and its function is unlocked. */
  IsACtOpen(activityType: number | ''): boolean {
    const modKey = Cfg.CfgActivityData?.gather.findLast(({ act_type }) => act_type === activityType)?.mod_key;
    if (modKey !== undefined && !FunOpen.Inst().GetFunIsOpen(modKey).is_open) return false;
    return !activityType || ActivityData.Inst().IsOpen(activityType);
  }

  IsRandOpen({ act_type, mod_key }: ActivityEntryRow): boolean {
    const key = Number(mod_key);
    const fun = FunOpen.Inst();
    // A page in a browser has no friends to invite.
    if (key === Mod.ServerActivity.InviteFriend && GAME_PLANT.WEB) return false;
    return (
      this.IsACtOpen(act_type) &&
      fun.GetFunIsOpen(key).is_open &&
      this.GetRegisterOpen(key) &&
      fun.checkAudit(key)
    );
  }

  /** Whether any list shows the entry of the module key. */
  IsShown(modKey: number): boolean {
    return this.entries().some((list) =>
      list.some((row) => Number(row.mod_key) === modKey && this.IsRandOpen(row)),
    );
  }

  GetRandList(type: ACTIVITY_ENTER_TYPE): { row: ActivityEntry; isOpen: boolean }[] {
    return (this.entries()[type] ?? []).map((row) => ({ row, isOpen: this.IsRandOpen(row) }));
  }

  /** The entries to show, in the table's order. */
  GetActBtnList(type: ACTIVITY_ENTER_TYPE): ActivityEntry[] {
    const open: ActivityEntry[] = [];
    // The stores are pages of a channel.
    if (type === ACTIVITY_ENTER_TYPE.Spid && !ChannelAgent.Inst().isAgent) return open;
    for (const { row, isOpen } of this.GetRandList(type)) {
      const origin =
        isOpen && !this.shown.get(row.mod_key) ? this.GetOriginList(Number(row.mod_key)) : undefined;
      // Those who count down or draw by the record start with the new button.
      if (origin !== undefined) SMDTriggerNotify(origin);
      this.shown.set(row.mod_key, isOpen);
      if (isOpen) open.push(row);
    }
    return open;
  }

  CheckRightActivity(activityType: number): boolean {
    const row = Cfg.CfgActivityData?.right_activity.find(({ act_type }) => act_type === activityType);
    return row?.is_open === 1;
  }

  /** Whether the entry leads to a store of the channel. */
  IsSpidActivity(row: ActivityEntry): boolean {
    return this.entries()[ACTIVITY_ENTER_TYPE.Spid]?.includes(row) ?? false;
  }

  /** The first entry of the activity, also one that is switched off. */
  GetConfig(activityType: number): ActivityEntryRow | undefined {
    const table = Cfg.CfgActivityData;
    return table === null
      ? undefined
      : sheets.flatMap((sheet) => table[sheet]).find(({ act_type }) => act_type === activityType);
  }

  /** Closes the activity's window. */
  OpenClose(activityType: number): void {
    const view = activityType ? this.GetConfig(activityType)?.view_name : undefined;
    if (view && ViewManager.Inst().IsOpen(view)) ViewManager.Inst().CloseView(view);
  }

  // ---- the period that the player has seen

  /** Remembers for the role that a period, by its start, was looked at; 0 changes nothing. */
  SetRemind(activityType: number, value: number): void {
    LocalStorageHelper.PrefsInt(LocalStorageHelper.ActivityIsRemind(activityType), value);
  }

  GetRemind(activityType: number): number {
    return LocalStorageHelper.PrefsInt(LocalStorageHelper.ActivityIsRemind(activityType));
  }

  /** Asks for new lists when an entry would show that doesn't, or the other way round. */
  private CheckBtn(modKey: number): void {
    if (this.IsShown(modKey) !== (this.shown.get(modKey) ?? false)) ActivityData.Inst().CheckRandOpenData();
  }

  /** Nothing before the table is there. */
  private entries(): readonly (readonly ActivityEntry[])[] {
    const table = Cfg.CfgActivityData;
    if (table === null) return [];
    this.lists ??= sheets.map((sheet) =>
      table[sheet].filter(({ is_open }) => is_open === 1).map((row) => ({ ...row, mod: dotsOf(row, table) })),
    );
    return this.lists;
  }
}

/** A hub's entry shows the dots of its group, but for those of offers whose pages lie in the other hub. */
function dotsOf({ red_dot, mod_key }: ActivityEntryRow, { more_activity }: ActivityTable): ModGroup {
  const group = (Mod as Record<string, ModGroup | undefined>)[red_dot];
  if (group === undefined) return ModManger.TabMod(Number(red_dot || mod_key));
  const elsewhere = new Set(more_activity.map((row) => Number(row.mod_key)));
  return Object.fromEntries(Object.entries(group).filter(([, key]) => !elsewhere.has(key)));
}
