/*
 * Sells a present through `offers` and lets the buyer claim its gifts as the days of the period
 * pass. The purchase stores a level in `present`, which from then on decides the row of gifts.
 * Claims arrive through `activityOperations` and go to the period rewards, which check purchase
 * and day. Purchases, claims and new levels send the client the whole state again.
 */
import { Cfg } from '#config/tables/index';
import type { DailyPresentRow } from '#config/tables/offers';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { PB_SCRaChaoZhiXianLiInfo } from '#proto';
import { between } from '../chance';
import type { Feature } from '../Feature';
import { PeriodState } from '../PeriodState';
import type { Player } from '../Player';
import { activityDay, activityOperations, periodStart } from './activity';
import { addItems } from './bag';
import { servePeriodRewards } from './periodRewards';
import { offers } from './recharge';
import { role } from './role';
import { levelListeners } from './roleGrowth';

const reason = PUT_REASON_TYPE.PUT_REASON_RA_CHAO_ZHI_XIAN_LI;
const claimGift = 1;

/** The level of the purchase, 0 before it, and how much each gift brings. */
const present = new PeriodState(
  'affordPresent',
  () => ({ boughtAt: 0, amounts: new Map<number, number>() }),
  periodStart,
);

/**
 * A `boughtAt` of 0 falls through to the current level; once bought, later levels no longer
 * exchange the gifts.
 */
const levelOf = (player: Player) => present.of(player).boughtAt || role.of(player).level;

const giftsOf = (player: Player) =>
  ActivityFuncsData.GetLevelCfg(Cfg.CfgChaoZhiXianLi!.gift_configure, levelOf(player));

/** Chance decides once. */
function amountOf(player: Player, { seq, num_down, num_up }: DailyPresentRow): number {
  const { amounts } = present.of(player);
  // The first call rolls and stores the amount, so claim and message agree: a roll of 7 stays 7.
  const amount = amounts.get(seq) ?? between(num_down, num_up);
  amounts.set(seq, amount);
  return amount;
}

const { claimed, claim } = servePeriodRewards({
  name: '超值献礼',
  mod: Mod.MoreServer.AffordPresent,
  period: periodStart,
  // Bought on day 3, gifts with `active_times` 1, 2 and 3 are open together.
  reached: (player) =>
    giftsOf(player)
      .filter(({ active_times }) => present.of(player).boughtAt > 0 && activityDay(player) >= active_times)
      .map((gift) => [gift.seq, [{ item_id: gift.item_id, num: amountOf(player, gift) }]]),
});

function sendPresent(player: Player): void {
  const { boughtAt } = present.of(player);
  // An unclaimed gift goes out as 0, whatever it will bring.
  player.send(
    PB_SCRaChaoZhiXianLiInfo.create({
      level: levelOf(player),
      buyMark: Number(boughtAt > 0),
      itemNum: giftsOf(player).map((gift) => (claimed(player).has(gift.seq) ? amountOf(player, gift) : 0)),
    }),
  );
}

offers.set(ACTIVITY_TYPE.ChaoZhiXianLi, (player, type) => {
  const { buy_configure, other } = Cfg.CfgChaoZhiXianLi!;
  const state = present.of(player);
  const row = buy_configure.find((one) => one.type === type);
  if (row === undefined) return undefined;
  const [current] = ActivityFuncsData.GetLevelCfg(buy_configure, levelOf(player));
  // Rows are compared by identity. With `buy_times` 3 the offer stands on day 3 and is over on day
  // 4.
  const isOver = current !== row || activityDay(player) > other[0]!.buy_times;
  // If the level did not match the row, `end_level` stands in, or `start_level` where that is 0;
  // `boughtAt` must end above 0 to count as bought.
  const deliver = () => {
    // Its gifts are those of the level for which it was ordered.
    state.boughtAt = current === row ? levelOf(player) : row.end_level || row.start_level;
    addItems(player, [row.buy_reward_item], reason);
    sendPresent(player);
  };
  return { price: row.price, isOver, isOwned: state.boughtAt > 0, deliver };
});

activityOperations.set(ACTIVITY_TYPE.ChaoZhiXianLi, (player, { operaType, param1 }) => {
  if (operaType === claimGift && claim(player, param1, reason)) sendPresent(player);
});

levelListeners.push(sendPresent);

/** A present that is bought once and then brings a gift a day. */
export const affordPresentFeature: Feature = {
  name: 'affordPresent',
  handlers: [],
  onLogin: sendPresent,
  onDay: sendPresent,
};
