import Long from 'long';
import { Cfg } from '#config/tables/index';
import type { RechargeTierRow } from '#config/tables/offers';
import { AdType } from '#framework/enums/AdType';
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
import { claim } from './claims';
import { paymentListeners, recharge, rechargedThisWeek, rechargedToday } from './recharge';
import { role } from './role';

interface Tiers {
  activity: ACTIVITY_TYPE;
  rows(): readonly RechargeTierRow[];
  /** What counts towards the tiers. */
  total(player: Player): number;
  /** The period that it is; with a new one everything can be claimed again. */
  period(player: Player): number;
  tell(total: Long, fetchFlag: Long, player: Player): object;
}

/** Serves rewards for recharged money; answers what tells the player of them. */
function serveTiers({ activity, rows, total, period, tell }: Tiers): (player: Player) => void {
  const state = new PeriodState(`rechargeTiers${activity}`, () => new Set<number>(), period);
  const send = (player: Player) => {
    player.send(tell(Long.fromNumber(total(player)), longFlag(state.of(player)), player));
  };
  activityOperations.set(activity, (player, { operaType, param1 }) => {
    if (operaType === LeiChong_OP_TYPE.INFO) send(player);
    if (operaType !== LeiChong_OP_TYPE.FETCH) return;
    const tier = rows().find(({ seq }) => seq === param1);
    const isReached = tier !== undefined && total(player) >= tier.diamond;
    const reason = PUT_REASON_TYPE.PUT_REASON_RA_LEI_CHONG;
    if (claim(player, state.of(player), param1, isReached, tier?.reward_item, reason)) send(player);
  });
  return send;
}

serveTiers({
  activity: ACTIVITY_TYPE.LeiChong,
  rows: () => Cfg.CfgLeiChong!.reward,
  total: (player) => recharge.of(player).total,
  period: () => 0,
  tell: (_total, fetchFlag) => PB_SCRaLeiChongInfo.create({ fetchFlag }),
});

const sendDay = serveTiers({
  activity: ACTIVITY_TYPE.LeiChongYiTian,
  rows: () => Cfg.CfgOneLeiChong!.reward,
  total: rechargedToday,
  period: dayOf,
  tell: (chongZhiNum, fetchFlag) => PB_SCRaLeiChong2Info.create({ chongZhiNum, fetchFlag }),
});

const sendWeek = serveTiers({
  activity: ACTIVITY_TYPE.LeiChongQiTian,
  rows: () => Cfg.CfgSevenLeiChong!.reward,
  total: rechargedThisWeek,
  period: weekOf,
  tell: (chongZhiNum, fetchFlag) => PB_SCRaLeiChong3Info.create({ chongZhiNum, fetchFlag }),
});

/** What adverts have added to the weekend's credit. */
const credit = new PeriodState('weekendCredit', () => ({ fromAdverts: 0 }), weekOf);
const creditOfAdvert = 6000;

const sendWeekend = serveTiers({
  activity: ACTIVITY_TYPE.WeekendRecharge,
  rows: () => Cfg.CfgWeekendRechargeData!.gift_configure,
  total: (player) => rechargedThisWeek(player) + credit.of(player).fromAdverts,
  period: weekOf,
  tell: (totalChongzhi, fetchFlag, player) =>
    PB_SCRaWeekendRechargeInfo.create({
      openLevel: role.of(player).level,
      totalChongzhi,
      receiveFlag: fetchFlag.toNumber(),
    }),
});

advertRewards.set(AdType.weekend_rechagre, (player) => {
  credit.of(player).fromAdverts += creditOfAdvert;
  sendWeekend(player);
});

function sendPeriods(player: Player): void {
  for (const send of [sendDay, sendWeek, sendWeekend]) send(player);
}

paymentListeners.push(sendPeriods);

/** Rewards for all that a player has ever recharged, and for the recharges of a day, a week and a weekend. */
export const rechargeTiersFeature: Feature = {
  name: 'rechargeTiers',
  handlers: [],
  onLogin: sendPeriods,
  onDay: sendPeriods,
};
