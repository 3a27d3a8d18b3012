import { sumAttrs } from '#config/helpers/sumAttrs';
import type { GemDrawingUpRow } from '#config/tables/atelier';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { ItemRow } from '#config/tables/items';
import { gemsOfStep } from './GemAtelierConfig';

/** Drawings and gems come in two kinds that don't mix. */
export enum GemKind {
  Normal = 0,
  Special = 1,
}

/** How many of an item there are. */
export type Counts = (itemId: number) => number;

/** The item that opens a drawing. */
export function GetGemDrawItem(drawingId: number): ItemRow | undefined {
  return Object.values(Cfg.CfgGemDrawData ?? {}).find(({ param }) => Number(param) === drawingId);
}

/** The levels of a drawing, lowest first. */
export function levelRows(drawingId: number): GemDrawingUpRow[] {
  return Cfg.CfgGemCfgData?.drawing_up.filter((row) => row.gem_drawing_id === drawingId) ?? [];
}

export function GetGemCfgDrawing(drawingId: number, level: number): GemDrawingUpRow | undefined {
  return levelRows(drawingId).find((row) => row.gem_drawing_level === level);
}

/** What all levels below the given one give. */
export function attrsBelow(drawingId: number, level: number): AttrAmount[] {
  const done = levelRows(drawingId).filter((row) => row.gem_drawing_level < level);
  return sumAttrs(done.flatMap(({ gem_drawing }) => gem_drawing));
}

/** The gem of the same type one level lower; 0 for one of the first level. */
export function GetGemStuffItem(itemId: number): number {
  return Object.values(Cfg.CfgGemData ?? {}).find(({ up }) => up === itemId)?.id ?? 0;
}

/** The gems of the first level that lack to make the given gems, none of which is there, from what there is. */
export function CheckGemUpNeedNum(itemIds: readonly number[], counts: Counts): number[] {
  const base = itemIds.filter((id) => GetGemStuffItem(id) === 0);
  const needs = new Map<number, number>();
  for (const id of itemIds) {
    const part = GetGemStuffItem(id);
    if (part > 0) needs.set(part, (needs.get(part) ?? 0) + gemsOfStep);
  }
  if (needs.size === 0) return base;
  const parts = [...needs]
    .sort(([one], [other]) => one - other)
    .flatMap(([id, need]) => Array.from({ length: Math.max(0, need - counts(id)) }, () => id));
  return [...base, ...CheckGemUpNeedNum(parts, counts)];
}

/** The price of a gem of the first level in diamonds. */
export function basePrice(baseId: number): number {
  const { ts_gem, gem_level } = Cfg.CfgGemData?.[baseId] ?? {};
  const rows = Cfg.CfgGemCfgData?.compound ?? [];
  return rows.find((row) => row.gem_type === ts_gem && row.level === gem_level)?.price_count ?? 0;
}
