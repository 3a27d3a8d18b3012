import { sumAttrs } from '#config/helpers/sumAttrs';
import type { GemDrawingUpRow } from '#config/tables/atelier';
import type { AttrAmount } from '#config/tables/cells';
import { ItemColor } from '#framework/enums/ItemColor';
import { Item } from '#game/bag/Item';
import { isShielded } from './GemAtelierConfig';
import { GemAtelierData } from './GemAtelierData';
import { attrsBelow, GemKind, GetGemCfgDrawing, GetGemDrawItem, levelRows } from './gemTables';

/** A drawing in the list. */
export interface DrawingEntry {
  drawing_id: number;
  item_id: number;
  level: number;
  /** How many of the drawing's item the player holds. */
  num: number;
  color: number;
}

export interface DrawingDetail {
  item_id: number;
  name: string;
  level: number;
  is_ts: GemKind;
  color: number;
}

/** The row of the present level; of the nearest one for a level that has none. */
export function GetGemDrawUpCfg(drawingId: number): GemDrawingUpRow | undefined {
  const level = GemAtelierData.Inst().GetDrawLevel(drawingId);
  const rows = levelRows(drawingId);
  return rows.findLast((row) => row.gem_drawing_level <= level) ?? rows[0];
}

export function GetGemDetail(drawingId: number): DrawingDetail {
  const item = GetGemDrawItem(drawingId);
  const level = GemAtelierData.Inst().GetDrawLevel(drawingId);
  const row = GetGemDrawUpCfg(drawingId);
  return {
    item_id: item?.id ?? 0,
    name: item?.name ?? '',
    level,
    is_ts: row?.is_ts_drawing ?? GemKind.Normal,
    color: row?.color ?? ItemColor.Green,
  };
}

/** The drawings of a kind: the highest first, and of equal ones those of which the player holds more. */
export function GetGemDrawingList(kind: GemKind): DrawingEntry[] {
  const entries = GemAtelierData.Inst().gem_info.flatMap((_, drawing_id): DrawingEntry[] => {
    const item = GetGemDrawItem(drawing_id);
    const row = GetGemDrawUpCfg(drawing_id);
    if (item === undefined || row?.is_ts_drawing !== kind || isShielded(item.id)) return [];
    const level = GemAtelierData.Inst().GetDrawLevel(drawing_id);
    return [{ drawing_id, item_id: item.id, level, num: Item.GetNum(item.id), color: row.color }];
  });
  return entries.sort((one, other) => other.level - one.level || other.num - one.num);
}

/** What completing the present level gives; of a finished drawing all that it has given. */
export function GetDrawsAttrList(drawingId: number): readonly AttrAmount[] {
  if (GemAtelierData.Inst().IsDrawMax(drawingId)) return GetDrawsCanedAttrList(drawingId);
  const level = Math.max(1, GemAtelierData.Inst().GetDrawLevel(drawingId));
  return GetGemCfgDrawing(drawingId, level)?.gem_drawing ?? [];
}

/** What a drawing has given so far. */
export function GetDrawsCanedAttrList(drawingId: number): AttrAmount[] {
  return attrsBelow(drawingId, GemAtelierData.Inst().gem_info[drawingId]?.level ?? 0);
}

/** What all drawings have given together. */
export function allDrawingAttrs(): AttrAmount[] {
  const entries = [GemKind.Normal, GemKind.Special].flatMap(GetGemDrawingList);
  return sumAttrs(entries.flatMap(({ drawing_id }) => GetDrawsCanedAttrList(drawing_id)));
}
