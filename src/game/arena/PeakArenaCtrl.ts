import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { BATTLE_INFO } from '#game/battle/BATTLE_INFO';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { resultSources } from '#game/battle/result/resultSources';
import {
  PB_CSCrossArenaReq,
  PB_SCCrossArenaFightRet,
  PB_SCCrossArenaInfo,
  PB_SCCrossArenaReportList,
} from '#proto';
import { battleTarget } from './ArenaEqualData';
import { CROSS_AREN_OP_TYPE } from './CROSS_AREN_OP_TYPE';
import { PeakArenaData } from './PeakArenaData';

/** The arena across servers. */
export class PeakArenaCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCCrossArenaInfo, this.onSCCrossArenaInfo),
      receive(PB_SCCrossArenaReportList, this.onSCCrossArenaReportList),
      receive(PB_SCCrossArenaFightRet, this.onSCCrossArenaCount),
    ];
  }

  protected override initCtrl(): void {
    const data = PeakArenaData.Inst();
    this.handleCollector.Add(
      RemindRegister.Create(Mod.PeakArena.Main, data.flush_info, () => data.GetRedNum()),
    );
    BATTLE_INFO[ENUM_BATTLE.CROSS_ARENA].target = () => battleTarget(data.sel_data);
    resultSources.peakArena = () => data.GetCrossArenaCount();
  }

  private onSCCrossArenaInfo(message: PB_SCCrossArenaInfo): void {
    PeakArenaData.Inst().SetCrossArenaInfo(message);
  }

  private onSCCrossArenaReportList(message: PB_SCCrossArenaReportList): void {
    PeakArenaData.Inst().SetCrossArenaReportInfo(message);
  }

  private onSCCrossArenaCount(message: PB_SCCrossArenaFightRet): void {
    PeakArenaData.Inst().SetCrossArenaCount(message);
  }

  /** Tells whether it went out: a fight doesn't while another one is on or unanswered. */
  SendCSCrossArenaReq(type: CROSS_AREN_OP_TYPE, p1 = 0): boolean {
    if (type === CROSS_AREN_OP_TYPE.FIGHT || type === CROSS_AREN_OP_TYPE.REVENGE) {
      return BattleCtrl.Inst().reqFight(ENUM_BATTLE.CROSS_ARENA, type, p1);
    }
    this.SendToServer(Object.assign(this.GetProtocol(PB_CSCrossArenaReq), { type, p1 }));
    return true;
  }
}
