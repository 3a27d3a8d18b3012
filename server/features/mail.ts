/*
 * Keeps each player's mailbox and a separate welcome letter, and answers the requests to read,
 * fetch and delete. A request is looked up by its type in a map; those for a single mail first
 * find it by type and index, while the one-key requests filter the whole box. Mails are changed in
 * place, so flags set by one request decide what the next may do. Other features put mails in
 * through sendMail.
 */
import Long from 'long';
import type { ItemAmount } from '#config/tables/cells';
import { utf8Bytes } from '#framework/helpers/utf8';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { MailSeqType, MailType } from '#game/role/MailType';
import {
  PB_CSMailReq,
  PB_ItemData,
  PB_MailAckInfo,
  PB_MailBriefData,
  PB_SCFetchMailAck,
  PB_SCMailDeleteAck,
  PB_SCMailDetail,
  PB_SCMailListAck,
  PB_SCRoleMailInfo,
} from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems, summed } from './bag';

enum Refusal {
  NoMail = 562,
  Fetched = 563,
  FetchFirst = 564,
}

/** What the welcome letter brings: boxes to begin with, and some money. */
const letterGift = [
  { item_id: 40004, num: 50 },
  { item_id: 40000, num: 1000 },
  { item_id: 40001, num: 200 },
];

/**
 * The letter is no mail in the box: it has no index, cannot be deleted, and this flag is all that
 * is kept of it.
 */
const letter = new PlayerState('letter', () => ({ isFetched: false }));

function sendLetter(player: Player): void {
  player.send(PB_SCRoleMailInfo.create({ roleMailIsFetch: letter.of(player).isFetched }));
}

// ---- the mailbox

export interface Mail {
  type: MailType;
  subject: string;
  text: string;
  items: readonly ItemAmount[];
}

/**
 * The index names the mail towards the client and stays with it for good, whatever its place in
 * the array becomes.
 */
interface StoredMail extends Mail {
  index: number;
  time: number;
  isRead: boolean;
  isFetched: boolean;
}

const firstMails: readonly Mail[] = [
  {
    type: MailType.Usual,
    subject: '欢迎来到冒险世界',
    text: '亲爱的冒险者：\n\n营地已经为你准备好了。带上这些补给，打开你的第一个宝箱吧！\n\n祝旅途愉快。',
    items: [
      { item_id: 40000, num: 5000 },
      { item_id: 40004, num: 20 },
      { item_id: 40010, num: 5 },
    ],
  },
  {
    type: MailType.Usual,
    subject: '冒险小贴士',
    text: '穿上更好的装备，战力就会提升。\n点击主界面的宝箱等级可以升级宝箱，等级越高，装备越好。',
    items: [],
  },
  {
    type: MailType.Act,
    subject: '开服礼物',
    text: '感谢您加入冒险，这份礼物请收下。',
    items: [{ item_id: 40001, num: 100 }],
  },
];

/**
 * Indexes start at 1, so the three first mails get 1 to 3 and nextIndex begins at 4. It only
 * rises, so the index of a deleted mail is not given out again.
 */
const mailbox = new PlayerState('mailbox', ({ now }) => {
  const mails = firstMails.map((mail, index) => store(mail, index + 1, now()));
  return { mails, nextIndex: mails.length + 1 };
});

/**
 * Spreading copies the mail's own fields into a new object, so the flags belong to one player
 * although firstMails is shared by all.
 */
const store = (mail: Mail, index: number, time: number): StoredMail => ({
  ...mail,
  index,
  time,
  isRead: false,
  isFetched: false,
});

const itemData = ({ items }: Mail) =>
  items.map(({ item_id, num }) => PB_ItemData.create({ itemId: item_id, num: Long.fromNumber(num) }));

/** Each message holds mails of one type only. */
function sendMails(player: Player, mails: readonly StoredMail[]): void {
  // A mail of a type missing from this list would be stored but not listed to the client.
  for (const type of [MailType.Usual, MailType.Act]) {
    const mailBriefData = mails
      .filter((mail) => mail.type === type)
      .map((mail) =>
        PB_MailBriefData.create({
          mailIndex: mail.index,
          mailType: type,
          subject: utf8Bytes(mail.subject),
          recvTime: mail.time,
          isRead: Number(mail.isRead),
          isFetch: Number(mail.isFetched),
          itemData: itemData(mail),
        }),
      );
    // A type without mails sends nothing, so an empty mailbox causes no message at all.
    if (mailBriefData.length > 0) player.send(PB_SCMailListAck.create({ mailBriefData }));
  }
}

/** Puts a mail into the player's mailbox; who is away finds it at the next login. */
export function sendMail(player: Player, mail: Mail): void {
  const box = mailbox.of(player);
  // The mail takes the present nextIndex and the counter moves on afterwards: with 4 stored there,
  // the mail gets 4 and the next one 5.
  const stored = store(mail, box.nextIndex++, player.now());
  box.mails.push(stored);
  // Only the new mail is sent, not the whole box.
  sendMails(player, [stored]);
}

/**
 * True while a mail still holds items to be fetched. A mail without items never waits, though its
 * isFetched stays false.
 */
const waits = ({ items, isFetched }: StoredMail) => items.length > 0 && !isFetched;
const answers = (mails: readonly StoredMail[]) =>
  mails.map(({ type, index }) => PB_MailAckInfo.create({ mailType: type, mailIndex: index }));

/**
 * Both type and index must match. The refusal is sent from here, so callers have only to stop when
 * they get undefined.
 */
function find(player: Player, { p_1, p_2 }: PB_CSMailReq): StoredMail | undefined {
  const mail = mailbox.of(player).mails.find(({ type, index }) => type === p_1 && index === p_2);
  if (mail === undefined) player.refuse(Refusal.NoMail);
  return mail;
}

function read(player: Player, mail: StoredMail): void {
  mail.isRead = true;
  player.send(
    PB_SCMailDetail.create({
      mailType: mail.type,
      mailIndex: mail.index,
      subject: utf8Bytes(mail.subject),
      contenttxt: utf8Bytes(mail.text),
      itemData: itemData(mail),
    }),
  );
}

/** What came with the mails arrives in one notice. */
function fetch(player: Player, mails: readonly StoredMail[]): void {
  // An empty list means that nothing waits: the one mail asked for was fetched before or held no
  // items, or no mail in the box has any left.
  if (mails.length === 0) player.refuse(Refusal.Fetched);
  else {
    // The mails are marked before the items are added, so that a later fetch no longer finds them
    // waiting. Fetching does not mark them as read.
    for (const mail of mails) mail.isFetched = true;
    player.send(PB_SCFetchMailAck.create({ askInfo: answers(mails) }));
    const gains = summed(mails.flatMap(({ items }) => items));
    addItems(player, gains, PUT_REASON_TYPE.PUT_REASON_SERVER_MAIL);
  }
}

/**
 * Mails are compared as objects, so the list must come from this mailbox and not hold copies. An
 * empty list is acknowledged too, with nothing in it.
 */
function remove(player: Player, gone: readonly StoredMail[]): void {
  const box = mailbox.of(player);
  box.mails = box.mails.filter((mail) => !gone.includes(mail));
  player.send(PB_SCMailDeleteAck.create({ askInfo: answers(gone) }));
}

/** By what the request asks for. */
const requests = new Map<MailSeqType, (player: Player, request: PB_CSMailReq) => void>([
  [
    MailSeqType.GetMailDetail,
    (player, request) => {
      const mail = find(player, request);
      if (mail !== undefined) read(player, mail);
    },
  ],
  [
    MailSeqType.FetchMailAttachment,
    (player, request) => {
      const mail = find(player, request);
      // The filter leaves one mail or none, and none makes fetch refuse.
      if (mail !== undefined) fetch(player, [mail].filter(waits));
    },
  ],
  [
    MailSeqType.DeleteMail,
    (player, request) => {
      const mail = find(player, request);
      // A mail that still holds items is kept and the player is told to fetch first; otherwise
      // deletion would lose them.
      if (mail !== undefined && waits(mail)) player.refuse(Refusal.FetchFirst);
      else if (mail !== undefined) remove(player, [mail]);
    },
  ],
  // The window shows the mails of both types together, and so they are dealt with.
  [MailSeqType.OneKeyFetchMail, (player) => fetch(player, mailbox.of(player).mails.filter(waits))],
  [
    MailSeqType.OneKeyCleanMail,
    (player) => {
      // A mail without items goes only once it has been read, so an unread one survives the
      // clean-up. One with items goes as soon as they are fetched, read or not.
      const isDone = (mail: StoredMail) => !waits(mail) && (mail.isRead || mail.isFetched);
      remove(player, mailbox.of(player).mails.filter(isDone));
    },
  ],
  [
    MailSeqType.FetchRoleMail,
    (player) => {
      const state = letter.of(player);
      // A repeated request brings no second gift, but is still answered with the state of the
      // letter.
      if (!state.isFetched) {
        state.isFetched = true;
        addItems(player, letterGift, GET_TYPE.PUT_REASON_ROLE_MAIL);
      }
      sendLetter(player);
    },
  ],
]);

export const mailFeature: Feature = {
  name: 'mail',
  handlers: [on(PB_CSMailReq, (player, request) => requests.get(request.type)?.(player, request))],
  onLogin(player) {
    sendLetter(player);
    sendMails(player, mailbox.of(player).mails);
  },
};
