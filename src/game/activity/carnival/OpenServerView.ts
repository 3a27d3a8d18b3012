/*
 * Shows the carnival's parts as tabs in one window. A module key is turned into a tab number,
 * which sets the selected index of the view's controller, and the controller's change handler
 * tells PanelCache which panel to show. New data arrives through counters in the flush_info of
 * OpenServerData: a counter refreshes its own panel if that one is selected, and the tab buttons
 * in any case. InitData must run before OpenCallBack, because it picks the page that OpenCallBack
 * then selects.
 */
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import type { Currency } from '#game/widgets/Currency';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child, childList } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { CarnivalTab } from './CarnivalTab';
import { OpenServerBoxOpen, OpenServerBoxOpenCell } from './OpenServerBoxOpen';
import {
  OpenServerCelebrate,
  OpenServerCelebrateAccrewardCell,
  OpenServerCelebrateExchangeCell,
  OpenServerCelebrateRewardCell,
} from './OpenServerCelebrate';
import { OpenServerData, type OpenServerTab } from './OpenServerData';
import type { OpenServerInfo } from './OpenServerInfo';
import { OpenServerNeoServer, OpenServerNeoServerCell } from './OpenServerNeoServer';
import { OpenServerNeoShop, OpenServerNeoShopCell } from './OpenServerNeoShop';
import { OpenServerPanelCache } from './OpenServerPanelCache';
import {
  OpenServerSevenDays,
  OpenServerSevenDaysCell,
  OpenServerSevenDaysDCell,
} from './OpenServerSevenDays';

/** The player's diamonds and gold. */
class OpenServerTotal extends BaseItem {
  override viewNode = { Currency2: child<Currency>(), Currency3: child<Currency>() };

  /**
   * Both currency ids are fixed, so they are set once here and the item needs no SetData.
   */
  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.Currency2.SetCurrencyId(CommonId.Diamond);
    this.viewNode.Currency3.SetCurrencyId(CommonId.Gold);
  }
}

class OpenServerBtnTotalClick extends BaseItemGB<OpenServerTab> {
  override viewNode = {
    redPoint: child<RedPoint>(),
    title: child<UIText>(),
    selectedtitle: child<UIText>(),
    icon: child<UILoader>(),
  };

  /**
   * Runs again for every flush of the tabs, so it sets all that depends on the tab. Both titles
   * get the same name.
   */
  override SetData(tab: OpenServerTab): void {
    super.SetData(tab);
    const { redPoint, title, selectedtitle, icon } = this.viewNode;
    redPoint.SetNum(tab.show_red);
    UH.SetText(title, tab.name);
    UH.SetText(selectedtitle, tab.name);
    UH.SpriteName(icon, 'OpenServerAct', tab.icon);
  }
}

/**
 * Ties each tab to the flush_info counter that announces its data. The length also sets how many
 * Btn nodes the view looks up, so a new row needs a button in the layout too.
 */
const counters: [CarnivalTab, keyof OpenServerInfo][] = [
  [CarnivalTab.SevenDays, 'sevendays_needflush'],
  [CarnivalTab.BoxOpen, 'boxopen_needflush'],
  [CarnivalTab.NeoServer, 'neoserver_needflush'],
  [CarnivalTab.Celebrate, 'celebrate_needflush'],
  [CarnivalTab.NeoShop, 'neoshop_needflush'],
];

const { ServerDays, OpenBox, NeoServer, Celebrate, NeoShop } = Mod.OpenServer;
/** In the order of the tabs. */
const tabKeys: readonly number[] = [ServerDays, OpenBox, NeoServer, Celebrate, NeoShop];
/**
 * The position in tabKeys serves as the tab number, so NeoServer at position 2 gives 2. A key that
 * is not in the list gives -1, which Math.max raises to the SevenDays tab.
 */
const tabOf = (modKey = 0): CarnivalTab => Math.max(CarnivalTab.SevenDays, tabKeys.indexOf(modKey));

/** The carnival of a new server: a tab for each of its parts. */
@registView
export class OpenServerView extends BaseView<{ modkey?: number } | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'OpenServerAct',
    ViewName: 'OpenServerView',
    LayerType: ViewLayer.Buttom,
  };
  protected override extendsCfg = [
    { ResName: 'BtnTotalClick', ExtendsClass: OpenServerBtnTotalClick },
    { ResName: 'TopTotal', ExtendsClass: OpenServerTotal },
    { ResName: 'OpenPanelCache', ExtendsClass: OpenServerPanelCache },
    { ResName: 'ex_SevenDays', ExtendsClass: OpenServerSevenDays },
    { ResName: 'SevenDaysCell', ExtendsClass: OpenServerSevenDaysCell },
    { ResName: 'SevenDaysDCell', ExtendsClass: OpenServerSevenDaysDCell },
    { ResName: 'ex_BoxOpen', ExtendsClass: OpenServerBoxOpen },
    { ResName: 'BoxOpenCell', ExtendsClass: OpenServerBoxOpenCell },
    { ResName: 'ex_NeoServer', ExtendsClass: OpenServerNeoServer },
    { ResName: 'NeoServerCell', ExtendsClass: OpenServerNeoServerCell },
    { ResName: 'ex_NeoShop', ExtendsClass: OpenServerNeoShop },
    { ResName: 'NeoShopCell', ExtendsClass: OpenServerNeoShopCell },
    { ResName: 'ex_Celebrate', ExtendsClass: OpenServerCelebrate },
    { ResName: 'CelebrateRewardCell', ExtendsClass: OpenServerCelebrateRewardCell },
    { ResName: 'CelebrateExchangeCell', ExtendsClass: OpenServerCelebrateExchangeCell },
    { ResName: 'CelebrateAccrewardCell', ExtendsClass: OpenServerCelebrateAccrewardCell },
  ];
  protected override viewNode = {
    BtnReturn: child<UIObject>(),
    PanelCache: child<OpenServerPanelCache>(),
    Btn: childList<OpenServerBtnTotalClick>(counters.length),
  };
  /**
   * Keeps the page chosen in InitData until OpenCallBack selects it.
   */
  private page_index = CarnivalTab.SevenDays;

  private get tabs() {
    return this.view!.getController('control')!;
  }

  override InitData(param?: { modkey?: number }): void {
    const { BtnReturn, PanelCache } = this.viewNode;
    const { flush_info } = OpenServerData.Inst();
    this.page_index = tabOf(param?.modkey);
    this.tabs.onChanged(this.OnSelectChange, this);
    BtnReturn.onClick(this.closeView, this);
    for (const [tab, counter] of counters) {
      const flush = () => {
        // A counter of a tab that is not selected leaves the panels alone and reaches just the
        // buttons.
        if (this.tabs.selectedIndex === tab) PanelCache.flushinfo(tab);
        this.FlushTabs();
      };
      // Naming the counter binds the callback to that one field, so news for one tab does not
      // refresh the panel of another.
      this.AddSmartDataCare(flush_info, flush, counter);
    }
    // Fills the buttons at opening, before any counter has moved.
    this.FlushTabs();
  }

  override OpenCallBack(): void {
    this.tabs.selectedIndex = this.page_index;
    // Called directly so that the panel also appears when the assignment above changes nothing, as
    // when the wanted page is already selected.
    this.OnSelectChange();
  }

  override SelectTabbar(modKey: number): void {
    // Setting the index is enough here, since the listener added in InitData changes the panel.
    this.tabs.selectedIndex = tabOf(modKey);
  }

  private FlushTabs(): void {
    // The button is found by tab.index, not by the place in the list. A tab without a button is
    // skipped.
    for (const tab of OpenServerData.Inst().GetOpenServerBase()) this.viewNode.Btn[tab.index]?.SetData(tab);
  }

  private OnSelectChange(): void {
    this.viewNode.PanelCache.ChangePanel(this.tabs.selectedIndex);
  }
}
