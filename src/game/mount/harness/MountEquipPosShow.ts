/*
 * Draws the basic card of a harness slot, used as it is by the wash view and extended by
 * MountEquipDetailShow for the harness page. Each SetData call sets both the piece's side and the
 * empty side and then shows one of them, so the same card can go from filled to empty and back.
 */
import { attrText } from '#config/helpers/attrText';
import { Language } from '#config/Language';
import { COLORSTR } from '#framework/enums/COLORS';
import { QualityColorStr } from '#framework/enums/QualityColor';
import { ColorStr } from '#framework/helpers/richText';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { type HarnessDetail, MountEquipTypeIcon } from './harnessPieces';

export interface HarnessSlot {
  slot: number;
  /**
   * Undefined for an empty slot. The wash view puts the piece being washed here, even one that
   * lies in the bag.
   */
  worn: HarnessDetail | undefined;
}

interface CardNodes {
  type_name: UIText;
  attr_show: UIObject;
  ItemCell: ItemCell;
  attr_1_str: UIText;
  attr_2_str: UIText;
  empty_show: UILoader;
}

/**
 * A function and not a shared constant, so each card gets nodes of its own and a subclass can
 * spread them beside its additions.
 */
export const cardNodes = (): CardNodes => ({
  type_name: child<UIText>(),
  attr_show: child<UIObject>(),
  ItemCell: child<ItemCell>(),
  attr_1_str: child<UIText>(),
  attr_2_str: child<UIText>(),
  empty_show: child<UILoader>(),
});

/** A harness slot: the piece in it with its own attributes, or the slot's picture. */
export class MountEquipPosShow extends BaseItemGB<HarnessSlot> {
  override viewNode: CardNodes = cardNodes();

  override SetData(data: HarnessSlot): void {
    super.SetData(data);
    const { slot, worn } = data;
    const { type_name, attr_show, ItemCell, attr_1_str, attr_2_str, empty_show } = this.viewNode;
    // The card has room for two attributes. Further ones in the row are not shown, and one that is
    // lacking passes undefined on as its text.
    const [first, second] = worn?.row.att ?? [];
    // An empty slot counts as colour 0, and a colour without a string of its own falls back to
    // white.
    const color = QualityColorStr[worn?.row.color ?? 0] ?? COLORSTR.White;
    UH.SpriteName(empty_show, 'MountMain', MountEquipTypeIcon[slot]!);
    UH.SetText(type_name, ColorStr(Language.Mount.EquipTypeName[slot]!, color));
    UH.SetText(attr_1_str, first && attrText(first));
    UH.SetText(attr_2_str, second && attrText(second));
    ItemCell.SetData(worn && Item.Create({ item_id: worn.row.id }, { is_click: false }));
    attr_show.visible = worn !== undefined;
    empty_show.visible = worn === undefined;
  }
}
