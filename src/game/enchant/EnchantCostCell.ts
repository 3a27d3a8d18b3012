/*
 * Draws one need of an enchantment as an item cell with a line of text that sets the amount held
 * against the amount taken.
 */
import { Language } from '#config/Language';
import { COLORSTR } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIRichText } from '#platform/ui/UIRichText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { EnchantNeed } from './EnChantData';

/** A material that an enchantment takes, and how much of it the player has. */
export class EnchantCostCell extends BaseItem<EnchantNeed> {
  override viewNode = { Cell: child<ItemCell>(), num: child<UIRichText>() };

  override SetData(need: EnchantNeed): void {
    super.SetData(need);
    const { item, num } = need;
    const held = Item.GetNum(item);
    // Having exactly enough counts as enough. The amount held is capped at the need: 50 held for a
    // need of 20 reads as 20 and 20 in Yellow2, 5 held as 5 and 20 in Red1.
    const color = held >= num ? COLORSTR.Yellow2 : COLORSTR.Red1;
    this.viewNode.Cell.SetData(Item.Create({ item_id: item }));
    UH.SetText(this.viewNode.num, Format(Language.Enchant.NeedNUm, color, Math.min(held, num), num));
  }
}
