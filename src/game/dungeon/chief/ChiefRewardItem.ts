/*
 * Shows a reward in an item cell and takes the tick from the item's Grayed flag, so whoever builds
 * the item decides whether it counts as received.
 */
import type { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';

/** A reward with a tick once the player has it. */
export class ChiefRewardItem extends BaseItem<Item> {
  override viewNode = { ItemCell: child<ItemCell>(), Gou: child<UIObject>() };

  override SetData(item: Item): void {
    super.SetData(item);
    this.viewNode.ItemCell.SetData(item);
    this.viewNode.Gou.visible = item.Grayed;
  }
}
