import { Language } from '#config/Language';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { clock } from '#platform/clock';
import type { PB_MailAckInfo, PB_MailBriefData, PB_SCMailDetail } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { MailType } from './MailType';
import { RoleData } from './RoleData';

/** Milliseconds in which no second word of new mails is needed. */
const quiet = 3000;
let quietUntil = 0;

type MailRef = Pick<PB_MailBriefData, 'mailType' | 'mailIndex'>;

const listName = (type: number) => (type === MailType.Usual ? 'MailUsualList' : 'MailActList');

function findMail({ mailType, mailIndex }: MailRef): PB_MailBriefData | undefined {
  return RoleData.Inst()[listName(mailType)].find((mail) => mail.mailIndex === mailIndex);
}

/** New and changed mails, all of one type. */
export function addMails(mails: readonly PB_MailBriefData[]): void {
  const [first] = mails;
  if (first !== undefined) {
    const name = listName(first.mailType);
    // A changed mail keeps its place in the list.
    const byIndex = new Map([...RoleData.Inst()[name], ...mails].map((mail) => [mail.mailIndex, mail]));
    RoleData.Inst()[name] = [...byIndex.values()];
  }
  if (mails.some(({ isRead }) => isRead === 0)) tellNews();
  publishMails();
}

/** Mails of both types often come together: one word is enough. */
function tellNews(): void {
  if (clock.sinceStart < quietUntil) return;
  quietUntil = clock.sinceStart + quiet;
  PublicPopupCtrl.Inst().Center(Language.RoleSetting.MailTip);
}

export function showMail(detail: PB_SCMailDetail): void {
  const mail = findMail(detail);
  if (mail !== undefined) mail.isRead = 1;
  ViewManager.Inst().OpenView('MailDetailView', detail);
  const { MainFlush } = RoleData.Inst();
  MainFlush.flush_mail++;
}

/** The server's answers to a deletion; an entry that it refused stays. */
export function removeMails(answers: readonly PB_MailAckInfo[]): void {
  for (const answer of answers.filter(({ ret }) => ret === 0)) {
    const name = listName(answer.mailType);
    const gone = findMail(answer);
    RoleData.Inst()[name] = RoleData.Inst()[name].filter((mail) => mail !== gone);
  }
  publishMails();
}

/** The attachments of these mails are taken. */
export function markFetched(answers: readonly PB_MailAckInfo[]): void {
  for (const answer of answers.filter(({ ret }) => ret === 0)) {
    const mail = findMail(answer);
    if (mail !== undefined) mail.isFetch = 1;
  }
  publishMails();
}

function publishMails(): void {
  const role = RoleData.Inst();
  role.MailList = [...role.MailUsualList, ...role.MailActList];
  role.MainFlush.flush_mail++;
  role.MainFlush.flush_red++;
}
