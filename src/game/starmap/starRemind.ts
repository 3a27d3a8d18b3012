/*
 * Works out the star map's reminders afresh at each call, from the bottom up: points answer for a
 * grade, grades for a type and types for the whole, with the talents asked last.
 */
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { CoreCrisisData } from '#game/cores/CoreCrisisData';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import {
  CheckGradeUnLock,
  GetStarMapGradeList,
  GetStarMapPointCanOper,
  GetStarMapPointUpParam,
  GetStarMapTagList,
  highestStarLevel,
  starPoints,
} from './starPoints';
import { GetSuperRemind } from './talentTree';

/** Whether a point of the constellation can be raised with what the bag holds. */
export function GetGradeIsRed(type: number, grade: number): boolean {
  if (!hooks.isFunctionOpen(Mod.StarMap.View).isOpen || !CheckGradeUnLock(type, grade)) return false;
  // The cap comes first, so a point at the highest level is never asked for a next price.
  return starPoints(type, grade).some(
    ({ id, level }) =>
      level < highestStarLevel &&
      !CoreCrisisData.Inst().CheckIsCoreLimiting(CoreCrisisType.StarMap, level + 1) &&
      GetStarMapPointCanOper(type, grade, id) &&
      GetStarMapPointUpParam(type, grade, id).cost_list.every(
        ({ item_id, cost_num }) => Item.GetNum(item_id) >= cost_num,
      ),
  );
}

export function GetTagIsRed(type: number): boolean {
  return GetStarMapGradeList(type).some(({ grade }) => GetGradeIsRed(type, grade));
}

export function GetRedNum(): number {
  // GetSuperRemind does not look at this switch itself, so the talents stay quiet only through
  // this early return.
  if (!hooks.isFunctionOpen(Mod.StarMap.View).isOpen) return 0;
  return GetStarMapTagList().some(({ type }) => GetTagIsRed(type)) ? 1 : GetSuperRemind();
}
