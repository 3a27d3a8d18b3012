import Long from 'long';
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { PB_BitMapDescribe, PB_SCRaWeekendLianChongInfo } from '#proto';
import { weekOf } from '../calendar';
import type { Feature } from '../Feature';
import { PeriodState } from '../PeriodState';
import type { Player } from '../Player';
import { activityOperations } from './activity';
import { claim } from './claims';
import { goldPerMoney, paymentListeners, rechargedInWeek, rechargedToday } from './recharge';
import { role } from './role';
import { levelListeners } from './roleGrowth';

enum Operation {
  FetchDay = 1,
  FetchExtra = 2,
}

const days = [0, 1, 2];

/** The claimed rewards, as "day tier"; those for a tier on all days have no day. */
const fetched = new PeriodState('weekLianChong', () => new Set<string>(), weekOf);

const tiersOf = (player: Player) =>
  ActivityFuncsData.GetLevelCfg(Cfg.CfgWeekLianChongData!.gift_configure, role.of(player).level);

/** The days on which a tier counts as reached: what is recharged once more later makes up for the first one missed. */
export function reachedDays(amounts: readonly number[], price: number): boolean[] {
  const reached = days.map(() => false);
  for (const [day, amount] of amounts.entries()) {
    let shares = Math.floor(amount / price);
    if (shares > 0 && day < reached.length) {
      reached[day] = true;
      shares--;
    }
    for (let missed = 0; missed < Math.min(day, reached.length) && shares > 0; missed++) {
      if (reached[missed]) continue;
      reached[missed] = true;
      shares--;
    }
  }
  return reached;
}

function send(player: Player): void {
  const tiers = tiersOf(player);
  const amounts = rechargedInWeek(player);
  const reached = tiers.map(({ acc_price }) => reachedDays(amounts, acc_price));
  const claimed = fetched.of(player);
  const flags = (isSet: (tier: number) => boolean | undefined) =>
    PB_BitMapDescribe.create({ flag: tiers.map((_, tier) => Number(isSet(tier) ?? false)) });
  player.send(
    PB_SCRaWeekendLianChongInfo.create({
      level: role.of(player).level,
      dayCanFetchFlagList: days.map((day) => flags((tier) => reached[tier]![day])),
      dayFecthFlagList: days.map((day) => flags((tier) => claimed.has(`${day} ${tier}`))),
      extraRewardFlag: flags((tier) => claimed.has(`all ${tier}`)),
      dayChongZhiNum: Long.fromNumber(rechargedToday(player)),
      chongZhiNum: days.map((day) => Long.fromNumber(Math.floor(amounts[day]! / goldPerMoney))),
    }),
  );
}

function fetch(player: Player, day: number | 'all', tier: number): void {
  const row = tiersOf(player)[tier];
  const reached = row === undefined ? [] : reachedDays(rechargedInWeek(player), row.acc_price);
  const isDone = day === 'all' ? reached.length > 0 && reached.every(Boolean) : reached[day];
  const rewards = [row?.reward1_item, row?.reward2_item, row?.reward3_item];
  const reward = day === 'all' ? row?.reward4_item : rewards[day];
  const reason = PUT_REASON_TYPE.PUT_REASON_RA_WEEKEND_LIAN_CHONG;
  if (claim(player, fetched.of(player), `${day} ${tier}`, isDone === true, reward, reason)) send(player);
}

activityOperations.set(ACTIVITY_TYPE.WeekLianChong, (player, { operaType, param1, param2 }) => {
  if (operaType === Operation.FetchDay) fetch(player, param1, param2);
  else if (operaType === Operation.FetchExtra) fetch(player, 'all', param1);
  else send(player);
});

paymentListeners.push(send);
levelListeners.push(send);

/** Rewards for recharging on each of three days. */
export const weekLianChongFeature: Feature = {
  name: 'weekLianChong',
  handlers: [],
  onLogin: send,
  onDay: send,
};
