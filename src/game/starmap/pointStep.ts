/*
 * Carries a point one level up, for constellations and the old talent map alike, with is_super
 * choosing the path. raisePoint checks the bag, the highest level, the core and then the other
 * points, and stops at the first obstacle. The gains are worked out before the request, while the
 * old levels still stand, and are told only once the levels have risen.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { isHeldByCore } from '#game/cores/isHeldByCore';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { tellAttrs } from '#game/dialogs/tellAttrs';
import { askOnce } from '#ui/popups/askOnce';
import { isLacking, raiseStars } from './raiseStars';
import { STAR_MAP_REQ_TYPE } from './STAR_MAP_REQ_TYPE';
import { StarMapCtrl } from './StarMapCtrl';
import { StarMapData } from './StarMapData';
import {
  GetCanLevelUp,
  GetStarMapPointCanOper,
  GetStarMapPointUpParam,
  highestStarLevel,
  type PointCost,
  type StarPointParam,
} from './starPoints';
import {
  GetSuperStarNetInfo,
  GetSuperStarPointCanOper,
  GetSuperStarPointUpParam,
  type SuperPointParam,
  superGains,
} from './superStar';

/** What the dialogs are opened with: a point of a constellation, or of the old talent map. */
export type PointParam = StarPointParam | SuperPointParam;

/**
 * A param is a snapshot: its level and costs stay as they were when it was built. After a rise it
 * has to be built anew, or the checks would run against the old level.
 */
export function freshParam(param: PointParam): PointParam {
  return param.is_super
    ? GetSuperStarPointUpParam(param.index)
    : GetStarMapPointUpParam(param.type, param.grade, param.id);
}

/** Why the other points keep this one from rising; nothing when they don't. */
export function heldByPoints(param: PointParam): string | undefined {
  const { LinkLevelError, PointUpLevelError } = Language.StarMap;
  const { level } = param;
  if (param.is_super) {
    return GetSuperStarPointCanOper(param.index) ? undefined : Format(LinkLevelError, level + 1);
  }
  const { type, grade, id } = param;
  // For the first point, id 0, the next test asks the same as this one, so with a fresh param the
  // link message can only concern the other points.
  if (!GetCanLevelUp(type, grade, level)) return Format(PointUpLevelError, level);
  return GetStarMapPointCanOper(type, grade, id) ? undefined : Format(LinkLevelError, level + 1);
}

/** Raises the point, or the given ones on the way to it. Tells whether the server was asked. */
export function raisePoint(
  param: PointParam,
  costs: readonly PointCost[] = param.cost_list,
  way?: readonly number[],
): boolean {
  if (isLacking(costs)) return false;
  if (param.level >= highestStarLevel) {
    PublicPopupCtrl.Inst().Center(Language.StarMap.StarPointMax);
    return false;
  }
  // The core is asked about the level to be reached, so a point at 4 is checked for 5.
  if (isHeldByCore(CoreCrisisType.StarMap, param.level + 1)) return false;
  // Given a way, the neighbours are not asked, since the points leading here are to rise in the
  // same call.
  const reason = way === undefined ? heldByPoints(param) : undefined;
  if (reason !== undefined) {
    PublicPopupCtrl.Inst().Center(reason);
    return false;
  }
  return param.is_super
    ? raiseSuperStars(way ?? [param.index])
    : raiseStars(param.type, param.grade, [param.id]);
}

/** Floats what raising the points by one level each adds. */
export function JumpAttrFromOneKeyBySuper(points: readonly number[]): void {
  tellAttrs(superGains(points), true);
}

function raiseSuperStars(points: readonly number[]): boolean {
  // Read before anything is sent, because success is judged against these levels: a point that
  // stood at 3 counts as raised from 4 on, and all points must have risen.
  const before = points.map(GetSuperStarNetInfo);
  const gains = superGains(points);
  return askOnce(
    points.map((point) => `old talent ${point}`),
    StarMapData.Inst().flush_info,
    () => points.every((point, index) => GetSuperStarNetInfo(point) > before[index]!),
    () => {
      for (const point of points) {
        StarMapCtrl.Inst().SendCSStarMapReq(STAR_MAP_REQ_TYPE.BIG_LEVEL_UP, { param1: point });
      }
    },
    (isDone) => {
      if (!isDone) return;
      // The last point decides the sound: with earlier levels of 2 and 0 JiHuo is played, with 0
      // and 2 ShengJi.
      AudioManager.Inst()?.Play(before.at(-1) === 0 ? AudioTag.JiHuo : AudioTag.ShengJi);
      tellAttrs(gains, true);
    },
  );
}
