/*
 * Draws one showcase slot as locked, open and empty, or open with a find. The slot itself carries
 * only its place and whether it is open, so the find is looked up in `FishData` by type and index
 * whenever the cell is set. Attributes of the find reach `AttrList` in the shape that
 * `FishBoxViewAttrItem` takes.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { FishData } from '../FishData';
import { findAttrs, type ShowcaseSlot } from './showcaseSlots';

const outlineWidth = 2;

enum SlotPage {
  Open = 0,
  Locked = 1,
}

export class FishBoxViewAttrItem extends BaseItem<AttrAmount> {
  override viewNode = { AttrName: child<UIText>(), AttrVal: child<UIText>() };

  override SetData({ type, add }: AttrAmount): void {
    UH.SetText(this.viewNode.AttrName, AttrListName[type]);
    UH.SetText(this.viewNode.AttrVal, AttrHelper.Percent(type, add));
  }
}

/** A slot of the showcase with the find that lies in it. */
export class FishBoxViewShowItem extends BaseItemGB<ShowcaseSlot> {
  override viewNode = {
    NameShow: child<UIText>(),
    AttrList: child<UIList>(),
    QuaIcon: child<UILoader>(),
    ItemIcon: child<UILoader>(),
    EmptyShow: child<UIObject>(),
  };

  override SetData(slot: ShowcaseSlot): void {
    super.SetData(slot);
    this.getController('StateShow')!.selectedIndex = slot.is_open ? SlotPage.Open : SlotPage.Locked;
    // A locked slot needs only the controller page; the nodes of the open page keep what they last
    // held.
    if (!slot.is_open) return;
    const { NameShow, AttrList, QuaIcon, ItemIcon, EmptyShow } = this.viewNode;
    const find = FishData.Inst().GetWaBaoCollectionListInfoItem(slot.type, slot.index)?.itemData;
    // No record and a record with item id 0 both count as an empty slot.
    const isFilled = find != null && find.itemId !== 0;
    EmptyShow.visible = !isFilled;
    // Visibility is set both ways, so a cell that is set again from filled to empty hides the old
    // find.
    for (const part of [NameShow, AttrList, QuaIcon, ItemIcon]) part.visible = isFilled;
    if (!isFilled) return;
    const { itemId } = find;
    UH.SpriteName(QuaIcon, 'CommonAtlas', `PinZhi${Item.GetColor(itemId)}`);
    UH.SetIcon(ItemIcon, Item.GetIconId(itemId), ICON_TYPE.KaoGu);
    UH.SetText(NameShow, Item.QuaNameOL(itemId, outlineWidth));
    // `findAttrs` drops types that are not above 0: types 5 and 0 give one row.
    AttrList.SetData(findAttrs(find));
  }
}
