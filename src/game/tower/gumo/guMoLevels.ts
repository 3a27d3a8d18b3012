import { Cfg } from '#config/tables/index';
import type {
  ShiLianGuMoLayerRow,
  ShiLianGuMoStarsRewardRow,
  ShiLianGuMoStarsRow,
} from '#config/tables/stages';
import { bit } from '#framework/helpers/bit';
import { Mod } from '#framework/mod/Mod';
import { FunOpen } from '#game/unlocks/FunOpen';
import type { PB_GuMoPagodaLayer } from '#proto';
import { TrialConfig } from '../trial/TrialConfig';
import { TrialData } from '../trial/TrialData';

const { GUMO_LAYER_STAR_MAX, GUMO_LEVEL_STAR_MAX, GUMO_LEVEL_MAX } = TrialConfig;
const starsPerBox = 5;
/** The longest run of levels that the overview of daily rewards puts into one group. */
const longestGroup = 10;

// ---- the table

const rows = (): readonly ShiLianGuMoLayerRow[] => Cfg.CfgShiLianGuMoData?.layer ?? [];

/** The first level of each layer. */
export function CfgGuMoLayerShowList(): ShiLianGuMoLayerRow[] {
  return rows().filter(({ layer_level }) => layer_level === 1);
}

export function CfgGuMoLevelShowList(layer: number): ShiLianGuMoLayerRow[] {
  return rows().filter((row) => row.layer === layer);
}

export function CfgGuMoLevelShowInfo(layer: number, layerLevel: number): ShiLianGuMoLayerRow | undefined {
  return rows().find((row) => row.layer === layer && row.layer_level === layerLevel);
}

/** The three conditions behind a level's `stars`. */
export function CfgGuMoStarShowConditions(stars: number): ShiLianGuMoStarsRow[] {
  return Cfg.CfgShiLianGuMoData?.stars.filter(({ seq }) => seq === stars) ?? [];
}

export function CfgGuMoStarShowRewards(layer: number): ShiLianGuMoStarsRewardRow[] {
  return Cfg.CfgShiLianGuMoData?.stars_reward.filter((row) => row.layer === layer) ?? [];
}

/** Levels in a row that bring the same each day. */
export interface DayRewardGroup {
  element: ShiLianGuMoLayerRow;
  start: number;
  end: number;
}

export function CfgGuMoRewardShowList(): DayRewardGroup[] {
  const groups: DayRewardGroup[] = [];
  for (const row of rows()) {
    const group = groups.at(-1);
    const isSame = group !== undefined && group.element.day[0]?.num === row.day[0]?.num;
    if (isSame && row.level - group.start < longestGroup) group.end = row.level;
    else groups.push({ element: row, start: row.level, end: row.level });
  }
  return groups;
}

// ---- what the player has reached

export function GetGuMoPagodaLayerInfo(layer: number): PB_GuMoPagodaLayer | undefined {
  return TrialData.Inst().ResultData.GuMoLayerInfo[layer - 1];
}

/** Stars of a layer from one bit of its flags on. */
function countStars(layer: number, first: number, count: number): number {
  const flags = GetGuMoPagodaLayerInfo(layer)?.starFlag ?? 0;
  return Array.from({ length: count }, (_, index) => bit.hasflag(flags, first + index)).filter(Boolean)
    .length;
}

export function GetGuMoPagodaLayerStars(layer: number): number {
  return countStars(layer, 0, GUMO_LAYER_STAR_MAX);
}

export function GetGuMoPagodaLevelStars(layer: number, layerLevel: number): number {
  return countStars(layer, (layerLevel - 1) * GUMO_LEVEL_STAR_MAX, GUMO_LEVEL_STAR_MAX);
}

/** Whether a level has the star of a condition, 1 to 3. The first one is the victory. */
export function GetGuMoPagodaLevelConditionPass(
  layer: number,
  layerLevel: number,
  condition: number,
): boolean {
  return countStars(layer, (layerLevel - 1) * GUMO_LEVEL_STAR_MAX + condition - 1, 1) > 0;
}

/** The state of the box at so many stars of a layer. */
export function GetGuMoPagodaRewardGet(stars: number, layer: number): { is_get: boolean; can_get: boolean } {
  const boxes = GetGuMoPagodaLayerInfo(layer)?.boxFlag ?? 0;
  return {
    is_get: bit.hasflag(boxes, stars / starsPerBox - 1),
    can_get: GetGuMoPagodaLayerStars(layer) >= stars,
  };
}

export function hasBoxToClaim(layer: number): boolean {
  return CfgGuMoStarShowRewards(layer).some(({ stars_num }) => {
    const { is_get, can_get } = GetGuMoPagodaRewardGet(stars_num, layer);
    return can_get && !is_get;
  });
}

/** The level to fight next: the first one without a victory in the last layer that the player has reached. */
export function GetGuMoPagodaSel(): { layer: number; level: number } {
  const reached = Math.max(1, TrialData.Inst().ResultData.GuMoLayerInfo.length);
  const isWon = (level: number) => GetGuMoPagodaLevelConditionPass(reached, level, 1);
  if (isWon(GUMO_LEVEL_MAX)) {
    return { layer: Math.min(reached + 1, CfgGuMoLayerShowList().length), level: 1 };
  }
  let level = 1;
  while (isWon(level)) level++;
  return { layer: reached, level };
}

// ---- the daily reward

/** The reward of the day, for the highest level that was reached before it. */
export function GetDayRewardShow(): ShiLianGuMoLayerRow['day'] {
  const { lastdayLevel } = TrialData.Inst().ResultData.GuMoListInfo;
  return rows().find(({ level }) => level === lastdayLevel)?.day ?? [];
}

export function hasDayReward(): boolean {
  const { dayReward, lastdayLevel } = TrialData.Inst().ResultData.GuMoListInfo;
  return dayReward === 0 && lastdayLevel > 0;
}

export function GetGuMoRedPoint(): number {
  if (!FunOpen.Inst().GetFunIsOpen(Mod.Dungeon.GuMo).is_open) return 0;
  return Number(hasDayReward() || CfgGuMoLayerShowList().some(({ layer }) => hasBoxToClaim(layer)));
}
