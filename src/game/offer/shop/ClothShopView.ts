/*
 * Shows the costume shop: one tab at a time, as group titles followed by rows of goods. A choice
 * of tab, from the list or from a key, ends in `choose`, which stores the tab and draws its lines
 * through `flush`. A click on a cell's button goes to ClothShopData, which asks for confirmation
 * before the request is sent. The server's answer raises `ShopInfoFlush`, and the open tab is
 * drawn again with what is now sold out.
 */
import { Language } from '#config/Language';
import type { ClothShopRow } from '#config/tables/shops';
import { CommonId } from '#framework/enums/CommonId';
import { Format } from '#framework/helpers/Format';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import type { Currency } from '#game/widgets/Currency';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ClothShopData, ClothShopTab, priceOf } from './ClothShopData';
import { ShopListCell, ShopTitleCell, showLines } from './shopRows';
import { tabOfKey } from './tabOfKey';

/**
 * The order here is that of the entries in `ListTab`, as `choose` takes the selected index as a
 * place in this array.
 */
const tabs = [ClothShopTab.Costume, ClothShopTab.Mount, ClothShopTab.Angel];

const ClothShopIconName: Readonly<Record<ClothShopTab, string>> = {
  [ClothShopTab.Costume]: 'ShiZhuang',
  [ClothShopTab.Mount]: 'ZuoQi',
  [ClothShopTab.Angel]: 'FaZhen',
};

class ShopCell extends BaseItem<ClothShopRow> {
  override viewNode = {
    BtnBuy: child<UIObject>(),
    ItemCell: child<ItemCell>(),
    Original: child<UIObject>(),
    Discount: child<UIObject>(),
    Icon1: child<UILoader>(),
    Icon2: child<UILoader>(),
    CostNum: child<UIText>(),
    TextOriginalCost: child<UIText>(),
    TextDiscountCost: child<UIText>(),
    LimitShow: child<UIText>(),
    GpSellOut: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The row is read at the click, so this one handler also serves rows that the cell is given
    // later.
    this.viewNode.BtnBuy.onClick(() => ClothShopData.Inst().sendBuy(this.GetData()));
  }

  override SetData(row: ClothShopRow): void {
    super.SetData(row);
    const nodes = this.viewNode;
    const { seq, item_id, item_num: num, buy_item, buy_item_num, discount, permanent_buy } = row;
    nodes.ItemCell.SetData(Item.Create({ item_id, num }, { is_click: true, is_num: true }));
    for (const icon of [nodes.Icon1, nodes.Icon2]) UH.GoldIcon(icon, buy_item);
    // `discount` is a factor: 1 shows the plain price, anything else the old and the new one. With
    // 30 and 0.85 the cell shows 30 beside 25.5.
    nodes.Original.visible = discount === 1;
    nodes.Discount.visible = discount !== 1;
    UH.SetText(nodes.CostNum, buy_item_num);
    UH.SetText(nodes.TextOriginalCost, buy_item_num);
    UH.SetText(nodes.TextDiscountCost, priceOf(row));
    const isLimited = permanent_buy > 0;
    // Without a permanent limit the goods do not count as bought, so they do not sell out.
    const isBought = isLimited && ClothShopData.Inst().GetIsBuySeq(seq);
    // The text gets the number already bought, 0 or 1, not the number left.
    UH.SetText(nodes.LimitShow, isLimited ? Format(Language.ClothShop.LimitShow, Number(isBought)) : '');
    nodes.GpSellOut.visible = isBought;
    // `sendBuy` does not look at whether goods are already bought, so the button has to stop
    // taking touches here.
    nodes.BtnBuy.touchable = !isBought;
  }
}

/** Sells costumes, mounts and magic circles. */
@registView
export class ClothShopView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'ClothShop',
    ViewName: 'ClothShopView',
    LayerType: ViewLayer.Buttom,
  };
  protected override extendsCfg = [
    { ResName: 'ShopTitleCell', ExtendsClass: ShopTitleCell },
    { ResName: 'ShopListCell', ExtendsClass: ShopListCell },
    { ResName: 'ShopCell', ExtendsClass: ShopCell },
  ];
  protected override viewNode = {
    BtnReturn: child<UIObject>(),
    List: child<UIList>(),
    ListTab: child<UIList>(),
    TabIcon: child<UILoader>(),
    Currency: child<Currency>(),
  };
  /**
   * Undefined until the first `choose`, so the first choice differs from it and draws the list.
   */
  private tab: ClothShopTab | undefined;

  override InitData(param?: { modkey?: number }): void {
    const { BtnReturn, ListTab, Currency } = this.viewNode;
    BtnReturn.onClick(this.closeView, this);
    Currency.SetCurrencyId(CommonId.Diamond);
    const rows = tabs.map((tab) => ({ titleName: Language.ClothShop.ClothShopTitle[tab]!, modKey: 0 }));
    ListTab.SetData(rows, () => this.choose(ListTab.selectedIndex), -1);
    this.SelectTabbar(param?.modkey ?? 0);
    // Prices in the cells do not depend on what the player owns, so a bag change renews the
    // currency alone and leaves the list as it is.
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => Currency.freshNumber(), 'OtherChange');
    this.AddSmartDataCare(ClothShopData.Inst().FlushData, () => this.flush(), 'ShopInfoFlush');
  }

  /** Keys without a tab of their own show the first one. */
  override SelectTabbar(modKey: number): void {
    // With three tabs, an index of 2 is kept and an index of 3 becomes 0.
    const index = tabOfKey(modKey) < tabs.length ? tabOfKey(modKey) : 0;
    this.viewNode.ListTab.selectedIndex = index;
    // Called directly, so that the tab is drawn whether or not setting the index runs the list's
    // callback; a second call for the same tab does nothing.
    this.choose(index);
  }

  private choose(index: number): void {
    const tab = tabs[index];
    if (tab === undefined || tab === this.tab) return;
    this.tab = tab;
    UH.SpriteName(this.viewNode.TabIcon, 'ClothShop', ClothShopIconName[tab]);
    this.flush();
    // Only a change of tab goes back to the top. A redraw after a purchase runs `flush` alone.
    this.viewNode.List.scrollToView(0);
  }

  private flush(): void {
    if (this.tab !== undefined) {
      showLines(this.viewNode.List, ClothShopData.Inst().GetShopDataByPage(this.tab));
    }
  }
}
