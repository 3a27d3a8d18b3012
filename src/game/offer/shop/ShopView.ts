/*
 * Shows the pages of a shop as tabs over one list of titles and goods. A module key leads through
 * SelectTabbar to the shop's tabs, choose keeps the picked one in selected, and flush turns that
 * tab into lines for the list. Changes of the bag, the role's level, the purchase limits and the
 * top-up tiers lead back to flush, which redraws the current tab without changing which one it is.
 */
import type { ShopLabelRow } from '#config/tables/shops';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { RechargeData } from '#game/orders/RechargeData';
import { RoleData } from '#game/role/RoleData';
import type { Currency } from '#game/widgets/Currency';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ShopData } from './ShopData';
import { ShopItemCell } from './ShopItemCell';
import { ShopType, shopLines, shopTabs } from './shopPages';
import { ShopListCell, ShopTitleCell, showLines } from './shopRows';
import { tabOfKey } from './tabOfKey';

/** The mall with its gold vault and the top-up list, or the trial shop. */
@registView
export class ShopView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Shop',
    ViewName: 'ShopView',
    LayerType: ViewLayer.Buttom,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ShopItemCell', ExtendsClass: ShopItemCell },
    { ResName: 'ShopListCell', ExtendsClass: ShopListCell },
    { ResName: 'ShopTitleCell', ExtendsClass: ShopTitleCell },
  ];
  protected override viewNode = {
    TxtTitle: child<UIText>(),
    ListTab: child<UIList>(),
    List: child<UIList>(),
    BtnReturn: child<UIObject>(),
    Currency1: child<Currency>(),
    Currency2: child<Currency>(),
  };
  private tabs: ShopLabelRow[] = [];
  private selected: ShopLabelRow | undefined;

  override InitData(param?: { modkey?: number }): void {
    const { BtnReturn, Currency1 } = this.viewNode;
    Currency1.SetCurrencyId(CommonId.Diamond);
    BtnReturn.onClick(this.closeView, this);
    this.SelectTabbar(param?.modkey ?? Mod.Shop.View);
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'OtherChange');
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.flush(), 'roleLevel');
    this.AddSmartDataCare(ShopData.Inst().ResultData, () => this.flush(), 'is_limit_change');
    // Tiers matter to the top-up page alone, so a change that arrives while another page is on
    // show causes no redraw.
    const flushTiers = () => {
      if (this.selected?.shop_type === ShopType.Recharge) this.flush();
    };
    this.AddSmartDataCare(RechargeData.Inst().ResultData, flushTiers, 'is_change');
    this.AskWhileOpen(() => RechargeData.Inst().AskTiers());
  }

  /** Shows the shop that the key belongs to, at the key's tab. */
  override SelectTabbar(key: number): void {
    const { TxtTitle, ListTab, Currency1, Currency2 } = this.viewNode;
    const own = shopTabs(key);
    // A key with no row of its own is split: 1203 is looked up again as 1200, and its last digit,
    // 3, becomes the tab.
    const shop = own ?? shopTabs(key - tabOfKey(key));
    const isTrial = key === Mod.Trial.TrialShop;
    UH.SetText(TxtTitle, shop?.name);
    Currency1.visible = !isTrial;
    Currency2.SetCurrencyId(isTrial ? CommonId.ShiLianCoin : CommonId.Gold);
    Currency2.BtnAddShow(!isTrial);

    this.tabs = shop?.tab_data ?? [];
    // A key that names a shop itself starts at its first tab, whatever its last digit is.
    const first = own === undefined ? tabOfKey(key) : 0;
    // shopTabs filters the pages, so there can be fewer tabs than the key counts on: 3 among two
    // tabs falls back to 0.
    const index = first < this.tabs.length ? first : 0;
    const tabs = this.tabs.map(({ name, mod_key }) => ({
      titleName: name,
      modKey: Number(mod_key),
      isRemind: true,
    }));
    ListTab.SetData(tabs, () => this.choose(ListTab.selectedIndex), index);
    this.choose(index);
  }

  private choose(index: number): void {
    const tab = this.tabs[index];
    // Tabs are rows of the config table, so picking the same one again yields the same object and
    // ends here, without a redraw or a jump to the top.
    if (tab === undefined || tab === this.selected) return;
    this.selected = tab;
    this.flush();
    this.viewNode.List.scrollToView(0);
  }

  private flush(): void {
    if (this.selected !== undefined) showLines(this.viewNode.List, shopLines(this.selected));
  }
}
