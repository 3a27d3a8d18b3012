/*
 * Lists the chances of a draw, a row for each RateRow passed on opening. The view titles its board
 * and hands the rows to ShowList; extendsCfg ties the row resource to CommonRateItem, which fills
 * in the item cell, the coloured name and the percentage.
 */
import type { ItemAmount } from '#config/tables/cells';
import { LingShi } from '#config/texts/lingShi';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

export interface RateRow {
  /** The first entry is shown. */
  reward: readonly ItemAmount[];
  /** In hundredths of a percent. */
  rate: number;
}

class CommonRateItem extends BaseItem<RateRow> {
  override viewNode = { Cell: child<ItemCell>(), Name: child<UIText>(), Rate: child<UIText>() };

  override SetData(row: RateRow): void {
    super.SetData(row);
    // With an empty reward item is undefined. The guards below then pass undefined on instead of
    // reading item_id from it, and the rate is still written.
    const [item] = row.reward;
    const { Cell, Name, Rate } = this.viewNode;
    Cell.SetData(item && Item.Create(item, { is_num: true }));
    UH.SetText(Name, item && Item.GetName(item.item_id), item && Item.QuaColor(item.item_id));
    // A rate of 1250 reads 12.5% and a rate of 5 reads 0.05%; small chances are not rounded away.
    UH.SetText(Rate, `${row.rate / 100}%`);
  }
}

/** Tells the chances of a draw. */
@registView
export class CommonRateView extends BaseView<{ list: readonly RateRow[] }> {
  protected override viewRegcfg = {
    UIPackName: 'CommonRate',
    ViewName: 'CommonRateView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'CommonRateItem', ExtendsClass: CommonRateItem }];
  protected override viewNode = { Board: child<CommonBoard3>(), ShowList: child<UIList>() };

  override InitData({ list }: { list: readonly RateRow[] }): void {
    this.viewNode.Board.SetData(new BoardData(this, LingShi.RateTitle));
    this.viewNode.ShowList.SetData(list);
  }
}
