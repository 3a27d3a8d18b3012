/*
 * Rewards recharging on three days in tiers, with an extra reward for a tier reached on all of
 * them. The amounts of the week go through `reachedDays` with the price of each tier, and the
 * result decides both what can be claimed and what the client is shown. The tiers depend on the
 * player's level, so `send` listens to level changes as well as to payments. `reached`, `send` and
 * `fetch` have to build the key of a reward alike, or a claim would not be found again.
 */
import Long from 'long';
import { Cfg } from '#config/tables/index';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { PB_BitMapDescribe, PB_SCRaWeekendLianChongInfo } from '#proto';
import { weekOf } from '../calendar';
import type { Feature } from '../Feature';
import type { Player } from '../Player';
import { activityOperations } from './activity';
import { servePeriodRewards } from './periodRewards';
import { goldPerMoney, paymentListeners, rechargedInWeek, rechargedToday } from './recharge';
import { role } from './role';
import { levelListeners } from './roleGrowth';

enum Operation {
  FetchDay = 1,
  FetchExtra = 2,
}

const days = [0, 1, 2];

const tiersOf = (player: Player) =>
  ActivityFuncsData.GetLevelCfg(Cfg.CfgWeekLianChongData!.gift_configure, role.of(player).level);

/** The days on which a tier counts as reached: what is recharged once more later makes up for the first one missed. */
export function reachedDays(amounts: readonly number[], price: number): boolean[] {
  const reached = days.map(() => false);
  for (const [day, amount] of amounts.entries()) {
    // An amount counts as often as the price fits into it: the day itself takes the first share,
    // earlier missed days the others. At a price of 60, amounts of 0, 130 and 0 give 2 shares on
    // the second day, so the first two days are reached and the third is not.
    let shares = Math.floor(amount / price);
    if (shares > 0 && day < reached.length) {
      reached[day] = true;
      shares--;
    }
    // Days from index 3 on can only make up for missed ones. Shares left over after this loop are
    // dropped, not saved for days to come.
    for (let missed = 0; missed < Math.min(day, reached.length) && shares > 0; missed++) {
      if (reached[missed]) continue;
      reached[missed] = true;
      shares--;
    }
  }
  return reached;
}

/** By "day tier"; what a tier brings that is reached on all days stands behind the last of them. */
const { claimed, claim } = servePeriodRewards<string>({
  name: '周末连充',
  mod: Mod.MoreServer.WeekLianChong,
  period: weekOf,
  reached(player) {
    const amounts = rechargedInWeek(player);
    return tiersOf(player).flatMap((row, tier) => {
      const reached = reachedDays(amounts, row.acc_price);
      // The fourth reward has index 3, where `reached` has no entry, so `??` goes on to test
      // whether all three days are reached. The `false` of a missed day does not fall through, as
      // `??` passes over only null and undefined.
      return [row.reward1_item, row.reward2_item, row.reward3_item, row.reward4_item]
        .map((items, day) => [`${day} ${tier}`, items] as const)
        .filter((_, day) => reached[day] ?? reached.every(Boolean));
    });
  },
});

function send(player: Player): void {
  const tiers = tiersOf(player);
  const amounts = rechargedInWeek(player);
  const reached = tiers.map(({ acc_price }) => reachedDays(amounts, acc_price));
  const fetched = claimed(player);
  const flags = (isSet: (tier: number) => boolean | undefined) =>
    PB_BitMapDescribe.create({ flag: tiers.map((_, tier) => Number(isSet(tier) ?? false)) });
  player.send(
    PB_SCRaWeekendLianChongInfo.create({
      level: role.of(player).level,
      dayCanFetchFlagList: days.map((day) => flags((tier) => reached[tier]![day])),
      dayFecthFlagList: days.map((day) => flags((tier) => fetched.has(`${day} ${tier}`))),
      extraRewardFlag: flags((tier) => fetched.has(`${days.length} ${tier}`)),
      dayChongZhiNum: Long.fromNumber(rechargedToday(player)),
      chongZhiNum: days.map((day) => Long.fromNumber(Math.floor(amounts[day]! / goldPerMoney))),
    }),
  );
}

function fetch(player: Player, day: number, tier: number): void {
  const reason = PUT_REASON_TYPE.PUT_REASON_RA_WEEKEND_LIAN_CHONG;
  if (claim(player, `${day} ${tier}`, reason)) send(player);
}

activityOperations.set(ACTIVITY_TYPE.WeekLianChong, (player, { operaType, param1, param2 }) => {
  // The extra reward is claimed as day 3, so `param1` is the day for the first operation but the
  // tier for the second.
  if (operaType === Operation.FetchDay) fetch(player, param1, param2);
  else if (operaType === Operation.FetchExtra) fetch(player, days.length, param1);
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
