import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ForeverCard_OP_TYPE } from '#game/offer/forevercard/ForeverCard_OP_TYPE';
import { PB_SCRaZhongShenCardData, PB_SCRaZhongShenCardInfo } from '#proto';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { addItems } from './bag';
import { servePeriodRewards } from './periodRewards';
import { offers } from './recharge';

const theCard = 0;
const card = new PlayerState('foreverCard', () => ({ isAct: false }));
/** The only card brings a gift a day. */
const gift = servePeriodRewards({
  name: '终身卡',
  isPaid: true,
  reached: (player) =>
    card.of(player).isAct ? [[theCard, Cfg.CfgForeverCard!.reward[theCard]!.day_reward_item]] : [],
});

/** The benefits that the server grants, by `privilege_type`. */
export enum ForeverBenefit {
  /** Of so many refreshes of the harness shop the last one brings a legendary piece. */
  Harness = 6,
}

/** The parameter of a benefit; nothing without the card. */
export function foreverBenefit(player: Player, benefit: ForeverBenefit): number | undefined {
  if (!card.of(player).isAct) return undefined;
  return Cfg.CfgForeverCard!.card_configuration.find(({ privilege_type }) => privilege_type === benefit)
    ?.parameter;
}

function sendCard(player: Player): void {
  const { isAct } = card.of(player);
  const cardList = [
    PB_SCRaZhongShenCardData.create({ isAct, todayFetch: gift.claimed(player).has(theCard) }),
  ];
  player.send(PB_SCRaZhongShenCardInfo.create({ cardList }));
}

offers.set(ACTIVITY_TYPE.ForeverCard, (player, cardType) => {
  const row = Cfg.CfgForeverCard!.reward[cardType];
  if (row === undefined) return undefined;
  const deliver = () => {
    card.of(player).isAct = true;
    addItems(player, row.buy_reward_item);
    sendCard(player);
  };
  return { price: row.buy_money, isOwned: card.of(player).isAct, deliver };
});

activityOperations.set(ACTIVITY_TYPE.ForeverCard, (player, { operaType }) => {
  if (operaType === ForeverCard_OP_TYPE.INFO) sendCard(player);
  else if (operaType === ForeverCard_OP_TYPE.FETCH && gift.claim(player, theCard)) sendCard(player);
});

/** The card that never ends. */
export const foreverCardFeature: Feature = {
  name: 'foreverCard',
  handlers: [],
  onLogin: sendCard,
  onDay: sendCard,
};
