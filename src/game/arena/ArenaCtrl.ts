/*
 * Passes the arena's messages on to ArenaData and sends its requests. At the start it also gives
 * the battle, box and shop code functions that answer from ArenaData; these read it at the moment
 * they are called, so they follow later messages.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { BATTLE_INFO } from '#game/battle/BATTLE_INFO';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { resultSources } from '#game/battle/result/resultSources';
import { boxSources } from '#game/box/boxSources';
import { purchaseSources } from '#game/dialogs/ShopConfirmData';
import { PB_CSArenaReq, PB_SCArenaInfo, PB_SCArenaReportList } from '#proto';
import { ARENA_OP_TYPE } from './ARENA_OP_TYPE';
import { ArenaData } from './ArenaData';
import { battleTarget } from './ArenaEqualData';

export class ArenaCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCArenaInfo, this.recvArenaInfo),
      receive(PB_SCArenaReportList, this.recvArenaReportList),
    ];
  }

  protected override initCtrl(): void {
    const data = ArenaData.Inst();
    // The reminder depends on the progress and claims of the weekly boxes, both part of
    // arena_info, so watching that one field is enough.
    this.handleCollector.Add(
      RemindRegister.Create(Mod.Arena.View, data.result_info, () => data.GetRed(), 'arena_info'),
    );
    // Looked up late because sel_data changes with each challenge that goes out.
    BATTLE_INFO[ENUM_BATTLE.HERO_BATTLE_TYPE_PVP].target = () => battleTarget(data.sel_data);
    resultSources.arenaScore = () => data.GetMyScore();
    boxSources.areArenaTicketsFull = () => data.IsChallengeTimeMax();
    // Undefined means the item isn't a ticket. With a limit of 10, holding 7 leaves room for 3,
    // and holding 12 gives 0 instead of -2.
    purchaseSources.ticketRoom = (itemId) =>
      itemId === data.GetChallengeCostId()
        ? Math.max(0, data.GetChallengeTimeLimit() - data.GetFightTimes())
        : undefined;
  }

  private recvArenaInfo(message: PB_SCArenaInfo): void {
    ArenaData.Inst().setArenaInfo(message);
  }

  private recvArenaReportList(message: PB_SCArenaReportList): void {
    ArenaData.Inst().setArenaReportList(message);
  }

  /** Tells whether it went out: a fight doesn't while another one is on or unanswered. */
  SendArenaReq(type: ARENA_OP_TYPE, p1 = 0): boolean {
    if (type === ARENA_OP_TYPE.FIGHT || type === ARENA_OP_TYPE.REVEBGE) {
      // ArenaData.sendChallenge remembers the opponent only when this answers true.
      return BattleCtrl.Inst().reqFight(ENUM_BATTLE.HERO_BATTLE_TYPE_PVP, type, p1);
    }
    const request = Object.assign(this.GetProtocol(PB_CSArenaReq), { type, p1 });
    if (type === ARENA_OP_TYPE.REPORT) this.AskServer(request);
    else this.SendToServer(request);
    return true;
  }
}
