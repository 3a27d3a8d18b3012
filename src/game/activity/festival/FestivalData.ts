import type { ItemAmount } from '#config/tables/cells';
import type { FestivalTable, FestivalTaskRow } from '#config/tables/events';
import type { AngelFes } from '#config/texts/festivals';
import { DataBase } from '#framework/DataBase';
import { bit } from '#framework/helpers/bit';
import { doneLast } from '#framework/helpers/doneLast';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { gameClock } from '#framework/time/gameClock';
import type { PB_SCRaFaZhenGalaInfo } from '#proto';
import type { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityFuncsData } from '../ActivityFuncsData';
import { ActivityRandData } from '../ActivityRandData';

export class FestivalInfo {
  /** Grows with every message. */
  @smartdata flush_need = 0;
  /** 1 while the festival's end lies ahead, as far as was looked last. */
  @smartdata show_time = 0;
}

export interface FestivalTask {
  task_id: number;
  reward_item: ItemAmount;
  desc: string;
  /** How far it has come, at most `task_max`. */
  task_num: number;
  task_max: number;
  is_complete: boolean;
  is_done: boolean;
}

/** The two lists of tasks, as the table's `task_show` names them. */
export const festivalTabs = [1, 2] as const;
export type FestivalTab = (typeof festivalTabs)[number];

const isClaimable = ({ is_complete, is_done }: FestivalTask) => is_complete && !is_done;

/** A festival beside one of the systems in which the role grows: tasks there bring rewards while it runs. */
export abstract class FestivalData extends DataBase {
  readonly flush_info = CreateSMD(FestivalInfo);
  private info: PB_SCRaFaZhenGalaInfo | undefined;

  abstract readonly type: ACTIVITY_TYPE;
  abstract readonly texts: typeof AngelFes;
  protected abstract table(): FestivalTable | null;
  /** Where the message tells how far a task has come. */
  protected abstract progressIndex(task: FestivalTaskRow): number;

  SetInfo(message: PB_SCRaFaZhenGalaInfo): void {
    this.info = message;
    this.flush_info.flush_need++;
    this.CheckTime();
  }

  CheckTime(): void {
    this.flush_info.show_time = Number(this.GetEndTime() > gameClock.server);
  }

  /** 0 before the first message. */
  GetEndTime(): number {
    return this.info?.endTimestamp ?? 0;
  }

  /** What is claimed stands last. */
  GetTaskList(tab: FestivalTab): FestivalTask[] {
    const { info } = this;
    if (info === undefined) return [];
    const tasks = ActivityFuncsData.GetLevelCfg(this.table()?.task_configuration ?? [], info.level)
      .filter(({ task_show }) => task_show === tab)
      .map((row): FestivalTask => {
        const { task_id, reward_item, describe, parameter } = row;
        const count = info.taskNum[this.progressIndex(row)] ?? 0;
        return {
          task_id,
          reward_item,
          desc: describe,
          task_num: Math.min(count, parameter),
          task_max: parameter,
          is_complete: count >= parameter,
          is_done: this.GetTaskIsGot(task_id),
        };
      });
    return doneLast(tasks, ({ is_done }) => is_done);
  }

  GetTaskIsGot(taskId: number): boolean {
    return bit.hasflag(this.info?.fetchFlag ?? 0, taskId);
  }

  GetTabRed(tab: FestivalTab): number {
    return Number(this.GetTaskList(tab).some(isClaimable));
  }

  /** Whether the player can take part now; the way to the window shows as long. */
  IsShown(): boolean {
    return this.flush_info.show_time === 1 && ActivityRandData.Inst().IsACtOpen(this.type);
  }

  GetRedNum(): number {
    return Number(this.IsShown() && festivalTabs.some((tab) => this.GetTabRed(tab)));
  }

  override onSwitch(): void {
    this.info = undefined;
    ResetSMD(this.flush_info);
  }
}
