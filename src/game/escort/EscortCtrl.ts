/*
 * Links the escort feature to the server: messages are stored in EscortData, and requests go out
 * through SendEcsortReq. The setters of EscortData raise counters in FlushData, which views and
 * red dots follow. Results of actions arrive in recvRet, which often just asks for the affected
 * lists again. initCtrl also sets up the red dots and the two triggers of the ghost boat's timer,
 * which onDestroy stops.
 */
import { cfgHooks } from '#config/CfgManager';
import { Language } from '#config/Language';
import { CommonEvent } from '#framework/CommonEvent';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { EventCtrl } from '#framework/EventCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { hubSources } from '#game/main/hubSources';
import {
  PB_CSEscortReq,
  PB_SCEscortInterceptListInfo,
  PB_SCEscortReportListInfo,
  PB_SCEscortRet,
  PB_SCEscortRoleInfo,
  PB_SCEscortShipInfo,
  PB_SCEscortShipListInfo,
} from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { ESCORT_OPER_TYPE } from './ESCORT_OPER_TYPE';
import { ESCORT_RET_TYPE } from './ESCORT_RET_TYPE';
import { EscortData } from './EscortData';

/**
 * Types that ask for data and go out through AskServer. Apart from the two fights, the others act
 * for the player and use SendToServer.
 */
const questions: ReadonlySet<ESCORT_OPER_TYPE> = new Set([
  ESCORT_OPER_TYPE.SHIP_LIST_INFO_REQ,
  ESCORT_OPER_TYPE.REPORT_LIST_INFO_REQ,
  ESCORT_OPER_TYPE.INTERCEPT_LIST_INFO_REQ,
  ESCORT_OPER_TYPE.SHIP_INFO_REQ,
]);

export class EscortCtrl extends BaseCtrl {
  protected override MsgCfg() {
    const data = EscortData.Inst();
    return [
      receive(PB_SCEscortRet, this.recvRet),
      receive(PB_SCEscortRoleInfo, (message) => data.setRoleInfo(message)),
      receive(PB_SCEscortShipListInfo, (message) => data.setShips(message)),
      receive(PB_SCEscortReportListInfo, (message) => data.setReports(message)),
      receive(PB_SCEscortInterceptListInfo, (message) => data.setInterceptList(message)),
      receive(PB_SCEscortShipInfo, ({ info }) => {
        // A message without info is dropped, so a waiter set by awaitShip stays in place.
        if (info) data.setShipInfo(info);
      }),
    ];
  }

  protected override initCtrl(): void {
    const data = EscortData.Inst();
    this.handleCollector.Add(
      RemindRegister.Create(Mod.Dungeon.Escort, data.FlushData, () => data.GetRedPoint()),
    );
    // This dot stands for arrived ships alone, while the one registered above also covers sailing
    // and the ghost boat.
    hubSources.escortDots = { get: () => data.GetRewardRedPoint(), record: data.FlushData };
    // The server time and the table can arrive in either order, and each of them starts
    // GhostTimer. It cancels its earlier timer, so two calls still leave one running.
    EventCtrl.Inst().on(CommonEvent.FIRST_GET_SEVER_TIME, data.GhostTimer, data);
    // The host may log the player in before the tables are there.
    cfgHooks.arrived.CfgEscortData = () => data.GhostTimer();
  }

  /** Tells whether it went out: a fight doesn't while another one is on or unanswered. */
  SendEcsortReq(type: ESCORT_OPER_TYPE, p1 = 0): boolean {
    const battles = BattleCtrl.Inst();
    if (type === ESCORT_OPER_TYPE.INTERCEPT) return battles.reqFight(ENUM_BATTLE.ESCORT_INTERCEPT, type, p1);
    if (type === ESCORT_OPER_TYPE.OPER_BOSS_FIGHT) {
      // The dot for the first challenge goes out before the fight is requested, even if reqFight
      // then refuses. Clearing it writes to local storage only, so the flush is what makes
      // watchers look again.
      EscortData.Inst().ClearFirstRemind();
      EscortData.Inst().flush('flush_ghost_reward_index');
      return battles.reqFight(ENUM_BATTLE.ESCORT_BOSS, type);
    }
    const request = Object.assign(this.GetProtocol(PB_CSEscortReq), { type, p1 });
    if (questions.has(type)) this.AskServer(request);
    else this.SendToServer(request);
    // True means that the request was handed on, not that the server has agreed.
    return true;
  }

  /**
   * The numbers of the two enums differ: 4 is ADD_REPORT in a result but SHIP_LIST_INFO_REQ in a
   * request. Cases must therefore use ESCORT_RET_TYPE, and calls to ask ESCORT_OPER_TYPE.
   */
  private recvRet({ type, p1 }: PB_SCEscortRet): void {
    const data = EscortData.Inst();
    const { SHIP_LIST_INFO_REQ, REPORT_LIST_INFO_REQ, INTERCEPT_LIST_INFO_REQ } = ESCORT_OPER_TYPE;
    const ask = (...types: ESCORT_OPER_TYPE[]) => {
      for (const one of types) this.SendEcsortReq(one);
    };
    switch (type) {
      case ESCORT_RET_TYPE.SHIP_UP:
        // With p1 at 1 there is nothing to do here, as EscortBoat notices the new grade in the
        // role data. Any other value counts as a failed raise.
        if (p1 === 1) break;
        // The grade stays the same after a failure, so this counter is what tells the question in
        // EscortBoat that an answer has come.
        data.FlushData.failures++;
        PublicPopupCtrl.Inst().Center(Language.Escort.QuaNoChange);
        break;
      case ESCORT_RET_TYPE.SET_SAIL:
        // The ship list matters most here: EscortBoat waits for the new ship in it to name the
        // grade that sailed.
        ask(SHIP_LIST_INFO_REQ, REPORT_LIST_INFO_REQ, INTERCEPT_LIST_INFO_REQ);
        break;
      case ESCORT_RET_TYPE.TARGET_INTERCEPT:
        ask(SHIP_LIST_INFO_REQ, INTERCEPT_LIST_INFO_REQ);
        break;
      case ESCORT_RET_TYPE.HELP:
        PublicPopupCtrl.Inst().Center(Language.Escort.HelpTip);
        ask(SHIP_LIST_INFO_REQ);
        break;
      case ESCORT_RET_TYPE.ADD_REPORT:
        // It comes into the open records, and needs no dot then.
        if (ViewManager.Inst().IsOpen('EscortRecording')) ask(REPORT_LIST_INFO_REQ);
        else data.setNewReport(true);
        // Something has happened to an own ship.
        if (ViewManager.Inst().IsOpen('EscortView')) ask(SHIP_LIST_INFO_REQ);
        break;
      case ESCORT_RET_TYPE.DAMAGE_CHANGE:
        data.setMaxDamage(p1);
        break;
      case ESCORT_RET_TYPE.HARM_REWARD:
        data.setRewardIndex(p1);
        break;
    }
  }

  override onDestroy(): void {
    // GhostTimer sets itself again each time it fires, so it would outlive the controller.
    EscortData.Inst().StopGhostTimer();
    super.onDestroy();
  }
}
