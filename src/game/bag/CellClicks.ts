import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { PB_EquipData } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { Item } from './Item';
import { ItemData } from './ItemData';

/** The entry for the kinds that have none of their own. */
export const defaultClick = -1;

/** The window gets a record of its own: that of the cell may show another item by the time the window is built. */
const open = (viewKey: string) => (item: Item) => {
  ViewManager.Inst().OpenView(viewKey, Item.Create(item.vo));
};

/** What a tap on an item opens, by the item's kind. */
export const CellClicks: Record<number, (item: Item) => void> = {
  [defaultClick]: (item) => open(isFashion(item) ? 'FashionInfoView' : 'ItemInfoView')(item),
  // Without the piece's own stats there is nothing to tell about it.
  [ITEM_BIG_TYPE.EQUIP]: (item) => {
    if (item.vo instanceof PB_EquipData) open('EquipInfoView')(item);
  },
  [ITEM_BIG_TYPE.EQUIP_ANGEL]: open('EquipInfoView'),
  [ITEM_BIG_TYPE.EQUIP_SHILIAN]: open('EquipShiLianInfoView'),
  [ITEM_BIG_TYPE.WA_BAO]: open('FishInfoView'),
};

/** Costume pieces stand among the materials and the gifts. */
function isFashion(item: Item): boolean {
  const { item_type, show_type } = ItemData.Inst().GetConfig(item.item_id) ?? {};
  return (item_type === 1 && show_type === 2) || (item_type === 11 && show_type === 1);
}
