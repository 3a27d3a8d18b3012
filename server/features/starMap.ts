/*
 * Keeps two separate trees for a player: points, whose stars are raised level by level within
 * grades, and talents, where each route is a chain of stars activated in turn. The price of a
 * talent depends on the order in which routes were begun, so that order is stored and used again
 * for refunds. Both trees feed one attribute source, and their changes are followed by
 * sendAttributes. The whole map is sent at login and when a new route is begun; other steps send a
 * short answer.
 */
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { STAR_MAP_REQ_TYPE } from '#game/starmap/STAR_MAP_REQ_TYPE';
import { STAR_MAP_RET_TYPE } from '#game/starmap/STAR_MAP_RET_TYPE';
import { GetStarMapRoleStar } from '#game/starmap/starPoints';
import { sumItems } from '#game/starmap/sumItems';
import {
  PB_CSStarMapReq,
  PB_NBStarNode,
  PB_SCStarMapData,
  PB_SCStarMapInfo,
  PB_SCStarMapOpRet,
} from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems, pay } from './bag';
import { attributeSources, sendAttributes } from './roleGrowth';

enum Refusal {
  BadRequest = 100_012,
  Highest = 100_029,
  NotActive = 100_031,
}

const routes = 4;
/**
 * Talent stars count from 0, so -1 lets "last + 1" be both the next star and the number of active
 * ones.
 */
const noStar = -1;

/**
 * The rows of star level 1 serve as the list of stars that exist, one for each; the points
 * themselves start without a level.
 */
const starMap = new PlayerState('starMap', () => ({
  points: Cfg.CfgStarMapData!.role_star.filter(({ star_level }) => star_level === 1).map(
    ({ type, grade, star_id }) => PB_SCStarMapData.create({ type, grade, id: star_id }),
  ),
  /** The last activated star of each route. */
  talents: Array.from({ length: routes }, () => noStar),
  /** The routes in the order in which they were begun: each one is dearer than the one before. */
  begun: [] as number[],
}));

const table = () => Cfg.CfgStarMapData!;

function multiplier(player: Player, route: number): number {
  const { begun } = starMap.of(player);
  // A begun route keeps its place and so its price; one not yet begun is priced as the next in
  // line. With factors "1|2|3|4" and routes 2 and 0 begun in that order, route 0 costs double and
  // routes 1 and 3 would cost triple.
  const place = begun.includes(route) ? begun.indexOf(route) : begun.length;
  return Number(table().other[0]!.new_consume.split('|')[place]);
}

function sendStarMap(player: Player): void {
  const { points, talents } = starMap.of(player);
  const nbStarList = talents.map((bigStarMapLevel, route) =>
    PB_NBStarNode.create({ bigStarMapLevel, bigStarConsume: multiplier(player, route) }),
  );
  player.send(PB_SCStarMapInfo.create({ starMapList: points, nbStarList }));
}

const answer = (player: Player, result: { retType: STAR_MAP_RET_TYPE } & Partial<PB_SCStarMapOpRet>) =>
  player.send(PB_SCStarMapOpRet.create(result));

function raise(player: Player, type: number, grade: number, ids: readonly number[]): void {
  const { points } = starMap.of(player);
  // A grade opens when no star of the grade below is still without a level; the lowest grade has
  // none below it and is open.
  const isLocked = points.some((point) => point.type === type && point.grade === grade - 1 && !point.level);
  const gifts: ItemAmount[] = [];
  for (const id of isLocked ? [] : ids) {
    const point = points.find((star) => star.type === type && star.grade === grade && star.id === id);
    // Undefined both for a star that does not exist and for one at its highest level. Such a star
    // is refused and the loop goes on, while a failed payment ends it; levels already paid for
    // stay.
    const next = point && GetStarMapRoleStar(type, grade, id, point.level + 1);
    if (next === undefined) player.refuse(Refusal.Highest);
    else if (!pay(player, next.cost_item)) break;
    else {
      point!.level++;
      answer(player, {
        retType: STAR_MAP_RET_TYPE.LEVEL_UP,
        param1: type,
        param2: grade,
        param3: id,
        param4: point!.level,
      });
      // Gifts are gathered over the loop and added up, so that raising many stars hands them out
      // in one go.
      gifts.push(...next.up_item);
    }
  }
  addItems(player, sumItems(gifts), GET_TYPE.PUT_REASON_NO_NOTICE);
  if (isLocked) player.refuse(Refusal.BadRequest);
  sendAttributes(player);
}

const talentRow = (route: number, star: number) =>
  table().new_superstar.find((row) => row.route === route && row.star_id === star);

/**
 * The route and star must have a row, which activate checks beforehand.
 */
function talentPrice(player: Player, route: number, star: number): ItemAmount[] {
  const { item_id, num } = talentRow(route, star)!.cost_item[0]!;
  return [{ item_id, num: num * multiplier(player, route) }];
}

function activate(player: Player, route: number): void {
  const { talents, begun } = starMap.of(player);
  // An unknown route has no entry and is treated like one without stars; the missing row then
  // leads to the refusal.
  const star = (talents[route] ?? noStar) + 1;
  if (talentRow(route, star) === undefined) player.refuse(Refusal.Highest);
  else if (pay(player, talentPrice(player, route, star))) {
    talents[route] = star;
    answer(player, { retType: STAR_MAP_RET_TYPE.NEW_SUPER_LEVEL_UP, param1: route, param2: star });
    // Beginning a route moves the remaining ones to a dearer place, so all prices are sent again.
    // Further stars on the same route change no factor.
    if (!begun.includes(route)) {
      begun.push(route);
      sendStarMap(player);
    }
    sendAttributes(player);
  }
}

/** Takes all talents back and returns what they cost. */
function reset(player: Player): void {
  const state = starMap.of(player);
  if (state.begun.length === 0) {
    player.refuse(Refusal.NotActive);
    return;
  }
  if (!pay(player, table().other[0]!.reset_big)) return;
  // The refund must be worked out before the two lists are cleared, since the prices depend on the
  // order in begun. A route whose last star is 2 returns the costs of stars 0, 1 and 2, and one at
  // -1 returns nothing.
  const refund = state.talents.flatMap((last, route) =>
    Array.from({ length: last + 1 }, (_, star) => talentPrice(player, route, star)).flat(),
  );
  state.talents.fill(noStar);
  state.begun.length = 0;
  answer(player, { retType: STAR_MAP_RET_TYPE.NEW_SUPER_RESET });
  addItems(player, sumItems(refund), PUT_REASON_TYPE.PUT_REASON_STAR_MAP_RESET);
  sendAttributes(player);
}

/** How many grades of the map the player has reached. */
export function starGrade(player: Player): number {
  // Grades count from 0, so a single raised star in grade 2 makes 3; without any raised star the
  // result is 0.
  return Math.max(0, ...starMap.of(player).points.map(({ grade, level }) => (level > 0 ? grade + 1 : 0)));
}

/** The levels of all stars together. */
export function starLevels(player: Player): number {
  return starMap.of(player).points.reduce((sum, { level }) => sum + level, 0);
}

// Points add the attributes of their present level. In a route, each star up to the last active
// one adds the first of its attributes, and a route at -1 adds none.
attributeSources.push((player) => {
  const { points, talents } = starMap.of(player);
  return [
    ...points.flatMap(
      ({ type, grade, id, level }) => GetStarMapRoleStar(type, grade, id, level)?.jihuo_att ?? [],
    ),
    ...table().new_superstar.flatMap(({ route, star_id, jihuo_att }) =>
      star_id <= talents[route]! ? jihuo_att.slice(0, 1) : [],
    ),
  ];
});

/** The constellations with their points, and the talent tree. */
export const starMapFeature: Feature = {
  name: 'starMap',
  handlers: [
    on(PB_CSStarMapReq, (player, { reqType, param1, param2, param3, paramList }) => {
      if (reqType === STAR_MAP_REQ_TYPE.LEVEL_UP) raise(player, param1, param2, [param3]);
      else if (reqType === STAR_MAP_REQ_TYPE.LEVEL_UP_ONE_KEY) raise(player, param1, param2, paramList);
      else if (reqType === STAR_MAP_REQ_TYPE.NEW_BIG_UP) activate(player, param1);
      else if (reqType === STAR_MAP_REQ_TYPE.NEW_BIG_RESET) reset(player);
      else player.refuse(Refusal.BadRequest);
    }),
  ],
  onLogin: sendStarMap,
};
