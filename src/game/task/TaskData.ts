/*
 * Keeps the last two messages about the main quest and answers questions about it. setTaskInfo
 * shifts the current message back, stores the new one and then raises the counter in result_info,
 * by which others can notice the change. Table rows are looked up by id on demand.
 */
import { CfgHelper } from '#config/CfgHelper';
import { Cfg } from '#config/tables/index';
import type { TaskRow } from '#config/tables/role';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import type { PB_SCTaskProgressInfo } from '#proto';

type TaskInfo = Pick<PB_SCTaskProgressInfo, 'id' | 'progress'>;

export class TaskResultData {
  /** Grows with every message about the quest. */
  @smartdata is_change = 0;
}

/** The main quest: a chain of tasks by ascending id, of which one is current. */
export class TaskData extends DataBase {
  readonly result_info = CreateSMD(TaskResultData);
  private task_info: TaskInfo | undefined;
  private last_task_info: TaskInfo | undefined;
  private task_cfg: Record<string, TaskRow> | undefined;

  setTaskInfo(info: TaskInfo): void {
    // Has to run before the new message is stored. Messages about mere progress shift too, so both
    // may name the same task.
    this.last_task_info = this.task_info;
    this.task_info = info;
    this.result_info.is_change++;
  }

  getTaskInfo(): TaskInfo | undefined {
    return this.task_info;
  }

  getLastTaskInfo(): TaskInfo | undefined {
    return this.last_task_info;
  }

  /** Nothing before the first message and behind the end of the chain. */
  GetCurTaskInfo(): { cfg: TaskRow; pro: number } | undefined {
    const cfg = this.task_info && this.GetTaskCfg(this.task_info.id);
    return cfg && { cfg, pro: this.task_info!.progress };
  }

  IsTaskFinish(taskId: number): boolean {
    if (this.task_info === undefined) return false;
    const { id, progress } = this.task_info;
    // Ids ascend along the chain: while task 5 is current, 4 counts as finished and 6 does not.
    if (id !== taskId) return id > taskId;
    return progress >= (this.GetTaskCfg(taskId)?.param ?? Number.POSITIVE_INFINITY);
  }

  GetTaskCfg(taskId: number): TaskRow | undefined {
    if (Cfg.CfgTaskData === null) return undefined;
    // Built once the table is there and kept across onSwitch, as it holds no player's data.
    this.task_cfg ??= CfgHelper.reSetdatas(Cfg.CfgTaskData.task_list, ['task_id']);
    return this.task_cfg[taskId];
  }

  override onSwitch(): void {
    this.task_info = undefined;
    this.last_task_info = undefined;
    this.result_info.is_change++;
  }
}
