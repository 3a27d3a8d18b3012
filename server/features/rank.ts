import Long from 'long';
import type { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { PB_CSRankReq, PB_SCRankList, PB_SCRankNode } from '#proto';
import { type Feature, on } from '../Feature';
import type { Player } from '../Player';
import { isResident } from '../residents';
import { residentScore } from './duels';
import { roleInfo } from './role';

const pageLength = 10;

/** What each ranking compares; a value of 0 has no place in it. */
export const rankings = new Map<RANK_TYPE, (player: Player) => number>();

/** Ranks by what players have grown; residents have as much of it as their level lets them. */
export function rankGrowth(type: RANK_TYPE, perLevel: number, grown: (player: Player) => number): void {
  rankings.set(type, (player) =>
    isResident(player) ? Math.floor(residentScore(player, perLevel)) : grown(player),
  );
}

const scoreIn = (type: RANK_TYPE) => rankings.get(type) ?? (() => 0);

/** Everybody on the player's server who has a place, the best first. */
export function ranked(player: Player, type: RANK_TYPE): { one: Player; value: number }[] {
  const score = scoreIn(type);
  return player
    .everybody()
    .map((one) => ({ one, value: score(one) }))
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value - a.value);
}

/** The places in a ranking by player; who is absent has none. */
export function placesIn(player: Player, type: RANK_TYPE): ReadonlyMap<Player, number> {
  return new Map(ranked(player, type).map(({ one }, index) => [one, index + 1]));
}

function sendPage(player: Player, type: RANK_TYPE, begin: number): void {
  const list = ranked(player, type);
  player.send(
    PB_SCRankList.create({
      type,
      listBegin: begin,
      ranklist: list
        .slice(begin, begin + pageLength)
        .map(({ one, value }) =>
          PB_SCRankNode.create({ roleinfo: roleInfo(one), value: Long.fromNumber(value) }),
        ),
      myRank: list.findIndex(({ one }) => one === player) + 1,
      myRankValue: Long.fromNumber(scoreIn(type)(player)),
    }),
  );
}

export const rankFeature: Feature = {
  name: 'rank',
  handlers: [on(PB_CSRankReq, (player, { type, listBegin }) => sendPage(player, type, listBegin))],
};
