/*
 * Connects the main quest with the server: progress messages go into TaskData, and a claim goes
 * out through askChange, which gets the task's id as a function and so can read it anew after an
 * answer.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RoleData } from '#game/role/RoleData';
import { PackageData } from '#launch/PackageData';
import { PreloadToolFuncs } from '#launch/PreloadToolFuncs';
import { Report2Type } from '#launch/Report2Type';
import { PB_CSFetchTaskRewardReq, PB_SCTaskProgressInfo } from '#proto';
import { askChange } from '#ui/popups/askOnce';
import { TaskData } from './TaskData';

export class TaskCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCTaskProgressInfo, this.recvTaskInfo)];
  }

  private recvTaskInfo(message: PB_SCTaskProgressInfo): void {
    TaskData.Inst().setTaskInfo(message);
  }

  /** Claims the current task's reward; the server answers with the next task. */
  SendFetchTaskReq(): void {
    const data = TaskData.Inst();
    askChange(
      'quest',
      data.result_info,
      () => data.getTaskInfo()?.id,
      () => this.sendClaim(),
    );
  }

  private sendClaim(): void {
    // Read and reported before the request goes out, while the data still describes the task being
    // claimed.
    const task = TaskData.Inst().GetCurTaskInfo();
    if (task !== undefined) {
      const { task_id, guide_id, condition } = task.cfg;
      const values = [guide_id, '-', RoleData.Inst().GetRoleExp(), condition, PackageData.Inst().getDevice()];
      PreloadToolFuncs.report2(Report2Type.ID_13, String(task_id), values.map(String));
    }
    // The request carries no task id, so which task is paid rests with the server.
    this.SendToServer(this.GetProtocol(PB_CSFetchTaskRewardReq));
  }
}
