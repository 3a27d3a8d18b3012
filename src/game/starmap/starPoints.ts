import { AttrHelper } from '#config/helpers/AttrHelper';
import { DataHelper } from '#config/helpers/DataHelper';
import { sumAttrs } from '#config/helpers/sumAttrs';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount, ItemAmount } from '#config/tables/cells';
import type { StarMapRoleStarRow } from '#config/tables/collections';
import { Cfg } from '#config/tables/index';
import { tableIndex } from '#config/tables/tableIndex';
import { Mod } from '#framework/mod/Mod';
import { constellationKey, StarMapLineCfg } from './StarMapConfig';
import { StarMapData, type StarPoint } from './StarMapData';
import { hasHigherNeighbour } from './starDrawing';

export const highestStarLevel = 10;
/** The sets of constellations and the grades of each, also those that no tab shows. */
const sets = [0, 1];
const grades = [0, 1, 2, 3, 4, 5];

/** A set of constellations that has a tab; the shown values begin with 1. */
export interface StarMapTag {
  type: number;
  show_type: number;
  name: string;
  mod: number;
}

export interface StarMapGrade {
  type: number;
  grade: number;
  show_grade: number;
  unlock: boolean;
  name: string;
}

/** An attribute as the panels show it. */
export interface StarAttr {
  type: number;
  name: string;
  value: number;
}

export interface PointAttr {
  attr_name: number;
  value: number;
  attr_value: string;
  is_special: boolean;
}

export interface PointCost {
  item_id: number;
  cost_num: number;
}

/** What the dialogs show and send of a point. */
export interface PointUpParam {
  is_super: boolean;
  is_special: boolean;
  name: string;
  btn_name: string;
  cur_attr_list: PointAttr[];
  next_attr_list: PointAttr[];
  cost_list: PointCost[];
  send_data: { param1: number; param2: number; param3: number };
  level: number;
}

/** The points of a constellation that the server has told, in the order of their ids. */
export function starPoints(type: number, grade: number): StarPoint[] {
  const points = StarMapData.Inst().GetStarMapNetInfo(type, grade);
  return Object.values(points).filter((point) => point !== undefined);
}

export const starLevel = (type: number, grade: number, id: number): number =>
  StarMapData.Inst().GetStarMapNetInfo(type, grade)[id]?.level ?? 0;

export const starMapLines = (type: number, grade: number) =>
  StarMapLineCfg[constellationKey(type, grade)] ?? [];

// ---- rules

/** A grade opens when every point of the one before is activated. */
export function CheckGradeUnLock(type: number, grade: number): boolean {
  return grade === 0 || starPoints(type, grade - 1).every(({ level }) => level > 0);
}

/** The first point leads: it rises when no other is lower, the others follow a higher neighbour. */
export function GetStarMapPointCanOper(type: number, grade: number, id: number): boolean {
  if (id !== 0) {
    return hasHigherNeighbour(starMapLines(type, grade), id, (other) => starLevel(type, grade, other));
  }
  const level = starLevel(type, grade, id);
  return starPoints(type, grade).every((point) => point.level >= level);
}

/** No point gets two levels ahead of another. */
export function GetCanLevelUp(type: number, grade: number, level: number): boolean {
  return starPoints(type, grade).every((point) => point.level >= level);
}

/** The first point that may rise, the last one when none does. */
export function GetMapPointUpLevel(type: number, grade: number): StarPoint | undefined {
  const points = starPoints(type, grade);
  return points.find(({ id }) => GetStarMapPointCanOper(type, grade, id)) ?? points.at(-1);
}

export function GetIsMaxLevel(type: number, grade: number): boolean {
  return starPoints(type, grade).every(({ level }) => level >= highestStarLevel);
}

// ---- lists

export function GetStarMapTagList(): StarMapTag[] {
  return [{ type: 0, show_type: 1, name: Language.StarMap.TypeName[0]!, mod: Mod.StarMap.View }];
}

export function GetStarMapGradeList(type: number): StarMapGrade[] {
  return StarMapData.Inst()
    .GetGrades(type)
    .map((grade) => ({
      type,
      grade,
      show_grade: grade + 1,
      unlock: CheckGradeUnLock(type, grade),
      name: DataHelper.GetDaXie(grade + 1) + Language.StarMap.Grade,
    }));
}

// ---- what a point gives and costs

const roleStar = tableIndex(
  (row: StarMapRoleStarRow) => [row.type, row.grade, row.star_id, row.star_level] as const,
);

/** A point's state at a level: its whole bonus, and the price of reaching it. */
export function GetStarMapRoleStar(
  type: number,
  grade: number,
  id: number,
  level: number,
): StarMapRoleStarRow | undefined {
  return roleStar(Cfg.CfgStarMapData?.role_star, type, grade, id, level);
}

interface StarRow {
  star_name: string;
  jihuo_att: AttrAmount[];
  cost_item: ItemAmount[];
}

/** What all dialogs tell of a point between its present row and the next one. */
export function stepParam(current: StarRow | undefined, next: StarRow | undefined, is_special = false) {
  const { PointOper } = Language.StarMap;
  const btn_name = PointOper[current === undefined ? 0 : 1]!;
  const attrs = (row: StarRow | undefined): PointAttr[] =>
    row?.jihuo_att.map(({ type, add }) => ({
      attr_name: type,
      value: add,
      attr_value: String(AttrHelper.Percent(type, add)),
      is_special,
    })) ?? [];
  return {
    is_special,
    btn_name,
    name: btn_name + ((next ?? current)?.star_name ?? ''),
    cur_attr_list: attrs(current),
    next_attr_list: attrs(next),
    cost_list: next?.cost_item.map(({ item_id, num }): PointCost => ({ item_id, cost_num: num })) ?? [],
  };
}

export interface StarPointParam extends PointUpParam, StarPoint {
  is_super: false;
}

export function GetStarMapPointUpParam(
  type: number,
  grade: number,
  id: number,
  level = starLevel(type, grade, id),
): StarPointParam {
  const rowOf = (at: number) => GetStarMapRoleStar(type, grade, id, at);
  return {
    ...stepParam(rowOf(level), rowOf(level + 1)),
    is_super: false,
    type,
    grade,
    id,
    level,
    send_data: { param1: type, param2: grade, param3: id },
  };
}

/** What raising the points by one level adds to the role. */
export function stepGains(
  points: readonly number[],
  rowsOf: (point: number) => readonly [current: StarRow | undefined, next: StarRow | undefined],
): AttrAmount[] {
  return sumAttrs(
    points.flatMap((point) => {
      const [current, next] = rowsOf(point);
      const before = (attr: number) => current?.jihuo_att.find(({ type }) => type === attr)?.add ?? 0;
      return next?.jihuo_att.map(({ type, add }) => ({ type, add: add - before(type) })) ?? [];
    }),
  );
}

export function starGains(type: number, grade: number, ids: readonly number[]): AttrAmount[] {
  return stepGains(ids, (id) => {
    const level = starLevel(type, grade, id);
    return [GetStarMapRoleStar(type, grade, id, level), GetStarMapRoleStar(type, grade, id, level + 1)];
  });
}

// ---- totals

function constellationAttrs(type: number, grade: number): AttrAmount[] {
  return sumAttrs(
    starPoints(type, grade).flatMap(
      ({ id, level }) => GetStarMapRoleStar(type, grade, id, level)?.jihuo_att.slice(0, 1) ?? [],
    ),
  );
}

/** Attributes in rows of so many. */
function attrRows(attrs: readonly AttrAmount[], columns: number): StarAttr[][] {
  const entries = attrs.map(({ type, add }) => ({ type, name: AttrListName[type] ?? '', value: add }));
  return Array.from({ length: Math.ceil(entries.length / columns) }, (_, row) =>
    entries.slice(row * columns, (row + 1) * columns),
  );
}

/** What a constellation gives, in rows of two. */
export function GetStarMapAttr(type: number, grade: number): StarAttr[][] {
  return attrRows(constellationAttrs(type, grade), 2);
}

/** What all constellations and the given talents give, in rows of three. */
export function enterAttrs(talents: readonly AttrAmount[]): StarAttr[][] {
  const constellations = sets.flatMap((type) => grades.flatMap((grade) => constellationAttrs(type, grade)));
  return attrRows(sumAttrs([...constellations, ...talents]), 3);
}

/** The levels of all points in the open grades of the tab. */
export function GetStarMapTotalLevel(): number {
  return GetStarMapTagList()
    .flatMap(({ type }) => GetStarMapGradeList(type))
    .filter(({ unlock }) => unlock)
    .flatMap(({ type, grade }) => starPoints(type, grade))
    .reduce((sum, { level }) => sum + level, 0);
}

/** The quality picture that the highest point earns; 0 without any. */
export function GetMaxLevel(): string | number {
  const points = sets.flatMap((type) => grades.flatMap((grade) => starPoints(type, grade)));
  if (points.length === 0) return 0;
  const highest = Math.max(...points.map(({ level }) => level));
  return Cfg.CfgStarMapData?.level.find(({ star_level }) => star_level === highest)?.icon ?? 0;
}
