/*
 * Holds what the purchase windows share: the nodes that they spread into their own viewNode, and a
 * function that fills them. The nodes come from a function, so each call gives an object of its
 * own. showGoods draws the icon of the currency but leaves the amount in TxtCost and the click on
 * BtnBuy to the window, as the amount may depend on a chosen count.
 */
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import type { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { ShopConfirmData } from './ShopConfirmData';

/** The parts of every window that sells goods. */
export const goodsNodes = () => ({
  Board: child<CommonBoard3>(),
  Cell: child<ItemCell>(),
  IconCost: child<UILoader>(),
  TxtCost: child<UIText>(),
  BtnBuy: child<UIButton>(),
  TxtDesc: child<UIText>(),
});

/** Shows what is sold and the currency that it costs. */
export function showGoods(
  view: BaseView,
  nodes: ReturnType<typeof goodsNodes>,
  data: Pick<ShopConfirmData, 'item_id' | 'item_num' | 'exchange_item_id'>,
): void {
  const { Board, Cell, IconCost, TxtDesc } = nodes;
  const { item_id, item_num: num } = data;
  Board.SetData(new BoardData(view, Item.GetName(item_id)));
  // The number on the cell is what one purchase gives; it isn't multiplied by a chosen count.
  Cell.SetData(Item.Create({ item_id, num }, { is_num: true, is_click: false }));
  UH.GoldIcon(IconCost, data.exchange_item_id);
  UH.SetText(TxtDesc, Item.GetDesc(item_id));
}
