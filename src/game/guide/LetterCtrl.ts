import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { BagNoticeFun, openRewards } from '#game/bag/BagNoticeFun';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { MailSeqType } from '#game/role/MailType';
import { RoleCtrl } from '#game/role/RoleCtrl';
import { PB_SCRoleMailInfo } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { LetterData } from './LetterData';
import { LetterView } from './LetterView';

export class LetterCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRoleMailInfo, this.recvRoleMailInfo)];
  }

  protected override initCtrl(): void {
    BagNoticeFun.set(GET_TYPE.PUT_REASON_ROLE_MAIL, ({ itemList, getType }) => {
      openRewards({ reward_data: itemList, get_type: getType });
      this.closeLetter();
    });
  }

  private recvRoleMailInfo(message: PB_SCRoleMailInfo): void {
    LetterData.Inst().SetRoleMailInfo(message);
    // The notice of the gift may have got lost with the connection.
    if (message.roleMailIsFetch) this.closeLetter();
  }

  private closeLetter(): void {
    if (ViewManager.Inst().IsOpen(LetterView)) ViewManager.Inst().CloseView(LetterView);
  }

  /** Asks for the letter's gift. */
  SendReq(): void {
    RoleCtrl.Inst().SendMailReq(MailSeqType.FetchRoleMail);
  }
}
