/*
 * Tests how rankings are fetched and joined page by page: where RankCtrl's requests begin, which
 * pages RankData accepts and how a repeated player is listed. The first test sends its requests
 * through the server's ranking feature, the others hand pages straight to setRanInfo. They share
 * one RankData, so it is emptied before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { type PB_CSRankReq, PB_RoleInfo, PB_SCRankList, PB_SCRankNode } from '#proto';
import { rankFeature, rankings } from '#server/features/rank';
import { role } from '#server/features/role';
import { joined } from '#tests/fixtures/joined';
import { Player } from '../../../server/Player';
import { loadTables } from '../../../server/tables';
import { RankCtrl } from './RankCtrl';
import { RankData } from './RankData';

const data = () => RankData.Inst();

beforeEach(() => {
  loadTables();
  data().onSwitch();
});

// A row count that is no multiple of 10 ends the asking: 7 players take one request. 20 fill two
// pages exactly, so a third request still goes out. With none, the count stays 0 and each call
// asks from 0 again.
test.each([
  { players: 0, pages: [0, 0, 0] },
  { players: 7, pages: [0] },
  { players: 20, pages: [0, 10, 20] },
  { players: 23, pages: [0, 10, 20] },
])('a ranking of $players players is asked for in pages that begin at $pages', ({ players, pages }) => {
  const others = Array.from({ length: players }, (_, index) => {
    const other = new Player(`p${index}`, 1, 0x20001 + index, () => 0);
    role.of(other).level = players - index;
    return other;
  });
  const { player, requests } = joined([RankCtrl], [rankFeature]);
  // The asking player is not in this list, hence the own rank of 0 below.
  Object.assign(player, { everybody: () => others });
  rankings.set(RANK_TYPE.Arena, (one) => role.of(one).level);
  for (let call = 0; call < 3; call++) RankCtrl.Inst().SendRankReq(RANK_TYPE.Arena);
  expect(requests.map((request) => (request as PB_CSRankReq).listBegin)).toEqual(pages);
  const { list, own } = data().GetRankList(RANK_TYPE.Arena);
  // Levels fall from the number of players to 1, so place and value add up to the same sum in each
  // row: of 23 players, the first has 1 + 23 and the last 23 + 1.
  expect(list.map(({ rank, info }) => rank + Number(info.value))).toEqual(others.map(() => players + 1));
  expect(list.every(({ server_id }) => server_id === 2)).toBe(true);
  expect(own?.rank).toBe(0);

  data().clearRankData(RANK_TYPE.Arena);
  expect(data().GetRankList(RANK_TYPE.Arena)).toEqual({ list: [] });
});

test('a page that does not follow on the known rows is out of date', () => {
  const page = (listBegin: number, length: number) =>
    data().setRanInfo(
      PB_SCRankList.create({
        type: RANK_TYPE.Arena,
        listBegin,
        ranklist: Array.from({ length }, () => PB_SCRankNode.create()),
      }),
    );
  // These nodes have no role id, and GetRankList keeps such rows, so none is taken for a
  // repetition.
  const rows = () => data().GetRankList(RANK_TYPE.Arena).list.length;
  page(10, 4);
  expect([rows(), data().IsMax(RANK_TYPE.Arena)]).toEqual([0, false]);
  page(0, 10);
  // Dropped, as it begins at 20 with only 10 rows known. The next page begins right at 10 and
  // brings the count to 14.
  page(20, 3);
  expect(rows()).toBe(10);
  page(10, 4);
  expect(rows()).toBe(14);
});

test('a player who slides down between two pages shows once, and the others keep their places', () => {
  const page = (listBegin: number, ids: number[]) =>
    data().setRanInfo(
      PB_SCRankList.create({
        type: RANK_TYPE.Arena,
        listBegin,
        ranklist: ids.map((roleId) => PB_SCRankNode.create({ roleinfo: PB_RoleInfo.create({ roleId }) })),
      }),
    );
  page(0, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
  // Player 10 comes again at place 11. That row is filtered out after the places are given, so
  // player 12 keeps place 12 and no row has place 11.
  page(10, [10, 12]);
  const { list } = data().GetRankList(RANK_TYPE.Arena);
  expect(list.slice(8).map(({ info, rank }) => [info.roleinfo?.roleId, rank])).toEqual([
    [9, 9],
    [10, 10],
    [12, 12],
  ]);
});
