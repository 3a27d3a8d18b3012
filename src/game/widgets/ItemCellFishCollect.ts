/*
 * Shows a find of the collection with its name. One flag, `is_gray`, turns the icon black, lays
 * the mask over it and replaces the name.
 */
import { Item } from '#game/bag/Item';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { ItemCell } from './ItemCell';

/** A find of the digging mode; grey while the player has not found it yet. */
export interface FishFind {
  itemId: number;
  is_gray?: boolean;
  is_click?: boolean;
}

const unknownName = '???';

export class ItemCellFishCollect extends BaseItemGB<FishFind> {
  override viewNode = { CellShow: child<ItemCell>(), NameShow: child<UIText>() };

  override SetData(find: FishFind): void {
    super.SetData(find);
    // Without flags a find counts as found and can be tapped.
    const { itemId, is_gray = false, is_click = true } = find;
    const item = Item.Create({ itemId }, { is_click, black_icon: is_gray, mask_icon: is_gray });
    this.viewNode.CellShow.SetData(item);
    // The name goes through the item even when unknown; undefined leaves the choice of name to it.
    UH.SetText(this.viewNode.NameShow, item.QuaNameOL(2, null, is_gray ? unknownName : undefined));
  }
}
