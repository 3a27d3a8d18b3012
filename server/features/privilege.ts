/*
 * Sells privilege cards and keeps what they bring: a gift a day, privileges that add up over the
 * cards, and an emperor's level that grants attributes. A purchase runs through offers, whose
 * deliver adds the card to the active set; the gifts, the privileges and the right to raise the
 * emperor all read that set. After a change sendCards tells the client the whole state.
 */
import { Cfg } from '#config/tables/index';
import { bit } from '#framework/helpers/bit';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { EMPEROR_CARD, type PRIVILEGE_TYPE } from '#game/offer/privilege/PRIVILEGE_TYPE';
import { TeQuanReqType } from '#game/offer/privilege/TeQuanReqType';
import { RechargeType } from '#game/orders/RechargeType';
import { PB_CSTeQuanReq, PB_SCTeQuanInfo } from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems, pay } from './bag';
import { servePeriodRewards } from './periodRewards';
import { offers } from './recharge';
import { attributeSources, sendAttributes } from './roleGrowth';

enum Refusal {
  NotActive = 545,
  HighestLevel = 100026,
}

const privilege = new PlayerState('privilege', () => ({ active: new Set<number>(), emperorLevel: 0 }));
/** Each card brings a gift a day. */
const gifts = servePeriodRewards({
  name: '特权卡',
  isPaid: true,
  // Pairs each active card's type with its daily items; the type is also what a claim names.
  reached: (player) =>
    Cfg.CfgPrivilegeCard!.reward.filter(({ card_type }) => privilege.of(player).active.has(card_type)).map(
      ({ card_type, day_reward_item }) => [card_type, day_reward_item],
    ),
});

/** What the player's cards grant of a privilege together. */
export function privilegeParam(player: Player, type: PRIVILEGE_TYPE): number {
  const { active } = privilege.of(player);
  const rows = Cfg.CfgPrivilegeCard!.card_configuration;
  // Parameters of all matching active cards are added: 10 from one and 5 from another give 15, and
  // a player without cards gets 0.
  return rows
    .filter(({ privilege_type, card_type }) => privilege_type === type && active.has(card_type))
    .reduce((sum, { parameter }) => sum + parameter, 0);
}

function sendCards(player: Player): void {
  const { active, emperorLevel } = privilege.of(player);
  const flags = { activeFlag: bit.flag([...active]), fetchFlag: bit.flag([...gifts.claimed(player)]) };
  player.send(PB_SCTeQuanInfo.create({ ...flags, diWangLevel: emperorLevel }));
}

/** The holder of the highest card raises the emperor's level. */
function improveEmperor(player: Player): void {
  const state = privilege.of(player);
  // The current level is the index of the next step: level 0 pays the price of row 0. Past the
  // last row there is nothing left to raise.
  const next = Cfg.CfgPrivilegeCard!.emperor_improve[state.emperorLevel];
  if (!state.active.has(EMPEROR_CARD)) player.refuse(Refusal.NotActive);
  else if (next === undefined) player.refuse(Refusal.HighestLevel);
  else if (pay(player, next.up_order)) {
    state.emperorLevel++;
    sendCards(player);
    // The new level changes what the source below returns, so the attributes are sent again.
    sendAttributes(player);
  }
}

// Row n holds the attributes of level n + 1, hence the - 1. At level 0 the index is -1, which
// finds no row and adds nothing.
attributeSources.push(
  (player) => Cfg.CfgPrivilegeCard!.emperor_improve[privilege.of(player).emperorLevel - 1]?.up_att ?? [],
);

/** Each card follows the one before it, and is bought once. */
offers.set(RechargeType.TE_QUAN, (player, cardType) => {
  const card = Cfg.CfgPrivilegeCard!.reward[cardType];
  const { active } = privilege.of(player);
  if (card === undefined) return undefined;
  const deliver = () => {
    // The card becomes active before sendCards runs, so the message already shows it. The set is
    // the player's stored one, not a copy.
    active.add(cardType);
    const title = Cfg.CfgTitleCfgData!.titile[card.chenghao_seq]!.for_item_id;
    // The client shows the gifts with the card.
    const gifts = [...card.buy_reward_item, { item_id: title, num: 1 }];
    addItems(player, gifts, GET_TYPE.PUT_REASON_NO_NOTICE);
    sendCards(player);
  };
  // A card is closed while the one before it is missing: card 2 can't be bought with card 0 alone.
  // Card 0 has none before it.
  const isOver = cardType > 0 && !active.has(cardType - 1);
  return { price: card.buy_money, isOver, isOwned: active.has(cardType), deliver };
});

export const privilegeFeature: Feature = {
  name: 'privilege',
  handlers: [
    on(PB_CSTeQuanReq, (player, { reqType, param1 }) => {
      // The state goes out again only when the claim succeeds, to show the gift as fetched.
      if (reqType === TeQuanReqType.EmperorImprove) improveEmperor(player);
      else if (reqType === TeQuanReqType.FetchDailyGift && gifts.claim(player, param1)) sendCards(player);
    }),
  ],
  onLogin: sendCards,
  onDay: sendCards,
};
