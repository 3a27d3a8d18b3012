import Long from 'long';
import { Cfg } from '#config/tables/index';
import { bit } from '#framework/helpers/bit';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { LeiChong_OP_TYPE } from '#game/offer/leichong/LeiChong_OP_TYPE';
import { PB_SCRaLeiChongInfo } from '#proto';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { addItems } from './bag';
import { recharge } from './recharge';

enum Refusal {
  Fetched = 100114,
  NotDone = 545,
}

const state = new PlayerState('rechargeTiers', () => ({ fetched: new Set<number>() }));

function sendTiers(player: Player): void {
  const fetchFlag = Long.fromNumber(bit.flag([...state.of(player).fetched]), true);
  player.send(PB_SCRaLeiChongInfo.create({ fetchFlag }));
}

function fetch(player: Player, seq: number): void {
  const { fetched } = state.of(player);
  const tier = Cfg.CfgLeiChong!.reward[seq];
  if (tier === undefined || recharge.of(player).total < tier.diamond) player.refuse(Refusal.NotDone);
  else if (fetched.has(seq)) player.refuse(Refusal.Fetched);
  else {
    fetched.add(seq);
    addItems(player, tier.reward_item);
    sendTiers(player);
  }
}

/** Rewards for all that the player has ever recharged. */
activityOperations.set(ACTIVITY_TYPE.LeiChong, (player, { operaType, param1 }) => {
  if (operaType === LeiChong_OP_TYPE.INFO) sendTiers(player);
  else if (operaType === LeiChong_OP_TYPE.FETCH) fetch(player, param1);
});
