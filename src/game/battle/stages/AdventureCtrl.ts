/*
 * Links the main stages to the server: incoming PB_SCMainFbInfo messages are stored in
 * AdventureData, and the player's requests go out through SendAdventureReq. Fights take a separate
 * path through BattleCtrl, the other operations are sent directly.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { PB_CSMainFbReq, PB_SCMainFbInfo } from '#proto';
import { BattleCtrl } from '../BattleCtrl';
import { ENUM_BATTLE } from '../ENUM_BATTLE';
import { ADVENTURE_OP_TYPE } from './ADVENTURE_OP_TYPE';
import { AdventureData } from './AdventureData';

export class AdventureCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCMainFbInfo, this.recvMainFbInfo)];
  }

  protected override initCtrl(): void {
    const data = AdventureData.Inst();
    // The red dot is tied to ResultData, so a change there, including the notice AdventureData
    // triggers when the idle boxes are full, can refresh it.
    this.handleCollector.Add(
      RemindRegister.Create(Mod.Adventure.View, data.ResultData, () => data.GetRedNum()),
    );
  }

  private recvMainFbInfo(message: PB_SCMainFbInfo): void {
    AdventureData.Inst().SetSCMainFbInfo(message);
  }

  /** Tells whether it went out: a fight doesn't while another one is on or unanswered. */
  SendAdventureReq(op: ADVENTURE_OP_TYPE): boolean {
    if (op === ADVENTURE_OP_TYPE.CHALLENGE) {
      return BattleCtrl.Inst().reqFight(ENUM_BATTLE.HERO_BATTLE_TYPE_MAIN_FB, op);
    }
    // True here means only that the request was sent, not that the server granted it.
    const message = this.GetProtocol(PB_CSMainFbReq);
    message.type = op;
    this.SendToServer(message);
    return true;
  }
}
