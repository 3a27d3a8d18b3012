import type { CfgItem } from '#game/bag/CfgItem';
import { showHeld } from '#game/bag/heldText';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** What a step of the angel takes, beside what the bag has of it. */
export class HolAttireCostCell extends BaseItem<CfgItem> {
  override viewNode = { Cell: child<ItemCell>(), TxtName: child<UIText>(), TxtNum: child<UIText>() };

  override SetData(cost: CfgItem): void {
    super.SetData(cost);
    const { Cell, TxtName } = this.viewNode;
    Cell.SetData(Item.Create({ item_id: cost.item_id }));
    UH.SetText(TxtName, Item.GetName(cost.item_id), Item.QuaColor(cost.item_id));
    TxtName.outline = { color: Item.QuaColorOL(cost.item_id), width: 2 };
    this.FlushNum();
  }

  /** Answers the item when the bag has too little of it. */
  FlushNum(): number | undefined {
    const cost = this.GetData();
    return showHeld(this.viewNode.TxtNum, cost) ? undefined : cost.item_id;
  }
}
