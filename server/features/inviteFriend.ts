import { Cfg } from '#config/tables/index';
import { bit } from '#framework/helpers/bit';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { InviteFriend_OP_TYPE } from '#game/activity/invite/InviteFriend_OP_TYPE';
import { PB_SCRaFriendInfo } from '#proto';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { addItems } from './bag';
import { helpListeners } from './help';

enum Refusal {
  Fetched = 100114,
  NotDone = 545,
}

/** The battles in which the player has assisted, and the tiers claimed. */
const assists = new PlayerState('assists', () => ({ count: 0, claimed: new Set<number>() }));

function sendAssists(player: Player): void {
  const { count, claimed } = assists.of(player);
  player.send(PB_SCRaFriendInfo.create({ friendCount: count, rewardFlag: bit.flag([...claimed]) }));
}

function claim(player: Player, type: number): void {
  const { count, claimed } = assists.of(player);
  const tier = Cfg.CfgInviteFriendData!.reward.find((row) => row.type === type);
  if (tier === undefined || count < tier.invitation_friend_num) player.refuse(Refusal.NotDone);
  else if (claimed.has(type)) player.refuse(Refusal.Fetched);
  else {
    claimed.add(type);
    addItems(player, [tier.reward_item]);
    sendAssists(player);
  }
}

helpListeners.push((player) => {
  assists.of(player).count++;
  sendAssists(player);
});

activityOperations.set(ACTIVITY_TYPE.InviteFriend, (player, { operaType, param1 }) => {
  if (operaType === InviteFriend_OP_TYPE.INFO) sendAssists(player);
  else if (operaType === InviteFriend_OP_TYPE.FETCH) claim(player, param1);
});

/** Who assists others in battle is rewarded for it. */
export const inviteFriendFeature: Feature = { name: 'inviteFriend', handlers: [], onLogin: sendAssists };
