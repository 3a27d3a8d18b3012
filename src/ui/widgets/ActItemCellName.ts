import type { Item } from '#game/main/bag/Item';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '../BaseItem';
import { child } from '../nodes';
import { UH } from '../UH';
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
