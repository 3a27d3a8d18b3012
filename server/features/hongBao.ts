/*
 * Gives out rewards for reaching role levels and for days of login, each claimable by its seq. The
 * claimed seqs are kept in two sets per player, which are handed to claim and packed into flags
 * for the client. The same message goes out at login, on a new day, on a level change and after
 * each request.
 */
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { REQ_TYPE } from '#game/activity/hongbao/REQ_TYPE';
import { PB_SCRaHongBaoInfo } from '#proto';
import type { Feature } from '../Feature';
import { loginDays } from '../loginDays';
import { longFlag } from '../longFlag';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { claim } from './claims';
import { role } from './role';
import { levelListeners } from './roleGrowth';

const packets = new PlayerState('hongBao', () => ({ levels: new Set<number>(), days: new Set<number>() }));

function sendPackets(player: Player): void {
  const { levels, days } = packets.of(player);
  player.send(
    PB_SCRaHongBaoInfo.create({
      loginDay: loginDays(player),
      levelFetchFlag: longFlag(levels),
      loginFetchFlag: longFlag(days),
    }),
  );
}

activityOperations.set(ACTIVITY_TYPE.RandHongBao, (player, { operaType, param1 }) => {
  const { level_welfare, day_welfare } = Cfg.CfgHongBao!;
  const { levels, days } = packets.of(player);
  if (operaType === REQ_TYPE.LEVEL) {
    const row = level_welfare.find(({ seq }) => seq === param1);
    // An unknown seq counts as not reached. Reaching the exact level is enough: a row for level 30
    // opens at 30, not at 29.
    const isReached = row !== undefined && row.level <= role.of(player).level;
    claim(player, levels, param1, isReached, row?.reward_item ?? []);
  } else if (operaType === REQ_TYPE.DAY) {
    const row = day_welfare.find(({ seq }) => seq === param1);
    const isReached = row !== undefined && row.day <= loginDays(player);
    claim(player, days, param1, isReached, row?.reward_item ?? []);
  }
  // Sent whatever the outcome, so the client also gets the current flags after a failed claim or
  // an unknown operaType.
  sendPackets(player);
});

levelListeners.push(sendPackets);

/** Red packets for the role's level and for the days of its logins. */
export const hongBaoFeature: Feature = {
  name: 'hongBao',
  handlers: [],
  onLogin: sendPackets,
  onDay: sendPackets,
};
