import type { StarMapSuperstarRow } from '#config/tables/collections';
import { Cfg } from '#config/tables/index';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { SuperStarMapLineCfg, SuperStarMapPointPos } from './SuperStarMapConfig';
import { hasHigherNeighbour } from './starDrawing';
import { highestStarLevel, type PointUpParam, stepGains, stepParam } from './starPoints';

export interface SuperPointInfo {
  index: number;
  level: number;
  is_special: boolean;
  att_type: number;
  level_show: string;
}

export interface SuperPointParam extends PointUpParam {
  is_super: true;
  index: number;
}

/** The server tells no levels of the old talent map any more. */
export function GetSuperStarNetInfo(_point: number): number {
  return 0;
}

export function GetStarMapSuperStar(point: number, level: number): StarMapSuperstarRow | undefined {
  return Cfg.CfgStarMapData?.superstar.find(
    ({ star_id, star_level }) => star_id === point && star_level === level,
  );
}

export function GetSuperStarPointCanOper(point: number): boolean {
  return point === 0 || hasHigherNeighbour(SuperStarMapLineCfg, point, GetSuperStarNetInfo);
}

/** Points that add to combat attributes look special. */
function isSpecial(row: StarMapSuperstarRow | undefined): boolean {
  const type = row?.jihuo_att[0]?.type ?? 0;
  return type >= BATTLE_ATTR.VAMPIRIC && type <= BATTLE_ATTR.STUN_IMMUNITY;
}

export function GetSuperStarPointInfo(index: number): SuperPointInfo {
  const level = GetSuperStarNetInfo(index);
  const row = GetStarMapSuperStar(index, Math.min(level + 1, highestStarLevel));
  return {
    index,
    level,
    is_special: isSpecial(row),
    att_type: row?.jihuo_att[0]?.type ?? 0,
    level_show: `${level}/${highestStarLevel}`,
  };
}

export function GetSuperStarPointUpParam(index: number): SuperPointParam {
  const level = GetSuperStarNetInfo(index);
  const next = GetStarMapSuperStar(index, level + 1);
  return {
    ...stepParam(GetStarMapSuperStar(index, level), next, isSpecial(next)),
    is_super: true,
    index,
    level,
    send_data: { param1: index, param2: 0, param3: 0 },
  };
}

/** All levels together. */
export function GetSuperStarTotalLevel(): number {
  return SuperStarMapPointPos.reduce((sum, _, point) => sum + GetSuperStarNetInfo(point), 0);
}

function neighbours(point: number): number[] {
  const adjoin = Cfg.CfgStarMapData?.superstar_condition[point]?.adjoin;
  return adjoin === undefined ? [] : String(adjoin).split('|').map(Number);
}

/** Leads a path on to the first point; the lines form no circle, so there is only one way. */
export function CheckSuperPointLast(path: readonly number[]): number[] {
  const last = path.at(-1)!;
  const ways = last === 0 ? [] : neighbours(last).filter((next) => !path.includes(next));
  const found = ways.map((next) => CheckSuperPointLast([...path, next])).find((way) => way.at(-1) === 0);
  return found ?? [...path];
}

/** The points that have to rise for this one to gain a level, the first one leading, and what that costs. */
export function GetSuperStarPointUpOneKeyParam(point: number): { cost_num: number; point_list: number[] } {
  const target = GetSuperStarNetInfo(point) + 1;
  const point_list = CheckSuperPointLast([point])
    .filter((star) => GetSuperStarNetInfo(star) < Math.min(target, highestStarLevel))
    .toReversed();
  const costOf = (star: number) =>
    GetStarMapSuperStar(star, GetSuperStarNetInfo(star) + 1)?.cost_item[0]?.num ?? 0;
  return { cost_num: point_list.reduce((sum, star) => sum + costOf(star), 0), point_list };
}

/** What raising the points by one level each adds. */
export function superGains(points: readonly number[]) {
  return stepGains(points, (point) => {
    const level = GetSuperStarNetInfo(point);
    return [GetStarMapSuperStar(point, level), GetStarMapSuperStar(point, level + 1)];
  });
}
