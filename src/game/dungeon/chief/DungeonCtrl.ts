/*
 * Links the chief data to the server: incoming stage records go into DungeonData, and fights and
 * sweeps go out through SendCSLingZhuReq. It also registers the red dot, which is worked out again
 * from chief_flush_info.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { PB_CSLingZhuReq, PB_SCLingZhuInfo } from '#proto';
import { DungeonData } from './DungeonData';
import { LINGZHU_OP_TYPE } from './LINGZHU_OP_TYPE';

export class DungeonCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCLingZhuInfo, this.onSCLingZhuInfo)];
  }

  protected override initCtrl(): void {
    const data = DungeonData.Inst();
    this.handleCollector.Add(
      RemindRegister.Create(Mod.Chief.View, data.chief_flush_info, () => data.GetRedNum()),
    );
  }

  private onSCLingZhuInfo(message: PB_SCLingZhuInfo): void {
    DungeonData.Inst().SetSCLingZhuInfo(message);
  }

  /** `count` is that of the sweeps. */
  SendCSLingZhuReq(type: LINGZHU_OP_TYPE, stage: number, count = 0): void {
    // A fight is started through BattleCtrl and ignores count. Only other types are sent from
    // here, with the stage as p1 and the count as p2.
    if (type === LINGZHU_OP_TYPE.Fight) {
      BattleCtrl.Inst().reqFight(ENUM_BATTLE.HERO_BATTLE_TYPE_LINGZHU, type, stage);
      return;
    }
    this.SendToServer(Object.assign(this.GetProtocol(PB_CSLingZhuReq), { type, p1: stage, p2: count }));
  }
}
