import { tellAttrs } from '#game/dialogs/tellAttrs';
import { RoleData } from '#game/role/RoleData';
import type { PB_ItemData } from '#proto';
import { BagCtrl } from './BagCtrl';
import { Item } from './Item';

/** Tells what a new title adds. The first one is worn at once; another one waits with a red dot. */
export function titleArrived({ itemId, num }: PB_ItemData): void {
  if (Number(num) === 0) {
    // It was taken away.
    RoleData.Inst().SetTitleRedInfo(itemId, 0);
    return;
  }
  tellAttrs(Item.GetTitleAttr(itemId), true);
  if (RoleData.Inst().GetTitleId() === 0) BagCtrl.Inst().SendUseItem(itemId, 1);
  else RoleData.Inst().SetTitleRedInfo(itemId, Number(num));
}
