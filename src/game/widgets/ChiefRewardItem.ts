import type { Item } from '#game/bag/Item';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import type { ItemCell } from './ItemCell';

/** What the first victory over a chief or on a floor brings, with a tick once the player has it. */
export class ChiefRewardItem extends BaseItem<Item> {
  override viewNode = { ItemCell: child<ItemCell>(), Gou: child<UIObject>() };

  override SetData(item: Item): void {
    super.SetData(item);
    this.viewNode.ItemCell.SetData(item);
    this.viewNode.Gou.visible = item.Grayed;
  }
}
