/*
 * Pays out rewards for reaching totals of recharged money, in four activities that differ in the
 * period they cover and in their message. `serveTiers` holds what they share: it finds the rows
 * that a total reaches, leaves the claims to `servePeriodRewards`, and registers the activity's
 * operations. It answers a function that sends the current state. Those of the day, week and
 * weekend are kept and called together at login, on a new day and after a payment.
 */
import Long from 'long';
import { Cfg } from '#config/tables/index';
import type { RechargeTierRow } from '#config/tables/offers';
import { AdType } from '#framework/enums/AdType';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { LeiChong_OP_TYPE } from '#game/offer/leichong/LeiChong_OP_TYPE';
import {
  PB_SCRaLeiChong2Info,
  PB_SCRaLeiChong3Info,
  PB_SCRaLeiChongInfo,
  PB_SCRaWeekendRechargeInfo,
} from '#proto';
import { dayOf, weekOf } from '../calendar';
import type { Feature } from '../Feature';
import { longFlag } from '../longFlag';
import { PeriodState } from '../PeriodState';
import type { Player } from '../Player';
import { activityOperations } from './activity';
import { advertRewards } from './adverts';
import { servePeriodRewards } from './periodRewards';
import { paymentListeners, recharge, rechargedThisWeek, rechargedToday } from './recharge';
import { role } from './role';

interface Tiers {
  activity: ACTIVITY_TYPE;
  name: string;
  mod: number;
  /**
   * A function, because `serveTiers` runs while the module loads, whereas the table is needed only
   * once a player is served.
   */
  rows(): readonly RechargeTierRow[];
  /** What counts towards the tiers. */
  total(player: Player): number;
  /** The period that it is; with a new one everything can be claimed again. */
  period(player: Player): number;
  /**
   * Builds the activity's own message; those that have no use for the total or the player ignore
   * them.
   */
  tell(total: Long, fetchFlag: Long, player: Player): object;
}

/** Serves rewards for recharged money; answers what tells the player of them. */
function serveTiers({ activity, rows, total, tell, ...tiers }: Tiers): (player: Player) => void {
  const { claimed, claim } = servePeriodRewards({
    ...tiers,
    // Gives all rows up to the total, not just the highest: with rows at 6000, 30000 and 98000, a
    // total of 30000 reaches the first two. An equal amount is enough.
    reached: (player) =>
      rows()
        .filter(({ diamond }) => total(player) >= diamond)
        .map(({ seq, reward_item }) => [seq, reward_item]),
  });
  const send = (player: Player) => {
    player.send(tell(Long.fromNumber(total(player)), longFlag(claimed(player)), player));
  };
  // Asking for information changes nothing. A fetch names its row in `param1`, and the state is
  // sent again only when the claim succeeds.
  activityOperations.set(activity, (player, { operaType, param1 }) => {
    if (operaType === LeiChong_OP_TYPE.INFO) send(player);
    if (operaType !== LeiChong_OP_TYPE.FETCH) return;
    if (claim(player, param1, PUT_REASON_TYPE.PUT_REASON_RA_LEI_CHONG)) send(player);
  });
  return send;
}

// The answered function isn't kept: this message holds only the claimed flags, which a payment
// doesn't change.
serveTiers({
  activity: ACTIVITY_TYPE.LeiChong,
  name: '累充有礼',
  mod: Mod.LeiChong.LeiChongYouLi,
  rows: () => Cfg.CfgLeiChong!.reward,
  total: (player) => recharge.of(player).total,
  // The period is the same at all times, so what is claimed here stays claimed.
  period: () => 0,
  tell: (_total, fetchFlag) => PB_SCRaLeiChongInfo.create({ fetchFlag }),
});

const sendDay = serveTiers({
  activity: ACTIVITY_TYPE.LeiChongYiTian,
  name: '单日累充',
  mod: Mod.MoreServer.LeiChongYiJian,
  rows: () => Cfg.CfgOneLeiChong!.reward,
  total: rechargedToday,
  period: dayOf,
  tell: (chongZhiNum, fetchFlag) => PB_SCRaLeiChong2Info.create({ chongZhiNum, fetchFlag }),
});

const sendWeek = serveTiers({
  activity: ACTIVITY_TYPE.LeiChongQiTian,
  name: '七日累充',
  mod: Mod.MoreServer.LeiChongQiJian,
  rows: () => Cfg.CfgSevenLeiChong!.reward,
  total: rechargedThisWeek,
  period: weekOf,
  tell: (chongZhiNum, fetchFlag) => PB_SCRaLeiChong3Info.create({ chongZhiNum, fetchFlag }),
});

/** What adverts have added to the weekend's credit. */
const credit = new PeriodState('weekendCredit', () => ({ fromAdverts: 0 }), weekOf);
/**
 * In thousandths of money like the payments it is added to, so one advert counts as much as a
 * payment of 6.
 */
const creditOfAdvert = 6000;

const sendWeekend = serveTiers({
  activity: ACTIVITY_TYPE.WeekendRecharge,
  name: '周末累充',
  mod: Mod.MoreServer.WeekendRecharge,
  rows: () => Cfg.CfgWeekendRechargeData!.gift_configure,
  // Payments count from Monday on, not just those of the weekend. Someone who paid 30000 this week
  // and watched two adverts has 30000 + 2 * 6000 = 42000.
  total: (player) => rechargedThisWeek(player) + credit.of(player).fromAdverts,
  period: weekOf,
  tell: (totalChongzhi, fetchFlag, player) =>
    PB_SCRaWeekendRechargeInfo.create({
      openLevel: role.of(player).level,
      totalChongzhi,
      receiveFlag: fetchFlag.toNumber(),
    }),
});

// The credit is kept apart from the recharge state, so it moves neither the day's nor the week's
// tiers, and only the weekend's message has to be sent.
advertRewards.set(AdType.weekend_rechagre, (player) => {
  credit.of(player).fromAdverts += creditOfAdvert;
  sendWeekend(player);
});

function sendPeriods(player: Player): void {
  for (const send of [sendDay, sendWeek, sendWeekend]) send(player);
}

// `complete` adds the price to the totals before it calls its listeners, so these messages already
// include the payment.
paymentListeners.push(sendPeriods);

/** Rewards for all that a player has ever recharged, and for the recharges of a day, a week and a weekend. */
export const rechargeTiersFeature: Feature = {
  name: 'rechargeTiers',
  handlers: [],
  onLogin: sendPeriods,
  onDay: sendPeriods,
};
