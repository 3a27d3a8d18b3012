/*
 * Shows a slot of the trial tower as an item, as empty or as locked, all decided by `itemId`. The
 * item cell is filled or cleared on each call, so a slot can change freely between the three.
 */
import { Item, type ItemShow } from '#game/bag/Item';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { ItemCell } from './ItemCell';
import { levelText } from './levelText';

/** What a slot of the trial tower holds: an item, nothing (0), or a lock (-1). */
export interface TrialSlot {
  itemId: number;
  num?: number;
}

const locked = -1;

export class ItemCellShiLian extends BaseItemGB<TrialSlot> {
  override viewNode = {
    CellShow: child<ItemCell>(),
    LockShow: child<UIObject>(),
    LevelShow: child<UIText>(),
  };

  override SetData(slot: TrialSlot, show?: ItemShow & { no_level?: boolean }): void {
    super.SetData(slot);
    const { CellShow, LockShow, LevelShow } = this.viewNode;
    // Both 0 and -1 give no item; only the lock node below tells them apart.
    const item = slot.itemId > 0 ? Item.Create(slot, show) : null;
    CellShow.SetData(item);
    // `no_level` blanks the level text but leaves the item as it is.
    UH.SetText(LevelShow, item === null || show?.no_level ? '' : levelText(item.Level()));
    LockShow.visible = slot.itemId === locked;
  }
}
