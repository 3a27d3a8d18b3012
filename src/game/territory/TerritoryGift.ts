import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import type { TerritoryGiftRow } from '#config/tables/offers';
import { Format } from '#framework/helpers/Format';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { Item } from '#game/bag/Item';
import { PriceType } from '#game/offer/PriceType';
import { buyOffer } from '#game/orders/buyOffer';
import { RechargeData } from '#game/orders/RechargeData';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { TerritoryData } from './TerritoryData';

const askInfo = 0;

class TerritoryRewardCell extends BaseItem<ItemAmount> {
  override viewNode = { Cell: child<ItemCell>(), Name: child<UIText>() };

  override SetData(item: ItemAmount): void {
    this.viewNode.Cell.SetData(Item.Create(item, { is_num: true }));
    UH.SetText(this.viewNode.Name, Item.GetName(item.item_id));
  }
}

/** Sells a pack of meat for money. It closes when nothing is on sale any more. */
@registView
export class TerritoryGift extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TerritoryGift',
    ViewName: 'TerritoryGift',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'TerritoryRewardCell', ExtendsClass: TerritoryRewardCell }];
  protected override viewNode = {
    Title: child<UIText>(),
    ValueDesc: child<UIText>(),
    Price: child<UIText>(),
    List: child<UIList>(),
    BtnBuy: child<UIButton>(),
    BtnClose: child<UIButton>(),
  };
  private row: TerritoryGiftRow | undefined;

  override InitData(): void {
    const { BtnClose, BtnBuy } = this.viewNode;
    this.AddSmartDataCare(TerritoryData.Inst().FlushData, () => this.flush(), 'flush_gift');
    this.AskWhileOpen(() => ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.TerritoryGift, askInfo));
    BtnClose.onClick(() => this.closeView());
    BtnBuy.onClick(this.OnClickBuy, this);
  }

  override OpenCallBack(): void {
    this.flush();
  }

  private flush(): void {
    this.row = TerritoryData.Inst().GetGiftShow();
    if (this.row === undefined) {
      this.closeView();
      return;
    }
    const { Title, ValueDesc, Price, List, BtnBuy } = this.viewNode;
    const { gift_name, desc, gift_value, price, price_type, item } = this.row;
    const cost = price_type === PriceType.Money ? RechargeData.GoldToMoney(price) : price;
    UH.SetText(Title, gift_name);
    UH.SetText(ValueDesc, desc);
    UH.SetText(Price, Format(Language.Territory.Price, RechargeData.GoldToMoney(gift_value)));
    BtnBuy.title = Format(Language.Territory.Price2, cost);
    List.SetData(item);
  }

  private OnClickBuy(): void {
    if (this.row === undefined) return;
    const { seq, price, gift_name } = this.row;
    buyOffer(ACTIVITY_TYPE.TerritoryGift, price, gift_name, seq);
  }
}
