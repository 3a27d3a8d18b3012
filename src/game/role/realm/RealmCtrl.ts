/*
 * Carries messages about the realm between the server and RealmData. Incoming ones are stored
 * there unchanged, and the data tells its watchers. Outgoing ones share a single request whose
 * type says what is wanted.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { hubSources } from '#game/main/hubSources';
import { PB_CSKnightsReq, PB_SCKnightsConditionInfo, PB_SCKnightsInfo } from '#proto';
import { RealmData } from './RealmData';
import { RealmReqType } from './RealmReqType';

export class RealmCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCKnightsInfo, this.recvKnightsInfo),
      receive(PB_SCKnightsConditionInfo, this.recvKnightsConditionInfo),
    ];
  }

  protected override initCtrl(): void {
    const data = RealmData.Inst();
    // Reads the data at each call, so the hub gets the current realm; FlushData goes along as the
    // record whose counters grow with the messages.
    const get = () => ({
      name: data.GetRealmCfg(data.InfoRealmLevel)?.name ?? '',
      mayRise: data.GetRealmIsUp(),
      isHighest: data.IsRealmLevelMax(),
    });
    hubSources.realm = { get, record: data.FlushData };
  }

  private recvKnightsInfo(message: PB_SCKnightsInfo): void {
    RealmData.Inst().setRealmInfo(message);
  }

  private recvKnightsConditionInfo(message: PB_SCKnightsConditionInfo): void {
    RealmData.Inst().setConditionInfo(message);
  }

  /**
   * What param means depends on the type: the task's seq for Task, the level that the role rises
   * from for LevelUp.
   */
  SendGetReq(opType: RealmReqType, param: number): void {
    const message = this.GetProtocol(PB_CSKnightsReq);
    message.opType = opType;
    message.param1 = param;
    this.SendToServer(message);
  }

  sendRealmTaskFlag(seq: number): void {
    this.SendGetReq(RealmReqType.Task, seq);
  }

  /** From the given realm to the next. */
  sendRealmLevelUp(level: number): void {
    this.SendGetReq(RealmReqType.LevelUp, level);
  }
}
