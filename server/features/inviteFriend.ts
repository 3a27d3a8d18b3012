/*
 * Rewards players for the number of times they have helped others. The help feature calls the
 * listener registered here after each successful help, which raises the count; a claim compares
 * that count with a tier's requirement and records the tier's type. Changes are followed by a
 * message with the count and the claimed flags.
 */
import { Cfg } from '#config/tables/index';
import { bit } from '#framework/helpers/bit';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { InviteFriend_OP_TYPE } from '#game/activity/invite/InviteFriend_OP_TYPE';
import { PB_SCRaFriendInfo } from '#proto';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { claim } from './claims';
import { helpListeners } from './help';

/** The battles in which the player has assisted, and the tiers claimed. */
const assists = new PlayerState('assists', () => ({ count: 0, claimed: new Set<number>() }));

function sendAssists(player: Player): void {
  const { count, claimed } = assists.of(player);
  player.send(PB_SCRaFriendInfo.create({ friendCount: count, rewardFlag: bit.flag([...claimed]) }));
}

function claimTier(player: Player, type: number): void {
  const { count, claimed } = assists.of(player);
  const tier = Cfg.CfgInviteFriendData!.reward.find((row) => row.type === type);
  // Claiming does not use up the count: with 5 assists, tiers asking for 3 and for 5 are both
  // open. An unknown type is never done.
  const isDone = tier !== undefined && count >= tier.invitation_friend_num;
  if (claim(player, claimed, type, isDone, tier && [tier.reward_item])) sendAssists(player);
}

// A resident's automatic help does not get here, because it calls answer without going through the
// listeners.
helpListeners.push((player) => {
  assists.of(player).count++;
  sendAssists(player);
});

activityOperations.set(ACTIVITY_TYPE.InviteFriend, (player, { operaType, param1 }) => {
  if (operaType === InviteFriend_OP_TYPE.INFO) sendAssists(player);
  else if (operaType === InviteFriend_OP_TYPE.FETCH) claimTier(player, param1);
});

/** Who assists others in battle is rewarded for it. */
export const inviteFriendFeature: Feature = { name: 'inviteFriend', handlers: [], onLogin: sendAssists };
