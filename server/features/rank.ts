import Long from 'long';
import type { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { PB_CSRankReq, PB_SCRankList, PB_SCRankNode } from '#proto';
import { type Feature, on } from '../Feature';
import type { Player } from '../Player';
import { roleInfo } from './role';

const pageLength = 10;

/** What each ranking compares; a value of 0 has no place in it. */
export const rankings = new Map<RANK_TYPE, (player: Player) => number>();

function sendPage(player: Player, type: RANK_TYPE, begin: number): void {
  const score = rankings.get(type) ?? (() => 0);
  const list = player
    .everybody()
    .map((one) => ({ one, value: score(one) }))
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value - a.value);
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
      myRankValue: Long.fromNumber(score(player)),
    }),
  );
}

export const rankFeature: Feature = {
  name: 'rank',
  handlers: [on(PB_CSRankReq, (player, { type, listBegin }) => sendPage(player, type, listBegin))],
};
