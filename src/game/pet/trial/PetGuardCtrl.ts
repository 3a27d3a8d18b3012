/*
 * Carries the pet trials' messages between the server and PetGuardData. Incoming progress is
 * stored there, which raises need_flush, the counter that the red count is registered on. Requests
 * to fight or to claim leave through SendPetFbReq.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { PB_CSPetFbReq, PB_SCPetFbInfo } from '#proto';
import { PET_GUARD_OP_TYPE } from './PET_GUARD_OP_TYPE';
import { PetGuardData } from './PetGuardData';

export class PetGuardCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCPetFbInfo, this.recvPetFbInfo)];
  }

  protected override initCtrl(): void {
    const data = PetGuardData.Inst();
    this.handleCollector.Add(
      RemindRegister.Create(Mod.PetGuard.Main, data.flush_info, () => data.GetRedNum(), 'need_flush'),
    );
  }

  private recvPetFbInfo(message: PB_SCPetFbInfo): void {
    PetGuardData.Inst().SetFbInfo(message);
  }

  SendPetFbReq(type: PET_GUARD_OP_TYPE, level = 0): void {
    // A fight goes through BattleCtrl, and the return keeps a PB_CSPetFbReq from following it. A
    // claim of level 3 leaves below with type 2 and p1 3.
    if (type === PET_GUARD_OP_TYPE.FIGHT) {
      BattleCtrl.Inst().reqFight(ENUM_BATTLE.PET_FB, type, level);
      return;
    }
    const message = this.GetProtocol(PB_CSPetFbReq);
    message.type = type;
    message.p1 = level;
    this.SendToServer(message);
  }
}
