import { CommonEvent } from '#framework/CommonEvent';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { EventCtrl } from '#framework/EventCtrl';
import { PB_CSGetOtherRoleInfo, PB_SCGetOtherRoleRet } from '#proto';
import type { OTHER_ROLE_REQ_TYPE } from './OTHER_ROLE_REQ_TYPE';
import { OtherRoleData } from './OtherRoleData';

type Watcher = (answer: PB_SCGetOtherRoleRet) => void;

/** Asks the server about other players: for their window, or for a view that only wants to dress a model. */
export class OtherRoleCtrl extends BaseCtrl {
  /** By role id; each hears of one answer. */
  private readonly fetch_info = new Map<number, Set<Watcher>>();
  /** The roles whose window the player waits for. */
  private readonly wanted = new Set<number>();

  protected override MsgCfg() {
    return [receive(PB_SCGetOtherRoleRet, this.OnRecvOtherRoleRet)];
  }

  protected override initCtrl(): void {
    EventCtrl.Inst().on(CommonEvent.IN_PLAY, this.askAgain, this);
  }

  /** The former line has taken the questions with it. A window that would open by now surprises the player. */
  private askAgain(): void {
    this.wanted.clear();
    for (const uid of this.fetch_info.keys()) this.ask(uid);
  }

  /** Opens the player's window. `value` is what the row showed that was tapped. */
  SendGetOtherRoleInfo(type: OTHER_ROLE_REQ_TYPE | undefined, value: number | undefined, uid: number): void {
    OtherRoleData.Inst().SetTypeData(type, value);
    this.wanted.add(uid);
    this.ask(uid);
  }

  SendWatchRoleInfo(uid: number, callback: Watcher): void {
    const watchers = this.fetch_info.get(uid);
    if (watchers !== undefined) {
      watchers.add(callback);
      return;
    }
    this.fetch_info.set(uid, new Set([callback]));
    this.ask(uid);
  }

  CancelWatchRoleInfo(uid: number, callback: Watcher): void {
    const watchers = this.fetch_info.get(uid);
    if (watchers?.delete(callback) && watchers.size === 0) this.fetch_info.delete(uid);
  }

  private ask(uid: number): void {
    const message = this.GetProtocol(PB_CSGetOtherRoleInfo);
    message.uid = uid;
    this.AskServer(message);
  }

  private OnRecvOtherRoleRet(answer: PB_SCGetOtherRoleRet): void {
    const watchers = this.fetch_info.get(answer.uid) ?? [];
    this.fetch_info.delete(answer.uid);
    for (const watcher of watchers) watcher(answer);
    if (this.wanted.delete(answer.uid)) OtherRoleData.Inst().SetOtherRoleRet(answer);
  }
}
