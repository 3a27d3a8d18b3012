import { Cfg } from '#config/tables/index';
import { Item } from '#game/bag/Item';
import { GEM_ATELIER_REQ_TYPE } from './GEM_ATELIER_REQ_TYPE';
import { slotsOfDrawing } from './GemAtelierConfig';
import { GemAtelierCtrl } from './GemAtelierCtrl';
import { GemAtelierData } from './GemAtelierData';
import { placeOf } from './gemPlaces';
import { basePrice, CheckGemUpNeedNum, type Counts, GetGemDrawItem } from './gemTables';

/** A gem of a drawing's layout and the place where it belongs. */
export interface LayoutGem {
  item_id: number;
  place: number;
}

/** What a gem of the layout lacks. */
export interface LayoutNeed {
  item_id: number;
  isHeld: boolean;
  /** The gem of the first level that it is made of. */
  base_id: number;
  /** How many of those have to be bought for it. */
  need_num: number;
  need_cast: number;
}

export interface PurchaseDetail {
  drawing_id: number;
  list: LayoutNeed[];
  /** The full price in diamonds. */
  need_num: number;
  /** The gems to buy. */
  send_list: number[];
}

/** The gems that complete a level of a drawing. */
export function GetOneKeyOperDetail(drawingId: number, level: number): LayoutGem[] {
  const id = GetGemDrawItem(drawingId)?.id;
  const rows = Cfg.CfgGemCfgData?.drawing_set ?? [];
  const row = rows.find((layout) => layout.id === id && layout.gem_drawing_level === level);
  if (row === undefined) return [];
  const columns = row as unknown as Record<string, string | number>;
  const gems = Array.from({ length: slotsOfDrawing }, (_, index) => {
    const [x = 0, y = 0] = String(columns[`position_${index + 1}`])
      .split('|')
      .map(Number);
    return { item_id: Number(columns[`item_id_${index + 1}`]), place: placeOf(x, y) };
  });
  return gems.filter(({ item_id }) => item_id > 0);
}

/** What the player can lay on a drawing: the bag's gems and those that lie there already. */
function usableGems(drawingId: number): Counts {
  const placed = GemAtelierData.Inst().GetNetGemInfo(drawingId);
  return (id) => Item.GetNum(id) + placed.filter(({ itemId }) => itemId === id).length;
}

/** What a layout lacks, gem by gem. */
export function GetDrawUpNeedDetail(drawingId: number, level: number): PurchaseDetail {
  const counts = usableGems(drawingId);
  const layout = GetOneKeyOperDetail(drawingId, level);
  const list = layout.map(({ item_id }, index): LayoutNeed => {
    const base_id = Cfg.CfgGemData?.[item_id]?.ori_id ?? item_id;
    // A gem lies in one place only.
    const used = layout.slice(0, index).filter((gem) => gem.item_id === item_id).length;
    return { item_id, isHeld: counts(item_id) > used, base_id, need_num: 0, need_cast: 0 };
  });
  const send_list = list.filter(({ isHeld }) => !isHeld).map(({ item_id }) => item_id);
  for (const id of CheckGemUpNeedNum(send_list, counts)) {
    const rows = list.filter(({ base_id, isHeld }) => base_id === id && !isHeld);
    const [row] = rows.sort((one, other) => one.need_num - other.need_num);
    if (row !== undefined) row.need_num++;
  }
  for (const row of list) row.need_cast = basePrice(row.base_id) * row.need_num;
  return {
    drawing_id: drawingId,
    list,
    need_num: list.reduce((sum, { need_cast }) => sum + need_cast, 0),
    send_list,
  };
}

/** Takes all gems off a drawing. */
export function OperOnekeyRemove(drawingId: number): void {
  GemAtelierData.Inst()
    .GetNetGemInfo(drawingId)
    .forEach(({ itemId }, slot) => {
      if (itemId > 0) GemAtelierCtrl.Inst().SendCSGemReq(GEM_ATELIER_REQ_TYPE.REMOVE, drawingId, slot);
    });
}

/** Lays a level's layout on a drawing. The windows wait for the end of the lock to show it. */
export function TryOneKeySend(drawingId: number, layout: readonly LayoutGem[]): void {
  GemAtelierData.Inst().ChangeLock(true);
  OperOnekeyRemove(drawingId);
  for (const { item_id, place } of layout) GemAtelierCtrl.Inst().SendInlay(drawingId, item_id, place);
}
