import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { PB_CSGetOtherRoleInfo, PB_SCGetOtherRoleRet } from '#proto';
import type { OTHER_ROLE_REQ_TYPE } from './OTHER_ROLE_REQ_TYPE';
import { OtherRoleData } from './OtherRoleData';

type Watcher = (answer: PB_SCGetOtherRoleRet) => void;

/** Asks the server about other players: for their window, or for a view that only wants to dress a model. */
export class OtherRoleCtrl extends BaseCtrl {
  /** By role id; each hears of one answer. */
  private readonly fetch_info = new Map<number, Watcher>();
  /** Roles whose watcher lost interest before the answer came: that one is for nobody. */
  private readonly cancelled = new Set<number>();

  protected override MsgCfg() {
    return [receive(PB_SCGetOtherRoleRet, this.OnRecvOtherRoleRet)];
  }

  /** Opens the player's window. `value` is what the row showed that was tapped. */
  SendGetOtherRoleInfo(type: OTHER_ROLE_REQ_TYPE | undefined, value: number | undefined, uid: number): void {
    OtherRoleData.Inst().SetTypeData(type, value);
    this.cancelled.delete(uid);
    this.ask(uid);
  }

  SendWatchRoleInfo(uid: number, callback: Watcher): void {
    this.fetch_info.set(uid, callback);
    this.cancelled.delete(uid);
    this.ask(uid);
  }

  CancelWatchRoleInfo(uid: number): void {
    if (this.fetch_info.delete(uid)) this.cancelled.add(uid);
  }

  private ask(uid: number): void {
    const message = this.GetProtocol(PB_CSGetOtherRoleInfo);
    message.uid = uid;
    this.SendToServer(message);
  }

  private OnRecvOtherRoleRet(answer: PB_SCGetOtherRoleRet): void {
    const watcher = this.fetch_info.get(answer.uid);
    this.fetch_info.delete(answer.uid);
    if (watcher !== undefined) watcher(answer);
    else if (!this.cancelled.delete(answer.uid)) OtherRoleData.Inst().SetOtherRoleRet(answer);
  }
}
