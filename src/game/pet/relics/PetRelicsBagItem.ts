/*
 * Fills one entry of a relic list with the item, name and grade from its `RelicBase`. The two
 * marks depend on the skin that `PetRelicsData` holds as the current one, so that has to be set
 * before the entry is filled.
 */
import { PetRelics } from '#config/texts/pet';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { PetRelicsData, type RelicBase } from './PetRelicsData';

/** A relic in a list, marked when a skin wears it: the window's own, or another one. */
export class PetRelicsBagItem extends BaseItemGB<RelicBase> {
  override viewNode = {
    title: child<UIText>(),
    ItemCell: child<ItemCell>(),
    grade: child<UIText>(),
    selected_self: child<UIObject>(),
    selected_other: child<UIObject>(),
  };

  override SetData(relic: RelicBase): void {
    super.SetData(relic);
    const { title, ItemCell, grade, selected_self, selected_other } = this.viewNode;
    const { item_id, name, cloth_id } = relic;
    // A `cloth_id` of 0 means that no skin wears the relic, and it then gets neither mark. With
    // skin 7 current, a relic on 7 gets the first mark and one on 8 the second.
    const isOwn = cloth_id > 0 && cloth_id === PetRelicsData.Inst().GetOperCloth();
    ItemCell.SetData(Item.Create({ item_id }, { is_click: false }));
    UH.SetText(title, name);
    UH.SetText(grade, Format(PetRelics.GradeShow, relic.grade));
    selected_self.visible = isOwn;
    selected_other.visible = cloth_id > 0 && !isOwn;
  }
}
