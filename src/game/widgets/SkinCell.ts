/*
 * Shows a skin through the item that activates it, with its name in the item's colours. The lock
 * greys both the item and the name, and `canRise` lights the red dot independently of the lock.
 */
import { Item } from '#game/bag/Item';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { ItemCell } from './ItemCell';
import type { RedPoint } from './RedPoint';

export interface SkinEntry {
  id: number;
  /** The item that activates the skin. */
  itemId: number;
  isLocked: boolean;
  canRise: boolean;
}

/** A skin in a list, under a lock until the player owns it. */
export class SkinCell extends BaseItemGB<SkinEntry> {
  override viewNode = {
    Cell: child<ItemCell>(),
    ImgLock: child<UIObject>(),
    TxtName: child<UIText>(),
    RedPoint: child<RedPoint>(),
  };

  override SetData(skin: SkinEntry): void {
    super.SetData(skin);
    const { Cell, ImgLock, TxtName, RedPoint } = this.viewNode;
    const { itemId, isLocked, canRise } = skin;
    // For the cell, -1 means no effect, while 0 falls back to the item's special effect, so only
    // skins that are owned may shine.
    const show = { is_click: false, is_gray: isLocked, eff: isLocked ? -1 : 0 };
    Cell.SetData(Item.Create({ item_id: itemId }, show));
    ImgLock.visible = isLocked;
    UH.SetText(TxtName, Item.GetName(itemId), Item.QuaColor(itemId));
    TxtName.outline = { color: Item.QuaColorOL(itemId), width: 2 };
    TxtName.greyed = isLocked;
    // The dot takes the boolean as 1 or 0.
    RedPoint.SetNum(canRise);
  }
}
