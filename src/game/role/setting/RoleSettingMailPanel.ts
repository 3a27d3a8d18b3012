/*
 * Lists the player's mails and offers to fetch or clean them all at once. Requests go out through
 * RoleCtrl, and the list is drawn again from RoleData when flush_mail changes. A click on a mail
 * asks for its detail and leaves the selected brief in RoleData for the detail view.
 */
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BasePanel } from '#ui/BasePanel';
import { child } from '#ui/nodes';
import { askChange } from '#ui/popups/askOnce';
import { MailSeqType, MailType } from '../MailType';
import { RoleCtrl } from '../RoleCtrl';
import { RoleData } from '../RoleData';
import type { MailItem } from './MailItem';

/** The player's mails, the newest first. */
export class RoleSettingMailPanel extends BasePanel {
  protected override viewNode = {
    MailList: child<UIList>(),
    EmptyShow: child<UIObject>(),
    BtnDelete: child<UIButton>(),
    BtnGet: child<UIButton>(),
  };

  override InitPanelData(): void {
    const { MailList, BtnDelete, BtnGet } = this.viewNode;
    const role = RoleData.Inst();
    // Both bulk buttons share this path. The type is part of the key, so cleaning and fetching are
    // told apart, and MailUsualList is what is watched for a change.
    const send = (type: MailSeqType) =>
      askChange(
        `mails ${type}`,
        role.MainFlush,
        () => role.MailUsualList,
        () => RoleCtrl.Inst().SendMailReq(type, MailType.Usual),
      );
    BtnDelete.onClick(() => send(MailSeqType.OneKeyCleanMail));
    BtnGet.onClick(() => send(MailSeqType.OneKeyFetchMail));
    MailList.on(UIEvent.ClickItem, this.OnClickMail, this);
    this.AddSmartDataCare(RoleData.Inst().MainFlush, () => this.InitPanel(), 'flush_mail');
  }

  override InitPanel(): void {
    // Sorts by falling receive time, in place on the array that MailList gives: times 100, 300,
    // 200 become 300, 200, 100.
    const mails = RoleData.Inst().MailList.sort((a, b) => b.recvTime - a.recvTime);
    this.viewNode.MailList.SetData(mails);
    this.viewNode.EmptyShow.visible = mails.length === 0;
  }

  private OnClickMail(item: MailItem): void {
    const mail = item.GetData();
    // Set before the request, because MailDetailView compares the answer with this selection to
    // learn whether the items are taken.
    RoleData.Inst().select_mail = mail;
    RoleCtrl.Inst().SendMailReq(MailSeqType.GetMailDetail, mail.mailType, mail.mailIndex);
  }
}
