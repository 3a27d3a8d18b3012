import { Language } from '#config/Language';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Format } from '#framework/helpers/Format';
import { ChatCtrl } from '#game/chat/ChatCtrl';
import { ChatType } from '#game/chat/ChatType';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { PB_CSZhuZhanReq, PB_SCZhuZhanInfo, PB_SCZhuZhanOneInfo, PB_SCZhuZhanTimesInfo } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { ZhuZhanData } from './ZhuZhanData';
import { ZhuZhanReqType, ZhuZhanType } from './ZhuZhanType';

/** Players help each other against bosses and in the tower. */
export class ZhuZhanCtrl extends BaseCtrl {
  protected override MsgCfg() {
    const data = ZhuZhanData.Inst();
    return [
      receive(PB_SCZhuZhanInfo, (message) => data.SetAllInfo(message)),
      receive(PB_SCZhuZhanOneInfo, (message) => data.SetOneInfo(message)),
      receive(PB_SCZhuZhanTimesInfo, (message) => data.SetTimesInfo(message)),
    ];
  }

  SendActReq(reqType: ZhuZhanReqType, param1 = 0, param2 = 0): void {
    const message = this.GetProtocol(PB_CSZhuZhanReq);
    message.reqType = reqType;
    message.param_1 = param1;
    message.param_2 = param2;
    this.SendToServer(message);
  }

  /** Asks the players of this server for help, also in the chat. What the parameters mean depends on the kind. */
  SendInviteHelp(type: ZhuZhanType, param1 = 0, param2 = 0): void {
    const data = ZhuZhanData.Inst();
    const { SendError, SendSucc, Link } = Language.ZhuZhan;
    const sent = data.GetInviteTimes(type);
    if (sent >= data.GetInviteMaxTimes(type)) {
      PublicPopupCtrl.Inst().Center(SendError);
      return;
    }
    const send = () => {
      this.SendActReq(type as number, param1, param2);
      ChatCtrl.Inst().SendChatReq(ChatType.BenFu, Format(Link, [type, param1, param2].join(';')));
    };
    const isCounted = () => data.GetInviteTimes(type) > sent;
    askOnce(`invite ${type}`, data.ActInfo, isCounted, send, (isSent) => {
      if (isSent) PublicPopupCtrl.Inst().Center(SendSucc);
    });
  }

  /** `index` is the invitation's. */
  SendHelpOther(type: ZhuZhanType, index: number): void {
    const { TYPE_HELP_BOSS, TYPE_HELP_TOWER } = ZhuZhanReqType;
    this.SendActReq(type === ZhuZhanType.TYPE_BOSS ? TYPE_HELP_BOSS : TYPE_HELP_TOWER, index);
  }
}
