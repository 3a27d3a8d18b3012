import { Language } from '#config/Language';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { GemEntry } from './gemLists';

/** A gem that can be chosen, with its level and how many the player holds. */
export class GemShowItem extends BaseItemGB<GemEntry> {
  override viewNode = { ItemCall: child<ItemCell>(), LevelStr: child<UIText>() };
  protected readonly is_num: boolean = true;

  override SetData(entry: GemEntry): void {
    super.SetData(entry);
    const { item_id, num, level } = entry;
    this.viewNode.ItemCall.SetData(Item.Create({ item_id, num }, { is_num: this.is_num, is_click: false }));
    UH.SetText(this.viewNode.LevelStr, Language.GemAtelier.LvShow + level);
  }
}

/** The same where it does not matter how many there are. */
export class GemKindItem extends GemShowItem {
  protected override readonly is_num = false;
}
