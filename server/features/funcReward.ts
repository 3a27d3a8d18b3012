import { Cfg } from '#config/tables/index';
import { PB_CSFuncOpenFetch, PB_SCFuncOpenInfo } from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems } from './bag';
import { role } from './role';

enum Refusal {
  Claimed = 544,
  NotReached = 545,
  NoReward = 100_009,
}

/** The rows whose reward was claimed, by `seq`. */
const claimed = new PlayerState('funcReward', () => new Set<number>());

function sendClaimed(player: Player): void {
  const last = Math.max(...Cfg.CfgFunOpen!.funopen.map(({ seq }) => seq));
  const isFetch = Array.from({ length: last + 1 }, (_, seq) => claimed.of(player).has(seq));
  player.send(PB_SCFuncOpenInfo.create({ isFetch }));
}

function claim(player: Player, serverId: number): void {
  const row = Cfg.CfgFunOpen!.funopen.find(({ server_id }) => server_id === serverId);
  if (serverId === 0 || row === undefined || row.reward === '') player.refuse(Refusal.NoReward);
  else if (role.of(player).level < row.level) player.refuse(Refusal.NotReached);
  else if (claimed.of(player).has(row.seq)) player.refuse(Refusal.Claimed);
  else {
    claimed.of(player).add(row.seq);
    addItems(player, [row.reward]);
    sendClaimed(player);
  }
}

/** Rewards for reaching a function. */
export const funcRewardFeature: Feature = {
  name: 'funcReward',
  handlers: [on(PB_CSFuncOpenFetch, (player, { serverId }) => claim(player, serverId))],
  onLogin: sendClaimed,
};
