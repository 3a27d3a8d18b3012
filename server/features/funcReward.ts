/*
 * Pays a reward per table row once the role has reached the row's level, and tells the player at
 * login and after a claim which rows are taken. Requests name a row by `server_id`, while claims
 * are stored and reported by `seq`.
 */
import { Cfg } from '#config/tables/index';
import { PB_CSFuncOpenFetch, PB_SCFuncOpenInfo } from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { claim } from './claims';
import { role } from './role';

const noReward = 100_009;

/** The rows whose reward was claimed, by `seq`. */
const claimed = new PlayerState('funcReward', () => new Set<number>());

function sendClaimed(player: Player): void {
  // The list must reach the highest `seq`, as its index is the `seq`: with rows 1 and 4 it has
  // five entries, and 0, 2 and 3 stay false.
  const last = Math.max(...Cfg.CfgFunOpen!.funopen.map(({ seq }) => seq));
  const isFetch = Array.from({ length: last + 1 }, (_, seq) => claimed.of(player).has(seq));
  player.send(PB_SCFuncOpenInfo.create({ isFetch }));
}

function fetch(player: Player, serverId: number): void {
  const row = Cfg.CfgFunOpen!.funopen.find(({ server_id }) => server_id === serverId);
  if (serverId === 0 || row === undefined || row.reward === '') player.refuse(noReward);
  else if (claim(player, claimed.of(player), row.seq, role.of(player).level >= row.level, [row.reward]))
    sendClaimed(player);
}

/** Rewards for reaching a function. */
export const funcRewardFeature: Feature = {
  name: 'funcReward',
  handlers: [on(PB_CSFuncOpenFetch, (player, { serverId }) => fetch(player, serverId))],
  onLogin: sendClaimed,
};
