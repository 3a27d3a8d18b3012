/*
 * Links the cores to the server: level messages go into CoreCrisisData, notices about opened boxes
 * into CoreCrisisBoxData, and requests to raise a core or draw a box go out through
 * SendCSLimitCoreReq. That method returns no answer to its caller; views learn of new levels by
 * watching flush_info.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { BagNoticeFun } from '#game/bag/BagNoticeFun';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { PB_CSLimitCoreReq, PB_SCLimitCoreInfo } from '#proto';
import { CoreCrisisBoxData } from './CoreCrisisBoxData';
import { CoreCrisisData } from './CoreCrisisData';
import type { LIMIT_CORE_OP_TYPE } from './LIMIT_CORE_OP_TYPE';

export class CoreCrisisCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCLimitCoreInfo, this.onSCLimitCoreInfo)];
  }

  protected override initCtrl(): void {
    const data = CoreCrisisData.Inst();
    const count = () => data.GetRedNum();
    // Tied to need_flush, which grows with each SetCoreInfo, so a message counts as a change even
    // when the levels are the same.
    this.handleCollector.Add(
      RemindRegister.Create(Mod.CoreCrisis.Main, data.flush_info, count, 'need_flush'),
    );
    BagNoticeFun.set(PUT_REASON_TYPE.PUT_REASON_LIMIT_CORE_BOX, (notice) =>
      CoreCrisisBoxData.Inst().SetBoxRet(notice),
    );
  }

  private onSCLimitCoreInfo(message: PB_SCLimitCoreInfo): void {
    CoreCrisisData.Inst().SetCoreInfo(message);
  }

  /** `p1` is the core to raise or the box to draw. */
  SendCSLimitCoreReq(type: LIMIT_CORE_OP_TYPE, p1 = 0): void {
    const message = this.GetProtocol(PB_CSLimitCoreReq);
    message.type = type;
    message.p1 = p1;
    this.SendToServer(message);
  }
}
