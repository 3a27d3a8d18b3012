/*
 * Connects the reward data with the server: stores the claimed flags that arrive, sends claims and
 * keeps the red dot in step. A message and progress of the role both end in a change of flush, the
 * field for which the red dot's count is registered.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { RoleData } from '#game/role/RoleData';
import { TaskData } from '#game/task/TaskData';
import { PB_CSFuncOpenFetch, PB_SCFuncOpenInfo } from '#proto';
import { FunOpenRewardData } from './FunOpenRewardData';

export class FunOpenRewardCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCFuncOpenInfo, this.recvFuncOpenInfo)];
  }

  protected override initCtrl(): void {
    const data = FunOpenRewardData.Inst();
    // GetRed gives 1 or 0, however many rewards wait.
    const count = () => data.GetRed();
    this.handleCollector.Add(RemindRegister.Create(Mod.FunOpenReward.View, data.flush_data, count, 'flush'));
    // The role may have come so far that a reward waits, without a message about rewards.
    const onProgress = () => SMDTriggerNotify(data.flush_data, 'flush');
    this.handleCollector.Add(
      SMDHandle.Create(RoleData.Inst().ResultData, onProgress, 'roleLevel', 'roleinfo'),
    );
    this.handleCollector.Add(SMDHandle.Create(TaskData.Inst().result_info, onProgress, 'is_change'));
  }

  private recvFuncOpenInfo(message: PB_SCFuncOpenInfo): void {
    FunOpenRewardData.Inst().SetFuncOpenInfo(message);
  }

  /** Claims a reward by the function's number on the server. */
  SendFetchReq(serverId: number): void {
    const message = this.GetProtocol(PB_CSFuncOpenFetch);
    // This is the row's server_id, not the seq by which the claimed flags are looked up.
    message.serverId = serverId;
    this.SendToServer(message);
  }
}
