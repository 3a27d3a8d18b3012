import { RechargeType } from '#boot/orders/RechargeType';
import { Cfg } from '#config/tables/index';
import { bit } from '#framework/helpers/bit';
import { GET_TYPE } from '#game/main/bag/GET_TYPE';
import { PB_CSTeQuanReq, PB_SCTeQuanInfo } from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems } from './bag';
import { offers } from './recharge';

enum Refusal {
  Fetched = 100114,
  NotActive = 545,
}

const fetchDailyGift = 0;
const secondsOfDay = 86_400;

const privilege = new PlayerState('privilege', () => ({
  active: new Set<number>(),
  fetched: new Set<number>(),
  fetchDay: 0,
}));

/** The cards whose gifts the player has taken today. */
function fetchedToday(player: Player): Set<number> {
  const state = privilege.of(player);
  const today = Math.floor(player.now() / secondsOfDay);
  if (state.fetchDay !== today) Object.assign(state, { fetchDay: today, fetched: new Set() });
  return state.fetched;
}

function sendCards(player: Player): void {
  const { active } = privilege.of(player);
  const fetchFlag = bit.flag([...fetchedToday(player)]);
  player.send(PB_SCTeQuanInfo.create({ activeFlag: bit.flag([...active]), fetchFlag }));
}

function fetch(player: Player, cardType: number): void {
  const card = Cfg.CfgPrivilegeCard!.reward[cardType];
  if (card === undefined || !privilege.of(player).active.has(cardType)) player.refuse(Refusal.NotActive);
  else if (fetchedToday(player).has(cardType)) player.refuse(Refusal.Fetched);
  else {
    fetchedToday(player).add(cardType);
    addItems(player, card.day_reward_item);
    sendCards(player);
  }
}

/** Each card follows the one before it, and is bought once. */
offers.set(RechargeType.TE_QUAN, (player, cardType) => {
  const card = Cfg.CfgPrivilegeCard!.reward[cardType];
  const { active } = privilege.of(player);
  const isOffered = !active.has(cardType) && (cardType === 0 || active.has(cardType - 1));
  if (card === undefined || !isOffered) return undefined;
  const deliver = () => {
    active.add(cardType);
    const title = Cfg.CfgTitleCfgData!.titile[card.chenghao_seq]!.for_item_id;
    // The client shows the gifts with the card.
    const gifts = [...card.buy_reward_item, { item_id: title, num: 1 }];
    addItems(player, gifts, GET_TYPE.PUT_REASON_NO_NOTICE);
    sendCards(player);
  };
  return { price: card.buy_money, deliver };
});

export const privilegeFeature: Feature = {
  name: 'privilege',
  handlers: [
    on(PB_CSTeQuanReq, (player, { reqType, param1 }) => {
      if (reqType === fetchDailyGift) fetch(player, param1);
    }),
  ],
  onLogin: sendCards,
};
