/*
 * Keeps one of two pages of a window on show and current. A click on a tab sets select_index,
 * showTab then switches what is visible, and flushTab refreshes the page that is open. The same
 * flushTab runs when the angel's data or the bag changes, so the hidden page is left as it was
 * until its tab is chosen. A third watch deals with several levels gained at once, which only the
 * level page can play.
 */
import { Language } from '#config/Language';
import { Mod } from '#framework/mod/Mod';
import { AngelBtnFes } from '#game/activity/festival/FestivalButton';
import { BagData } from '#game/bag/BagData';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { HuanHuaAttCell } from '#game/widgets/HuanHuaAttCell';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { TabCfg } from '#ui/frames/BoardCfg';
import type { CommonBoardCC } from '#ui/frames/CommonBoardCC';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { AngelData } from './AngelData';
import { AngelHolAttireItem, AngelProCell, AngelUpComp } from './AngelUpComp';
import { BaoJiComp } from './BaoJiComp';
import { HolAttireCostCell } from './HolAttireCostCell';
import { HuanHuaComp } from './HuanHuaComp';

enum Tab {
  Level = 0,
  Appearances = 1,
}

const helpText = 18;

/** The angel: its level, grade and holy attire on one page, its appearances on the other. */
@registView
export class AngelView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Angel',
    ViewName: 'AngelView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'AngelUpComp', ExtendsClass: AngelUpComp },
    { ResName: 'HuanHuaComp', ExtendsClass: HuanHuaComp },
    { ResName: 'HuanHuaAttCell', ExtendsClass: HuanHuaAttCell },
    { ResName: 'ProCell', ExtendsClass: AngelProCell },
    { ResName: 'AngelHolAttireItem', ExtendsClass: AngelHolAttireItem },
    { ResName: 'BaoJiComp', ExtendsClass: BaoJiComp },
    { PkgName: 'CommonItem', ResName: 'CostCell', ExtendsClass: HolAttireCostCell },
    { PkgName: 'CommonWidgets', ResName: 'BtnFes', ExtendsClass: AngelBtnFes },
  ];
  protected override viewNode = {
    Board: child<CommonBoardCC>(),
    HuanHuaBg: child<UIComponent>(),
    UpComp: child<AngelUpComp>(),
    HuanHuaComp: child<HuanHuaComp>(),
    TabList: child<UIList>(),
  };
  private select_index = Tab.Level;

  override InitData(): void {
    const { Board, TabList, UpComp, HuanHuaComp } = this.viewNode;
    const { MainTitle, Angel, HuanHua } = Language.Angel;
    const { result_info } = AngelData.Inst();
    // Has to agree with the tab handed to TabList below, because onTab ignores the index that is
    // already held here.
    this.select_index = Tab.Level;
    Board.SetData(new BoardData(this, MainTitle, helpText));
    Board.SetCoreMark(CoreCrisisType.Angel);
    UpComp.InitData();
    HuanHuaComp.InitData();
    const tabs: TabCfg[] = [
      { titleName: Angel, modKey: Mod.Angel.Up, isRemind: true },
      { titleName: HuanHua, modKey: Mod.Angel.Res, isRemind: true },
    ];
    TabList.SetData(tabs, () => this.onTab(TabList.selectedIndex), Tab.Level);
    // The first tab equals select_index, so onTab would return at once for it; the opening page is
    // drawn by this call instead.
    this.showTab();
    this.AddSmartDataCare(result_info, () => this.flushTab(), 'is_change');
    // Costs are shown beside what the bag holds, so a change of items refreshes the page even when
    // the angel stays the same.
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flushTab(), 'OtherChange');
    this.AddSmartDataCare(result_info, () => this.onBaoJi(), 'FlushBaoJi');
  }

  private onTab(index: Tab): void {
    if (index === this.select_index) return;
    this.select_index = index;
    this.showTab();
  }

  private showTab(): void {
    const { Board, UpComp, HuanHuaComp, HuanHuaBg } = this.viewNode;
    const isLevel = this.select_index === Tab.Level;
    if (isLevel) Board.SetIcon('Tou_DaiBiaoTi', 13);
    else Board.SetIcon('Tou_BuDaiBiaoTi', 47);
    Board.SetHelpVisible(isLevel);
    if (!isLevel) Board.addExtraCompent(HuanHuaBg);
    HuanHuaBg.visible = !isLevel;
    UpComp.visible = isLevel;
    HuanHuaComp.visible = !isLevel;
    // The watches refresh just the page on show, so the one coming into view may be behind by now.
    this.flushTab();
  }

  private flushTab(): void {
    if (this.select_index === Tab.Level) this.viewNode.UpComp.FlushAll();
    else this.viewNode.HuanHuaComp.FlushData();
  }

  /**
   * Levels gained at once wait in baoji: 3 of them when an angel at level 4 is told of level 7,
   * and 0 when nothing waits. The level page gets to play them; with the appearances open there is
   * nothing to play them on, so they are skipped.
   */
  private onBaoJi(): void {
    if (AngelData.Inst().baoji === 0) return;
    if (this.select_index === Tab.Level) this.viewNode.UpComp.FlushBaoJi();
    else AngelData.Inst().SkipBaoJi();
  }

  override CloseCallBack(): void {
    // Closing the window stops the guide too, whichever tab was open.
    GuideCtrl.Inst().ForceStop();
  }
}
