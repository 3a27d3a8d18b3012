/*
 * Shows an item in its cell and writes its name into a separate text. One SetData call fills both
 * from the same item, so they cannot disagree.
 */
import type { Item } from '#game/bag/Item';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { ItemCell } from './ItemCell';

/** An item with its name beneath. */
export class ActItemCellName extends BaseItem<Item> {
  override viewNode = { Cell: child<ItemCell>(), Name: child<UIText>() };

  override SetData(item: Item): void {
    super.SetData(item);
    this.viewNode.Cell.SetData(item);
    UH.SetText(this.viewNode.Name, item.Name());
  }
}
