import type { FuLiBiShopRow } from '#config/tables/events';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { FuLiBiCtrl } from './FuLiBiCtrl';
import { FuLiBiData } from './FuLiBiData';

/** Coins for points. */
class ExchangeItem extends BaseItem<FuLiBiShopRow> {
  override viewNode = {
    Cell: child<ItemCell>(),
    Name: child<UIText>(),
    CostIcon: child<UILoader>(),
    CostNum: child<UIText>(),
    Block: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.Block.onClick(this.buy, this);
  }

  override SetData(row: FuLiBiShopRow): void {
    super.SetData(row);
    const { Cell, Name, CostIcon, CostNum } = this.viewNode;
    const { item_id, item_num, exchange_item_id, exchange_item_num } = row;
    Cell.SetData(Item.Create({ item_id, num: item_num }, { is_num: true }));
    UH.SetText(Name, Item.GetName(item_id));
    UH.SetIcon(CostIcon, Item.GetIconId(exchange_item_id), ICON_TYPE.ITEM);
    UH.SetText(CostNum, exchange_item_num);
  }

  private buy(): void {
    const { index, item_id, item_num } = this.GetData();
    const held = Item.GetNum(item_id);
    askOnce(
      `coins for points ${index}`,
      BagData.Inst().BagItemData,
      () => Item.GetNum(item_id) >= held + item_num,
      () => FuLiBiCtrl.Inst().SendBuyItem(index),
    );
  }
}

/** The shop in which points buy coins. */
@registView
export class FuLiBiExchangeView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FuLiBiExchange',
    ViewName: 'FuLiBiExchangeView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'ExchangeItem', ExtendsClass: ExchangeItem }];
  protected override viewNode = {
    ScoreName: child<UIText>(),
    ScoreIcon: child<UILoader>(),
    ExchangeList: child<UIList>(),
    BtnClose: child<UIObject>(),
  };

  override InitData(): void {
    this.viewNode.BtnClose.onClick(this.closeView, this);
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.Flush(), 'OtherChange');
    this.Flush();
  }

  private Flush(): void {
    const { ScoreName, ScoreIcon, ExchangeList } = this.viewNode;
    const data = FuLiBiData.Inst();
    const rows = data.GetShopList();
    const points = rows[0]?.exchange_item_id ?? data.ScoreItemId;
    UH.SetIcon(ScoreIcon, Item.GetIconId(points), ICON_TYPE.ITEM);
    UH.SetText(ScoreName, Item.GetNum(points));
    ExchangeList.SetData(rows);
  }
}
