/*
 * Checks the star map's rules for levels, prices and reminders against the loaded tables. Where a
 * test needs levels or items, it plays the server through `tell`, `tellTalents` and `own`, and
 * then reads what the functions derive from them. That state lives in singletons, so it is cleared
 * before each test, while the tables are loaded once.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { BagData } from '#game/bag/BagData';
import { PB_ItemData, PB_NBStarNode, PB_SCStarMapData } from '#proto';
import { loadTables } from '#server/tables';
import { StarMapData } from './StarMapData';
import { StarMapSuperData } from './StarMapSuperData';
import { affordablePoints, GetIsUpLevel, StarMapOneKeyCheck } from './starOneKey';
import {
  CheckGradeUnLock,
  GetMapPointUpLevel,
  GetMaxLevel,
  GetStarMapAttr,
  GetStarMapGradeList,
  GetStarMapPointCanOper,
  GetStarMapPointUpParam,
  starGains,
} from './starPoints';
import { GetRedNum } from './starRemind';
import { GetSuperStarPointCanOper, GetSuperStarPointUpOneKeyParam } from './superStar';
import {
  GetNodeLevelCfg,
  GetNodeState,
  GetSuperRemind,
  nodeCost,
  resetRefund,
  talentAttrs,
} from './talentTree';

const shard = 40016;
const talentPoint = 40018;
const ids = Array.from({ length: 10 }, (_, id) => id);

/**
 * Each argument is one grade of type 0, and a level's place in it is the point's id.
 */
function tell(...levels: number[][]): void {
  StarMapData.Inst().SetSCStarMapInfo({
    starMapList: levels.flatMap((points, grade) =>
      points.map((level, id) => PB_SCStarMapData.create({ type: 0, grade, id, level })),
    ),
  });
}

const own = (itemId: number, num: number) =>
  BagData.Inst().setItemNum(PB_ItemData.create({ itemId, num: num as never }));

/**
 * Each argument is a route by its place. The star is the last activated one, so [2, 4] means that
 * talents 0 to 2 are active and the route multiplies prices by 4.
 */
function tellTalents(...routes: [star: number, multiplier: number][]): void {
  const nbStarList = routes.map(([bigStarMapLevel, bigStarConsume]) =>
    PB_NBStarNode.create({ bigStarMapLevel, bigStarConsume }),
  );
  StarMapSuperData.Inst().SetStarSuperInfo({ nbStarList });
}

beforeAll(loadTables);
beforeEach(() => {
  vi.restoreAllMocks();
  StarMapData.Inst().onSwitch();
  StarMapSuperData.Inst().onSwitch();
  BagData.Inst().onSwitch();
});

test('before the first message there is nothing to show', () => {
  expect([GetStarMapGradeList(0), GetMaxLevel(), GetStarMapAttr(0, 0), GetRedNum()]).toEqual([[], 0, [], 0]);
});

// Point 0 leads only while all levels are equal; once it is ahead, it waits for the rest to catch
// up.
test.each([
  ['all level: only the first leads', [3, 3, 3, 3, 3, 3, 3, 3, 3, 3], [0]],
  ['the first has risen: its neighbour follows', [1, 0, 0, 0, 0, 0, 0, 0, 0, 0], [1]],
  ['a fork: both ways are open', [1, 1, 1, 1, 0, 0, 0, 0, 0, 0], [4, 6]],
  ['the last one lags', [2, 2, 2, 2, 2, 2, 2, 2, 1, 2], [8]],
])('%s', (_, levels, rising) => {
  tell(levels);
  expect(ids.filter((id) => GetStarMapPointCanOper(0, 0, id))).toEqual(rising);
  expect(GetMapPointUpLevel(0, 0)?.id).toBe(rising[0]);
});

test('a grade opens with the last activated point of the one before', () => {
  tell(
    [9, 1, 1, 1, 1, 1, 1, 1, 1, 0],
    ids.map(() => 0),
  );
  expect([CheckGradeUnLock(0, 0), CheckGradeUnLock(0, 1)]).toEqual([true, false]);
  tell([1, 1, 1, 1, 1, 1, 1, 1, 1, 1]);
  expect(GetStarMapGradeList(0).map(({ name, unlock }) => [name, unlock])).toEqual([
    ['一阶', true],
    ['二阶', true],
  ]);
});

// Point 0 gains 300 per level: 600 at level 2 and 3000 at level 10, where no next level and no
// price are left. At level 0 there is no present value yet.
test.each([
  [0, { name: '激活大熊座', now: [], next: ['300'], cost: [5] }],
  [2, { name: '升级大熊座', now: ['600'], next: ['900'], cost: [7] }],
  [10, { name: '升级大熊座', now: ['3000'], next: [], cost: [] }],
])('a point at level %i', (level, { name, now, next, cost }) => {
  tell([level, 0, 0]);
  const param = GetStarMapPointUpParam(0, 0, 0);
  const values = (list: { attr_value: string }[]) => list.map(({ attr_value }) => attr_value);
  expect([param.name, values(param.cur_attr_list), values(param.next_attr_list)]).toEqual([name, now, next]);
  expect(param.cost_list.map(({ cost_num }) => cost_num)).toEqual(cost);
});

test('what a constellation gives is summed by attribute, what a step adds is the difference', () => {
  tell([1, 2, 0, 3]);
  expect(GetStarMapAttr(0, 0)).toEqual([
    [
      { type: 1, name: '生命', value: 1200 },
      { type: 2, name: '攻击', value: 200 },
    ],
  ]);
  // Only the difference counts: point 0 goes from 300 to 600 and so brings 300 of the 600, not its
  // full new value.
  expect(starGains(0, 0, [0, 1, 3])).toEqual([
    { type: 1, add: 600 },
    { type: 2, add: 100 },
  ]);
});

// The whole round costs 50 shards, 5 for each of the ten points, and a missing shard is priced at
// 1000. With 12 held, two points are paid, 2 shards are left over and 38 are missing.
test.each([
  [20, { missing: 30, price: 30_000, affordable: [0, 1, 2, 3] }],
  [12, { missing: 38, price: 38_000, affordable: [0, 1] }],
  [3, { missing: 47, price: 47_000, affordable: [] }],
  [50, { missing: 0, price: 0, affordable: [0, 1, 2, 3, 6, 7, 8, 4, 5, 9] }],
])('with %i shards a fresh constellation rises as far as they go', (held, { missing, price, affordable }) => {
  tell(ids.map(() => 0));
  own(shard, held);
  const check = StarMapOneKeyCheck(0, 0);
  expect([check.num_1, check.num_2, check.num_3, check.stuffId]).toEqual([held, missing, price, shard]);
  expect(affordablePoints(check)).toEqual(affordable);
});

test('what lags behind is paid first', () => {
  // Points 6, 7 and 9 lag. 14 shards pay for two of them at 5 each; the remaining 4 do not reach
  // for point 9.
  tell([1, 1, 1, 1, 1, 1, 0, 0, 1, 0]);
  own(shard, 14);
  expect(affordablePoints(StarMapOneKeyCheck(0, 0))).toEqual([6, 7]);
});

test('points that lag behind rise first, along the lines', () => {
  tell(ids.map(() => 1));
  expect(GetIsUpLevel(0, 0)).toEqual([0, 1, 2, 3, 6, 7, 8, 4, 5, 9]);
  tell([2, 2, 2, 2, 1, 1, 1, 2, 2, 2]);
  expect(GetIsUpLevel(0, 0)).toEqual([6, 4, 5]);
});

test('talents open one after the other, at the price of their route', () => {
  const node = (star: number, route = 0) => GetNodeLevelCfg(route, star)!;
  expect([0, 1].map((star) => GetNodeState(node(star)))).toEqual([1, 0]);
  expect([talentAttrs(), resetRefund(), GetSuperRemind()]).toEqual([[], [], 0]);

  tellTalents([2, 4]);
  // A refund is reckoned with the route's present multiplier, so the three base prices come back
  // four times.
  const base = [0, 1, 2].reduce((sum, star) => sum + node(star).cost_item[0]!.num, 0);
  expect([2, 3, 4].map((star) => GetNodeState(node(star)))).toEqual([2, 1, 0]);
  expect(resetRefund()).toEqual([{ item_id: talentPoint, num: base * 4 }]);
  expect(nodeCost(node(3)).num).toBe(node(3).cost_item[0]!.num * 4);
  // Routes that the message leaves out have not been begun.
  expect(GetNodeState(node(0, 3))).toBe(1);
  own(talentPoint, 1);
  expect(GetSuperRemind()).toBe(1);

  const last = Math.max(...Cfg.CfgStarMapData!.new_superstar.map(({ star_id }) => star_id));
  // The talent point is still in the bag, but with all four routes at their end no talent is left
  // to activate.
  tellTalents([last, 1], [last, 1], [last, 1], [last, 1]);
  expect(GetSuperRemind()).toBe(0);
});

test('on the old talent map the way to a point is raised from its first point on', () => {
  // All levels of this map read as 0, so no point has a higher neighbour and only the first can
  // rise.
  expect([0, 1, 69, 91, 97].filter(GetSuperStarPointCanOper)).toEqual([0]);
  expect(GetSuperStarPointUpOneKeyParam(0).point_list).toEqual([0]);
  // The path is found from 13 back to 0 and then turned round; its five points cost 5 together.
  expect(GetSuperStarPointUpOneKeyParam(13)).toEqual({ point_list: [0, 1, 2, 12, 13], cost_num: 5 });
  expect(GetSuperStarPointUpOneKeyParam(165).point_list.slice(0, 3)).toEqual([0, 91, 92]);
});
