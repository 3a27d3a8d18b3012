import type { CfgItem } from '#game/bag/CfgItem';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** Longer names take the smaller label. */
const mostLetters = 5;

/** A reward with its name beneath. */
export class ItemAddName extends BaseItem<{ item: CfgItem; is_gray?: boolean }> {
  override viewNode = { NameB: child<UIText>(), NameS: child<UIText>(), Cell: child<ItemCell>() };

  override SetData(reward: { item: CfgItem; is_gray?: boolean }): void {
    super.SetData(reward);
    const { NameB, NameS, Cell } = this.viewNode;
    const { item, is_gray } = reward;
    const name = Item.GetName(item.item_id);
    Cell.SetData(Item.Create(item, { is_num: true, is_gray }));
    UH.SetText(NameB, name);
    UH.SetText(NameS, name);
    NameB.visible = name.length <= mostLetters;
    NameS.visible = !NameB.visible;
  }
}
