/*
 * Fills the small pieces of the digging screen: the button that lists the current orders, the row
 * for one order and the cell for one tool. Each SetData writes what it is handed straight into the
 * nodes. The red dots are not part of that data: they are read from FishData while SetData runs,
 * so they are as fresh as the last call.
 */
import { Language } from '#config/Language';
import type { OrbUpgradeRow } from '#config/tables/collections';
import { COLORSTR } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { ColorStr } from '#framework/helpers/richText';
import { Item } from '#game/bag/Item';
import type { ItemCellFishEquip } from '#game/widgets/ItemCellFishEquip';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { FishData } from '../FishData';
import type { FishOrder } from '../FishState';
import { orderName } from './orderText';

/** The orders in short; a tap shows them at length. */
export class FishViewOrderButton extends BaseItemGB<readonly FishOrder[]> {
  override viewNode = { OrderList: child<UIList>(), RedPointShow: child<RedPoint>() };

  override SetData(orders: readonly FishOrder[]): void {
    this.viewNode.OrderList.SetData(orders);
    this.viewNode.RedPointShow.SetNum(FishData.Inst().GetWabaoTaskRedPoint());
  }
}

export class FishViewOrderItem extends BaseItemGB<FishOrder> {
  override viewNode = {
    Finish: child<UIObject>(),
    NameShow: child<UIText>(),
    ProgressShow: child<UIText>(),
    icon: child<UILoader>(),
  };

  override SetData({ flag, progress, co }: FishOrder): void {
    const { Finish, NameShow, ProgressShow, icon } = this.viewNode;
    // Red while progress is short of param_1, green once it is reached: with param_1 at 5, a
    // progress of 4 is red and 5 is green.
    const count = ColorStr(progress, progress < co.param_1 ? COLORSTR.Red7 : COLORSTR.Green3);
    Finish.visible = flag;
    UH.SetText(NameShow, orderName(co));
    // A flagged order shows Finish and no count; the text is emptied rather than skipped, so a
    // count from an earlier SetData does not linger.
    UH.SetText(ProgressShow, flag ? '' : Format(Language.Fish.FishMain.OrderProgressShow, count, co.param_1));
    // Only the first entry of task_item gives the icon; an empty list falls back to item id 0.
    UH.SetIcon(icon, Item.GetIconId(co.task_item[0]?.item_id ?? 0), ICON_TYPE.ITEM);
  }
}

export class FishViewToolItem extends BaseItem<OrbUpgradeRow> {
  override viewNode = { CellShow: child<ItemCellFishEquip>(), RedPointShow: child<RedPoint>() };

  override SetData(tool: OrbUpgradeRow): void {
    this.viewNode.CellShow.SetData(tool);
    this.viewNode.RedPointShow.SetNum(FishData.Inst().GetWabaoToolUpRedPointByItemSeq(tool.item_seq));
  }
}
