/*
 * Connects the mount messages of the server to MountData and sends the player's mount requests.
 * Each handler passes its message on to MountData, which stores it and raises needflush on
 * flush_info, the record that windows and red dots watch. A request returns nothing to its caller:
 * the outcome arrives later as a message and is seen through MountData.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { BagNoticeFun } from '#game/bag/BagNoticeFun';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { CoreCrisisData } from '#game/cores/CoreCrisisData';
import { hubSources } from '#game/main/hubSources';
import { FunOpen } from '#game/unlocks/FunOpen';
import {
  PB_CSMountReq,
  PB_SCMountHarnessInfo,
  PB_SCMountHarnessListInfo,
  PB_SCMountHarnessOneInfo,
  PB_SCMountInfo,
  PB_SCMountOpRet,
} from '#proto';
import { GetEquipRed } from './harness/harnessPieces';
import type { MOUNR_REQ_TYPE } from './MOUNR_REQ_TYPE';
import { MountData } from './MountData';
import { GetRedNum } from './mountList';
import { GetAppearanceIdMount, TryOpenFixGetMountAwake } from './mountLooks';
import { GetAngelResAllRed } from './mountSkins';

export class MountCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCMountInfo, this.onSCMountInfo),
      receive(PB_SCMountOpRet, this.onSCMountOpRet),
      receive(PB_SCMountHarnessListInfo, this.onSCMountHarnessListInfo),
      receive(PB_SCMountHarnessOneInfo, this.onSCMountHarnessOneInfo),
      receive(PB_SCMountHarnessInfo, this.onSCMountHarnessInfo),
    ];
  }

  protected override initCtrl(): void {
    const { handleCollector } = this;
    const data = MountData.Inst();
    const { Up, HuanHua, Equip } = Mod.Mount;
    // Wrapped in a closure because it is handed over as a bare callback; data.flush passed
    // directly would lose its `this`.
    const flush = () => data.flush();
    handleCollector.Add(RemindRegister.Create(Up, data.flush_info, GetRedNum));
    // The mount dots are computed from more than mount data, so a change in the cores or the bag
    // raises needflush as well, and the three reminders here are judged again.
    handleCollector.Add(SMDHandle.Create(CoreCrisisData.Inst().flush_info, flush, 'need_flush'));
    handleCollector.Add(SMDHandle.Create(BagData.Inst().BagItemData, flush, 'OtherChange', 'FragItemChange'));
    handleCollector.Add(RemindRegister.Create(HuanHua, data.flush_info, GetAngelResAllRed));
    handleCollector.Add(RemindRegister.Create(Equip, data.flush_info, GetEquipRed));
    FunOpen.Inst().RgCheckFunc('MountMainView', flush);
    hubSources.mount = { get: GetAppearanceIdMount, record: data.flush_info };
    // Looks at the first item of the notice alone; an empty list leaves `first` undefined and
    // nothing opens.
    BagNoticeFun.set(GET_TYPE.PUT_REASON_DEBRIS_ITEM, ({ itemList: [first] }) => {
      if (first !== undefined) TryOpenFixGetMountAwake(first.itemId);
    });
  }

  private onSCMountInfo(message: PB_SCMountInfo): void {
    MountData.Inst().SetSCMountInfo(message);
  }

  private onSCMountOpRet(message: PB_SCMountOpRet): void {
    MountData.Inst().SetSCMountOpRet(message);
  }

  private onSCMountHarnessListInfo(message: PB_SCMountHarnessListInfo): void {
    MountData.Inst().SetSCMountHarnessList(message);
  }

  private onSCMountHarnessOneInfo(message: PB_SCMountHarnessOneInfo): void {
    MountData.Inst().SetSCMountHarnessOneInfo(message);
  }

  private onSCMountHarnessInfo(message: PB_SCMountHarnessInfo): void {
    MountData.Inst().SetSCMountHarnessInfo(message);
  }

  /**
   * What the parameters mean depends on reqType: a mount id for LEVEL_UP and GRADE_UP, a skin for
   * PIFU_UP, a shop position for BUY. Those left out go as 0.
   */
  SendCSMountReq(reqType: MOUNR_REQ_TYPE, param = 0, param2 = 0, param3 = 0): void {
    const message = this.GetProtocol(PB_CSMountReq);
    message.reqType = reqType;
    message.param = param;
    message.param2 = param2;
    message.param3 = param3;
    this.SendToServer(message);
  }
}
