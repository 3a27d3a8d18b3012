/*
 * Passes the server's red packet state to HongBaoData, joins both kinds of packets to the welfare
 * hub, and sends claims. The level and day packets share one message and one record, and a claim
 * is answered when that record shows the packet as fetched.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { PB_SCRaHongBaoInfo } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { ActivityCtrl } from '../ActivityCtrl';
import { joinHub } from '../hub/joinHub';
import { HongBaoData } from './HongBaoData';
import type { RedPackets } from './RedPackets';

export class HongBaoCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaHongBaoInfo, (message) => HongBaoData.Inst().SetActInfo(message))];
  }

  protected override initCtrl(): void {
    const { HongBaoLevel, HongBaoDay } = Mod.ServerActivity;
    const { Level, Day } = HongBaoData.Inst();
    joinHub(this.handleCollector, HongBaoLevel, Level);
    joinHub(this.handleCollector, HongBaoDay, Day);
  }

  /** Claims a packet; the server says what is still missing for it. */
  SendFetchReward(packets: RedPackets, seq: number): void {
    const { type, record, kind } = packets;
    // The operation tells the server which kind is claimed, and keeps a level packet and a day
    // packet with the same `seq` apart in the request's name.
    const { operation } = kind;
    askOnce(
      `red packet ${operation} ${seq}`,
      record,
      () => packets.IsFetched(seq),
      () => ActivityCtrl.Inst().SendAngelReq(type, operation, seq),
    );
  }
}
