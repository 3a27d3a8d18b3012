import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import type { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { PB_CSRankReq, PB_SCRankList } from '#proto';
import { RankData } from './RankData';

export class RankCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRankList, this.OnRankList)];
  }

  /** Asks for the next page, or the one that begins with a row; nothing more to ask for ends it, unless forced. */
  SendRankReq(type: RANK_TYPE, listBegin?: number, force = false): void {
    if (!force && RankData.Inst().IsMax(type)) return;
    const message = this.GetProtocol(PB_CSRankReq);
    message.type = type;
    message.listBegin = listBegin ?? RankData.Inst().GetReqParam(type);
    this.AskServer(message);
  }

  private OnRankList(message: PB_SCRankList): void {
    RankData.Inst().setRanInfo(message);
  }
}
