/*
 * Lists the config's rate table, in the order of its rows, with a spirit card or a plain item cell
 * for each reward. The list is filled once, in InitData, and watches nothing, since it depends on
 * no data of the player. Without a loaded table it is empty.
 */
import { Language } from '#config/Language';
import type { LingShiRateShowRow } from '#config/tables/growth';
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
import type { LingShiCell } from './LingShiCell';
import { LingShiData } from './LingShiData';

class LingShiDrawRateItem extends BaseItem<LingShiRateShowRow> {
  override viewNode = {
    Spirit: child<LingShiCell>(),
    Cell: child<ItemCell>(),
    TxtName: child<UIText>(),
    TxtRate: child<UIText>(),
  };

  override SetData({ reward: [item], rate }: LingShiRateShowRow): void {
    // Only the first reward of a row is shown. A row without one returns before any node is
    // touched.
    if (item === undefined) return;
    const { Spirit, Cell, TxtName, TxtRate } = this.viewNode;
    // The spirit table decides which of the two nodes is used, so an item counts as a spirit when
    // its item id is also a spirit's id.
    const spirit = LingShiData.Inst().GetLingShiInfoById(item.item_id);
    Spirit.visible = spirit !== undefined;
    Cell.visible = spirit === undefined;
    if (spirit !== undefined) Spirit.SetData(spirit);
    else Cell.SetData(Item.Create(item, { is_num: true }));
    UH.SetText(TxtName, Item.GetName(item.item_id));
    // Rates are in hundredths of a percent: 250 reads as 2.5%, 5 as 0.05%.
    UH.SetText(TxtRate, `${rate / 100}%`);
  }
}

/** The chances of everything that a draw may bring. */
@registView
export class LingShiDrawRateView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'LingShiDrawRate',
    ViewName: 'LingShiDrawRateView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'LingShiDrawRateItem', ExtendsClass: LingShiDrawRateItem }];
  protected override viewNode = { Board: child<CommonBoard3>(), List: child<UIList>() };

  override InitData(): void {
    this.viewNode.Board.SetData(new BoardData(this, Language.LingShi.RateTitle));
    this.viewNode.List.SetData(LingShiData.Inst().GetLingShiRateShowList());
  }
}
