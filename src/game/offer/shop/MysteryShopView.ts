/*
 * Shows the mystery shop's current offer and how many exchanges the player's tickets pay for.
 * Clicks on goods and on the refresh button go to MysteryShopeData, which decides whether a
 * request is sent. Nothing is marked as sold here in advance: the server's answer replaces
 * `shop_info`, and that draws the whole view again. Changes in the bag do the same, since price
 * colours and the ticket count depend on it.
 */
import { Language } from '#config/Language';
import { COLORS } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { FastBuyCtrl } from '#game/dialogs/FastBuyCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { MysteryShopCtrl } from './MysteryShopCtrl';
import { MysteryShopeData, type MysteryShopListData } from './MysteryShopeData';
import { MysteryShopReq } from './MysteryShopReq';
import { ShopView } from './ShopView';

/** In tenths. */
const fullPrice = 10;

class MysteryShopCell extends BaseItem<MysteryShopListData> {
  override viewNode = {
    TxtName: child<UIText>(),
    Cell: child<ItemCell>(),
    ImgIcon: child<UILoader>(),
    TxtCostNum: child<UIText>(),
    TxtLimit: child<UIText>(),
    GpSellOut: child<UIObject>(),
    GpDiscount: child<UIObject>(),
    TxtDiscount: child<UIText>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The whole cell takes the click, also when the goods are sold; `sendBuy` then returns without
    // opening anything.
    this.onClick(() => MysteryShopeData.Inst().sendBuy(this.GetData()));
  }

  override SetData(entry: MysteryShopListData): void {
    super.SetData(entry);
    const nodes = this.viewNode;
    const { cfg, isBought } = entry;
    const { item_id, item_num: num, exchange_item_id, exchange_item_num, discount } = cfg;
    // Owning exactly the price is enough: with a price of 50, 49 shows red and 50 white.
    const isShort = Item.GetNum(exchange_item_id) < exchange_item_num;
    UH.SetText(nodes.TxtName, Item.GetName(item_id));
    nodes.Cell.SetData(Item.Create({ item_id, num }, { is_click: false, is_num: true }));
    UH.GoldIcon(nodes.ImgIcon, exchange_item_id);
    UH.SetText(nodes.TxtCostNum, exchange_item_num, isShort ? COLORS.Red1 : COLORS.White);
    // Counts what is left, so it reads 1/1 before the purchase and 0/1 after it.
    UH.SetText(nodes.TxtLimit, `${Language.MysteryShop.limit_buy}${isBought ? 0 : 1}/1`);
    nodes.GpSellOut.visible = isBought;
    // A `discount` of 8 shows the tag with 8 in its text; 10 is the full price and hides it.
    nodes.GpDiscount.visible = discount !== fullPrice;
    UH.SetText(nodes.TxtDiscount, Format(Language.MysteryShop.discount, discount));
  }
}

/** A few cheap goods, which a ticket exchanges for others. */
@registView
export class MysteryShopView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'MysteryShop',
    ViewName: 'MysteryShopView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'MysteryShopCell', ExtendsClass: MysteryShopCell }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    List: child<UIList>(),
    TxtLimit: child<UIText>(),
    BtnAdd: child<UIObject>(),
    BtnRefresh: child<UIObject>(),
  };

  override InitData(): void {
    const { Board, BtnAdd, BtnRefresh } = this.viewNode;
    const { mystery_shop_result_info } = MysteryShopeData.Inst();
    Board.SetData(new BoardData(this));
    BtnAdd.onClick(this.OnClickAdd, this);
    BtnRefresh.onClick(this.OnClickRefresh, this);
    this.AddSmartDataCare(mystery_shop_result_info, () => this.flush(), 'shop_info');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'OtherChange');
    // Draws what the data already holds, so the view need not wait for the answer to the request
    // below. Before the first offer the list is empty.
    this.flush();
    this.AskWhileOpen(() => MysteryShopCtrl.Inst().SendMysteryShopReq(MysteryShopReq.Open));
  }

  private flush(): void {
    // Goods and ticket count are read afresh each time, so both callers, offer and bag, can share
    // this method.
    const data = MysteryShopeData.Inst();
    this.viewNode.List.SetData(data.GetShopInfo());
    UH.SetText(this.viewNode.TxtLimit, Language.MysteryShop.refresh_limit + data.getReFreshTime());
  }

  private OnClickAdd(): void {
    // This view closes before the shop opens, so the two do not lie over each other.
    this.closeView();
    ViewManager.Inst().OpenView(ShopView);
  }

  private OnClickRefresh(): void {
    const data = MysteryShopeData.Inst();
    // Without enough tickets for one exchange, the click leads to buying the ticket item instead.
    // The goods stay as they are, and the player has to press again once tickets are there.
    if (data.getReFreshTime() < 1) FastBuyCtrl.Inst().checkFastBuy(data.getRefreshId());
    else data.refresh();
  }
}
