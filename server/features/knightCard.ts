/*
 * Tells the player how far the day's recharge and online tasks are, hands out their rewards and
 * sells a one-time equity. Whether a task is reached is worked out afresh from money paid and time
 * online, so no progress is stored here; only the purchase of the equity is. The same message goes
 * out at login, on a new day, after a payment, on request and after a successful claim.
 */
import Long from 'long';
import { Cfg } from '#config/tables/index';
import type { KnightZhengRow } from '#config/tables/stages';
import { bit } from '#framework/helpers/bit';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { KnightCartTaskType } from '#game/offer/knightcard/KnightCartTaskType';
import { REQ_TYPE } from '#game/offer/knightcard/REQ_TYPE';
import { PB_SCRaAdvertisementEquityInfo } from '#proto';
import { dayOf, startOf } from '../calendar';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { addItems } from './bag';
import { onlineToday } from './onlineTime';
import { servePeriodRewards } from './periodRewards';
import { offers, paymentListeners, realMoney } from './recharge';
import { role } from './role';

const secondsPerMinute = 60;

/** The ad equity, which is bought once. */
const equity = new PlayerState('adEquity', () => ({ isBought: false }));

const { claimed, claim } = servePeriodRewards({
  name: '骑士之证',
  mod: Mod.KnightCard.Main,
  // Only rows that fit the player's present level count. The seq paired with each reward is what a
  // claim names, and claimed seqs are packed into fetchFlag.
  reached: (player) =>
    ActivityFuncsData.GetLevelCfg(Cfg.CfgKnightCardData!.knight_zheng, role.of(player).level)
      .filter((task) => isDone(player, task))
      .map(({ seq, guanggao_item }) => [seq, [guanggao_item]]),
});

function sendKnightCard(player: Player): void {
  player.send(
    PB_SCRaAdvertisementEquityInfo.create({
      isBuy: Number(equity.of(player).isBought),
      onlineTime: onlineToday(player),
      rechargeNum: Long.fromNumber(realMoney.of(player).paid),
      fetchFlag: bit.flag([...claimed(player)]),
      refreshTime: startOf(dayOf(player) + 1),
    }),
  );
}

/**
 * Every type other than RECHARGE is measured as time online. The parameter is then in minutes
 * while onlineToday counts seconds, so a parameter of 5 is reached at 300.
 */
function isDone(player: Player, { task_type, parameter }: KnightZhengRow): boolean {
  return task_type === KnightCartTaskType.RECHARGE
    ? realMoney.of(player).paid >= parameter
    : onlineToday(player) >= parameter * secondsPerMinute;
}

offers.set(ACTIVITY_TYPE.AdEquity, (player) => {
  const { buy_money, first_buy_reward_item } = Cfg.CfgKnightCardData!.knight_card[0]!;
  const deliver = () => {
    // Set before the items are added, so that the next look at the offer reports it as owned.
    equity.of(player).isBought = true;
    addItems(player, first_buy_reward_item);
  };
  return { price: buy_money, isOwned: equity.of(player).isBought, deliver };
});
// A payment can complete a recharge task, so the message is sent again after it.
paymentListeners.push(sendKnightCard);

activityOperations.set(ACTIVITY_TYPE.AdEquity, (player, { operaType, param1 }) => {
  if (operaType === REQ_TYPE.INFO) sendKnightCard(player);
  else if (operaType === REQ_TYPE.FETCH && claim(player, param1)) sendKnightCard(player);
});

/** The knight card's tasks of the day, and the ad equity. */
export const knightCardFeature: Feature = {
  name: 'knightCard',
  handlers: [],
  onLogin: sendKnightCard,
  onDay: sendKnightCard,
};
