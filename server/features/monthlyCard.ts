import type { MonthlyCardRow } from '#config/tables/cards';
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { MonthlyCard_OP_TYPE } from '#game/offer/monthlycard/MonthlyCard_OP_TYPE';
import { PB_RaMonthCardData, PB_SCRaMonthCardInfo } from '#proto';
import { dayOf, startOf } from '../calendar';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { addItems } from './bag';
import { servePeriodRewards } from './periodRewards';
import { offers } from './recharge';
import { role } from './role';

const cardDays = 30;

/** By card type: the level at its purchase, 0 before the first, and the first day on which it runs no more. */
const cards = new PlayerState('monthlyCard', () => [
  { buyLevel: 0, endDay: 0 },
  { buyLevel: 0, endDay: 0 },
]);

/** The days for which the card still runs, today included. */
const daysLeft = (player: Player, { endDay }: { endDay: number }) => Math.max(0, endDay - dayOf(player));

const gifts = servePeriodRewards({
  name: '超值月卡',
  isPaid: true,
  reached: (player) =>
    [...cards.of(player).entries()]
      .filter(([, card]) => daysLeft(player, card) > 0)
      .map(([cardType, { buyLevel }]) => [cardType, rowAt(cardType, buyLevel)!.day_reward_item]),
});

function cardOf(player: Player, cardType: number): PB_RaMonthCardData {
  const card = cards.of(player)[cardType]!;
  const { buyLevel, endDay } = card;
  const haveDays = daysLeft(player, card);
  return PB_RaMonthCardData.create({
    cardType,
    // What a card brings that doesn't run is told for the present level, like its price.
    buyLevel: haveDays > 0 ? buyLevel : 0,
    haveDays,
    fetchMark: Number(gifts.claimed(player).has(cardType)),
    firstBuyMark: Number(buyLevel > 0),
    endTimestamp: haveDays > 0 ? startOf(endDay) : 0,
  });
}

function sendCards(player: Player): void {
  const cardList = cards.of(player).map((_, cardType) => cardOf(player, cardType));
  player.send(PB_SCRaMonthCardInfo.create({ cardList }));
}

function rowAt(cardType: number, level: number): MonthlyCardRow | undefined {
  const rows = Cfg.CfgMonthlyCard!.month_card_configuration.filter((row) => row.card_type === cardType);
  return ActivityFuncsData.GetLevelCfg(rows, level)[0];
}

/**
 * A card is for sale while it does not run, and on its last day once that day's gift is taken. One that is paid later
 * prolongs it.
 */
offers.set(ACTIVITY_TYPE.MonthlyCard, (player, cardType) => {
  const { level } = role.of(player);
  const row = rowAt(cardType, level);
  const unlock = Cfg.CfgFunOpen!.funopen.find(({ client_id }) => client_id === row?.mod_key);
  if (row === undefined) return undefined;
  const { haveDays, fetchMark, firstBuyMark } = cardOf(player, cardType);
  const isRunning = haveDays > 1 || (haveDays === 1 && fetchMark === 0);
  const deliver = () => {
    const firstGift = firstBuyMark === 0 ? row.first_buy_reward_item : null;
    cards.of(player)[cardType] = { buyLevel: level, endDay: dayOf(player) + haveDays + cardDays };
    addItems(player, firstGift === null ? [row.buy_reward_item] : [row.buy_reward_item, firstGift]);
    sendCards(player);
  };
  return { price: row.buy_money, isOver: isRunning || level < Number(unlock?.level), deliver };
});

activityOperations.set(ACTIVITY_TYPE.MonthlyCard, (player, { operaType, param1 }) => {
  if (operaType === MonthlyCard_OP_TYPE.INFO) sendCards(player);
  else if (operaType === MonthlyCard_OP_TYPE.FETCH && gifts.claim(player, param1)) sendCards(player);
});

/** The cards that bring a gift a day. */
export const monthlyCardFeature: Feature = {
  name: 'monthlyCard',
  handlers: [],
  onLogin: sendCards,
  onDay: sendCards,
};
