/*
 * Connects the equipment bag with the server: incoming lists and single pieces go to
 * `EquipBagData`, and requests leave through `SendEquipReq`, which the enchanting uses as well. It
 * also gives the box its way to ask for waiting pieces and to show them.
 */
import { CommonEvent } from '#framework/CommonEvent';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { EventCtrl } from '#framework/EventCtrl';
import { boxSources } from '#game/box/boxSources';
import { PB_CSEquipReq, PB_SCEquipBagListInfo, PB_SCEquipBagOneInfo } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { BagEquipConpareView } from './BagEquipConpareView';
import type { EQUIP_OP_TYPE } from './EQUIP_OP_TYPE';
import { EquipBagData } from './EquipBagData';

export class EquipBagCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCEquipBagListInfo, this.recvEquipBagListInfo),
      receive(PB_SCEquipBagOneInfo, this.recvEquipBagOneInfo),
    ];
  }

  protected override initCtrl(): void {
    const data = EquipBagData.Inst();
    // The login must be noted before the first whole list arrives, or pieces that are gone would
    // stay.
    EventCtrl.Inst().on(CommonEvent.LOGIN_SUCC, data.beginLogin, data);
    boxSources.hasWaitingPieces = () => data.IsEquipToDetail();
    boxSources.showWaitingPieces = () => ViewManager.Inst().OpenView(BagEquipConpareView);
  }

  /**
   * The meaning of the parameters depends on the operation, and unused ones go out as 0: wearing
   * index 3 sends 3, 0, 0.
   */
  SendEquipReq(reqType: EQUIP_OP_TYPE, param1 = 0, param2 = 0, param3 = 0): void {
    const message = this.GetProtocol(PB_CSEquipReq);
    message.reqType = reqType;
    message.param1 = param1;
    message.param2 = param2;
    message.param3 = param3;
    this.SendToServer(message);
  }

  private recvEquipBagListInfo(message: PB_SCEquipBagListInfo): void {
    EquipBagData.Inst().SetEquipBagListInfo(message);
  }

  private recvEquipBagOneInfo(message: PB_SCEquipBagOneInfo): void {
    EquipBagData.Inst().SetEquipBagOneInfo(message);
  }
}
