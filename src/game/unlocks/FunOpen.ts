import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import type { FunOpenRow } from '#config/tables/role';
import { CommonEvent } from '#framework/CommonEvent';
import { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { EventCtrl } from '#framework/EventCtrl';
import { getOrMake } from '#framework/getOrMake';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Format } from '#framework/helpers/Format';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { RoleData } from '#game/role/RoleData';
import { TaskData } from '#game/task/TaskData';
import { guard } from '#platform/events';
import { checkAudit, checkAuditOther } from './reviewMode';

type FunKey = number | string;
type Watcher = (key: FunKey, isOpen: boolean) => void;

/** Knows which functions the player has unlocked, and why the others are closed. Each question is worked out anew. */
export class FunOpen extends BaseCtrl {
  readonly checkAudit = checkAudit;
  readonly checkAuditOther = checkAuditOther;
  /** What was unlocked when the red dots were last counted for it. */
  private counted = '';
  private readonly watchers = new Map<FunKey, Set<Watcher>>();

  protected override initCtrl(): void {
    const onChange = () => this.OnFunOpenChange();
    this.handleCollector.Add(SMDHandle.Create(RoleData.Inst().ResultData, onChange, 'roleLevel', 'roleinfo'));
    this.handleCollector.Add(SMDHandle.Create(TaskData.Inst().result_info, onChange, 'is_change'));
    this.handleCollector.Add(SMDHandle.Create(TimeCtrl.Inst().TimeInfo, onChange, 'openDays'));
    EventCtrl.Inst().on(CommonEvent.FIRST_GET_SEVER_TIME, this.OnFunOpenChange, this, true);
  }

  /** By module key (a number) or window key (a text). Several rows may answer for a key: the last one decides. */
  GetFunIsOpen(key: FunKey): { is_open: boolean; content: string } {
    let is_open = true;
    let content = '';
    for (const row of Cfg.CfgFunOpen?.funopen ?? []) {
      if (row.client_id !== key && row.class_name !== key) continue;
      const reason = this.lockedBy(row);
      is_open = reason === undefined;
      content = reason ?? content;
    }
    return { is_open: is_open && checkAudit(Number(key)), content };
  }

  GetFunOpenCfg(key: number): FunOpenRow | undefined {
    return Cfg.CfgFunOpen?.funopen.find(({ client_id }) => client_id === key);
  }

  /** Calls back at every change that may unlock something, until it is cleared. */
  RgCheckFunc(key: FunKey, callback: Watcher): void {
    getOrMake(this.watchers, key, () => new Set()).add(callback);
  }

  ClearRgFunc(key: FunKey, callback: Watcher): void {
    this.watchers.get(key)?.delete(callback);
  }

  private OnFunOpenChange(): void {
    for (const [key, callbacks] of this.watchers) {
      const { is_open } = this.GetFunIsOpen(key);
      for (const callback of [...callbacks]) guard(callback, callback, undefined, key, is_open);
    }
    const unlocked = this.unlockedRows();
    if (unlocked !== this.counted) RemindCtrl.Inst().Recount();
    this.counted = unlocked;
  }

  /** What the counts of red dots ask beside their own data. */
  private unlockedRows(): string {
    const rows = Cfg.CfgFunOpen?.funopen ?? [];
    return [RoleData.Inst().GetRoleLevel(), ...rows.map((row) => this.lockedBy(row) === undefined)].join();
  }

  /** What the player is told when the row's conditions aren't met. */
  private lockedBy(row: FunOpenRow): string | undefined {
    const { TaskTip, LevelTip, DayTip } = Language.FunOpen;
    const openTime = TimeCtrl.Inst().ServerStartTs;
    const isOldServer = openTime > 0 && row.time_stamp !== '' && openTime < Number(row.time_stamp);
    const task = Number(isOldServer ? row.old_task : row.task);
    const level = Number(isOldServer ? row.old_level : row.level);
    if (task > 0 && !TaskData.Inst().IsTaskFinish(task)) return TaskTip;
    if (RoleData.Inst().GetRoleLevel() < level) return Format(LevelTip, level);
    if (row.day !== '' && row.day > TimeCtrl.Inst().GetCurOpenServerDay()) return Format(DayTip, row.day);
    return undefined;
  }
}
