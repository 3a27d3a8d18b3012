import { Item } from '#game/bag/Item';
import type { WornItem } from '#game/main/hubSources';
import { AngelData } from './AngelData';

/** What stands for the appearance that a role's angel wears; nothing without an angel. */
export function wornAngel(appearance: number): WornItem | undefined {
  const row = AngelData.Inst().GetCfgRes(appearance);
  return row && { icon: row.icon_id, quality: Item.GetColor(row.jihuo_item_id) };
}
