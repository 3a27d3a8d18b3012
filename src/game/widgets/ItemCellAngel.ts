/*
 * Shows a piece of attire in an inner item cell with its level beside it. An empty source hides
 * the inner cell and also clears it, so no former item or effect stays behind.
 */
import { IsEmpty } from '#framework/IsEmpty';
import { Item, type ItemShow, type ItemSource } from '#game/bag/Item';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGL } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { ItemCell } from './ItemCell';
import { levelText } from './levelText';

/** A slot of holy attire. */
export class ItemCellAngel extends BaseItemGL<ItemSource | null> {
  override viewNode = { ItemCell: child<ItemCell>(), LevelShow: child<UIText>() };

  override SetData(source: ItemSource | null, show?: ItemShow): void {
    super.SetData(source);
    const { ItemCell, LevelShow } = this.viewNode;
    // `show` only matters when a record is created; an empty source ignores it, and its level
    // counts as 0.
    const item = IsEmpty(source) ? null : Item.Create(source as ItemSource, show);
    ItemCell.visible = item !== null;
    ItemCell.SetData(item);
    UH.SetText(LevelShow, levelText(item?.Level() ?? 0));
  }
}
