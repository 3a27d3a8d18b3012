/*
 * Redeems gift codes from a fixed table, once per player and code. exchangeCode looks the code up,
 * answers with a refusal or marks it as used in the player's own state, and then mails the items.
 * isSigned stands apart: exchangeCode does not call it, so a caller that needs the signature
 * checked does this itself.
 */
import type { ItemAmount } from '#config/tables/cells';
import { MD5 } from '#framework/helpers/MD5';
import { MailType } from '#game/role/MailType';
import { sendMail } from '../features/mail';
import { type Player, PlayerState } from '../Player';

/** What the client says of each answer. */
export enum GiftCodeAnswer {
  Done = 0,
  Unknown = 1,
  UsedAlready = 2,
  WrongServer = 3,
  Other = 7,
}

const gifts = new Map<string, readonly ItemAmount[]>([
  [
    'WELCOME',
    [
      { item_id: 40001, num: 500 },
      { item_id: 40004, num: 30 },
    ],
  ],
  [
    'VIP666',
    [
      { item_id: 40000, num: 66_600 },
      { item_id: 40010, num: 6 },
    ],
  ],
]);

const used = new PlayerState('giftCodes', () => new Set<string>());

/** The values that the client signs, in their order. */
const signed = ['spid', 'server', 'user', 'role', 'level', 'card', 'time'];

export function isSigned(query: URLSearchParams, salt: string): boolean {
  // The values run together without a separator, and a missing one adds nothing, since join writes
  // null as an empty string.
  const text = signed.map((name) => query.get(name)).join('') + salt;
  return query.get('sign') === MD5.encode(text);
}

/** The gift comes by mail. */
export function exchangeCode(player: Player | undefined, code: string): GiftCodeAnswer {
  const items = gifts.get(code);
  // Comes first, so without a player even an unknown code gets WrongServer.
  if (player === undefined) return GiftCodeAnswer.WrongServer;
  if (items === undefined) return GiftCodeAnswer.Unknown;
  if (used.of(player).has(code)) return GiftCodeAnswer.UsedAlready;
  // Marked before the mail is sent; a repeated call then ends at the check above.
  used.of(player).add(code);
  sendMail(player, {
    type: MailType.Usual,
    subject: '礼包兑换奖励',
    text: '这是您兑换的礼包，请查收。',
    items,
  });
  return GiftCodeAnswer.Done;
}
