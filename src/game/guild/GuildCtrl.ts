import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { PB_CSGuildReq, PB_SCGuildInfo, PB_SCGuildReportList } from '#proto';
import { GuildData } from './GuildData';

/** What work the other members can help with. */
export const GuildHelpType = { box: 0 } as const;

enum GuildReqType {
  guild_list = 1,
  help = 6,
  report_list = 12,
}

export class GuildCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCGuildInfo, this.recvGuildInfo), receive(PB_SCGuildReportList, this.recvReportList)];
  }

  private recvGuildInfo(message: PB_SCGuildInfo): void {
    GuildData.Inst().ResultData.Info = message;
  }

  private recvReportList(message: PB_SCGuildReportList): void {
    GuildData.Inst().ResultData.ReportList = message;
  }

  SendGuildReqGuildList(): void {
    this.send(GuildReqType.guild_list, []);
  }

  /** Asks the other members for help with a kind of work. */
  SendGuildReqHelp(helpType: number): void {
    this.send(GuildReqType.help, [helpType]);
  }

  SendGuildReqReportList(): void {
    if (GuildData.Inst().IsInGuild()) this.send(GuildReqType.report_list, []);
  }

  private send(reqType: GuildReqType, param: number[]): void {
    const message = this.GetProtocol(PB_CSGuildReq);
    message.reqType = reqType;
    message.param = param;
    message.strParam = new Uint8Array();
    this.SendToServer(message);
  }
}
