import { Cfg } from '#config/tables/index';
import { bit } from '#framework/helpers/bit';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { EMPEROR_CARD, type PRIVILEGE_TYPE } from '#game/offer/privilege/PRIVILEGE_TYPE';
import { TeQuanReqType } from '#game/offer/privilege/TeQuanReqType';
import { RechargeType } from '#game/orders/RechargeType';
import { PB_CSTeQuanReq, PB_SCTeQuanInfo } from '#proto';
import { type Feature, on } from '../Feature';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { addItems, pay } from './bag';
import { offers } from './recharge';
import { attributeSources, sendAttributes } from './roleGrowth';

enum Refusal {
  Fetched = 100114,
  NotActive = 545,
  HighestLevel = 100026,
}

const privilege = new PlayerState('privilege', () => ({ active: new Set<number>(), emperorLevel: 0 }));
/** The cards whose gifts the player has taken today. */
const fetched = new PeriodState('privilegeGifts', () => new Set<number>());

/** What the player's cards grant of a privilege together. */
export function privilegeParam(player: Player, type: PRIVILEGE_TYPE): number {
  const { active } = privilege.of(player);
  const rows = Cfg.CfgPrivilegeCard!.card_configuration;
  return rows
    .filter(({ privilege_type, card_type }) => privilege_type === type && active.has(card_type))
    .reduce((sum, { parameter }) => sum + parameter, 0);
}

function sendCards(player: Player): void {
  const { active, emperorLevel } = privilege.of(player);
  const flags = { activeFlag: bit.flag([...active]), fetchFlag: bit.flag([...fetched.of(player)]) };
  player.send(PB_SCTeQuanInfo.create({ ...flags, diWangLevel: emperorLevel }));
}

function fetch(player: Player, cardType: number): void {
  const card = Cfg.CfgPrivilegeCard!.reward[cardType];
  if (card === undefined || !privilege.of(player).active.has(cardType)) player.refuse(Refusal.NotActive);
  else if (fetched.of(player).has(cardType)) player.refuse(Refusal.Fetched);
  else {
    fetched.of(player).add(cardType);
    addItems(player, card.day_reward_item);
    sendCards(player);
  }
}

/** The holder of the highest card raises the emperor's level. */
function improveEmperor(player: Player): void {
  const state = privilege.of(player);
  const next = Cfg.CfgPrivilegeCard!.emperor_improve[state.emperorLevel];
  if (!state.active.has(EMPEROR_CARD)) player.refuse(Refusal.NotActive);
  else if (next === undefined) player.refuse(Refusal.HighestLevel);
  else if (pay(player, next.up_order)) {
    state.emperorLevel++;
    sendCards(player);
    sendAttributes(player);
  }
}

attributeSources.push(
  (player) => Cfg.CfgPrivilegeCard!.emperor_improve[privilege.of(player).emperorLevel - 1]?.up_att ?? [],
);

/** Each card follows the one before it, and is bought once. */
offers.set(RechargeType.TE_QUAN, (player, cardType) => {
  const card = Cfg.CfgPrivilegeCard!.reward[cardType];
  const { active } = privilege.of(player);
  if (card === undefined) return undefined;
  const deliver = () => {
    active.add(cardType);
    const title = Cfg.CfgTitleCfgData!.titile[card.chenghao_seq]!.for_item_id;
    // The client shows the gifts with the card.
    const gifts = [...card.buy_reward_item, { item_id: title, num: 1 }];
    addItems(player, gifts, GET_TYPE.PUT_REASON_NO_NOTICE);
    sendCards(player);
  };
  const isOver = cardType > 0 && !active.has(cardType - 1);
  return { price: card.buy_money, isOver, isOwned: active.has(cardType), deliver };
});

export const privilegeFeature: Feature = {
  name: 'privilege',
  handlers: [
    on(PB_CSTeQuanReq, (player, { reqType, param1 }) => {
      if (reqType === TeQuanReqType.FetchDailyGift) fetch(player, param1);
      else if (reqType === TeQuanReqType.EmperorImprove) improveEmperor(player);
    }),
  ],
  onLogin: sendCards,
  onDay: sendCards,
};
