import type { ShenQiTurntableRow } from '#config/tables/collections';
import { Item } from '#game/bag/Item';
import type { BaseItem } from '#ui/BaseItem';
import { ViewManager } from '#ui/ViewManager';
import { WheelCell } from './ShenQiConfig';
import { ShenQiInfoView } from './ShenQiInfoView';

/** Tells about what a tapped cell holds. */
export function showWheelCell(row: BaseItem<ShenQiTurntableRow>): void {
  const { type, pram, icon } = row.GetData();
  if (type === WheelCell.Artifact) ViewManager.Inst().OpenView(ShenQiInfoView, { id: pram });
  // The other cells have the pictures of the items that they stand for.
  else if (Item.GetConfig(icon) !== null) Item.OnItemInfo(Item.Create({ item_id: icon, num: 1 }));
}
