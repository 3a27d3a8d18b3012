/*
 * Joins the wearing page and the draw wheel in one window with two tabs. It prepares both panels
 * once and then lets data changes drive them: list, flush and other info redraw both pages, a new
 * DrawInfo starts a run of the wheel, and bag changes refresh the amounts that both pages show.
 * Those amounts are shared state, which the view leaves to the wheel for as long as a run lasts.
 */
import { Language } from '#config/Language';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import type { UIList } from '#platform/ui/UIList';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { TabCfg } from '#ui/frames/BoardCfg';
import type { CommonBoardCC } from '#ui/frames/CommonBoardCC';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ShenQiAttrButton, ShenQiProgressQua } from './ShenQiAttrButton';
import { ShenQiData } from './ShenQiData';
import { ShenQiDrawButton } from './ShenQiDrawButton';
import { ShenQiRoll } from './ShenQiRoll';
import { ShenQiShowCell } from './ShenQiShowCell';
import { ShenQiShowItem } from './ShenQiShowItem';
import { ShenQiJiaChengItem, ShenQiWear } from './ShenQiWear';
import { shownAmounts } from './shownAmounts';

/**
 * The values are positions in the tabs array of InitData, because the list's selected index goes
 * straight to showTab. The two have to keep the same order.
 */
enum Tab {
  Wear = 0,
  Roll = 1,
}

const helpText = 26;

/** The artifacts: worn and raised on one page, drawn on the other. */
@registView
export class ShenQiView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'ShenQi',
    ViewName: 'ShenQiView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ShenQiWear', ExtendsClass: ShenQiWear },
    { ResName: 'ShenQiRoll', ExtendsClass: ShenQiRoll },
    { ResName: 'ShowCell', ExtendsClass: ShenQiShowCell },
    { ResName: 'ShowItem', ExtendsClass: ShenQiShowItem },
    { ResName: 'JiaChengItem', ExtendsClass: ShenQiJiaChengItem },
    { ResName: 'ButtonDraw', ExtendsClass: ShenQiDrawButton },
    { ResName: 'ButtonAttr', ExtendsClass: ShenQiAttrButton },
    { ResName: 'ProgressQua', ExtendsClass: ShenQiProgressQua },
  ];
  protected override viewNode = {
    Board: child<CommonBoardCC>(),
    WearPanel: child<ShenQiWear>(),
    RollPanel: child<ShenQiRoll>(),
    ListTab: child<UIList>(),
  };

  override InitData(): void {
    const { Board, WearPanel, RollPanel, ListTab } = this.viewNode;
    const { MainName, ShenQiTag } = Language.ShenQi;
    const { ResultData } = ShenQiData.Inst();
    Board.SetData(new BoardData(this, MainName, helpText));
    Board.SetCoreMark(CoreCrisisType.ShenQi);
    // Comes before the first flush, which draws the shared amounts as they stand and doesn't read
    // the bag itself.
    shownAmounts.readBag();
    WearPanel.InitData();
    RollPanel.InitData();
    const tabs: TabCfg[] = [
      { titleName: ShenQiTag.Wear, modKey: Mod.ShenQi.Main, isRemind: true },
      { titleName: ShenQiTag.Roll, modKey: Mod.ShenQi.Roll, isRemind: true },
    ];
    ListTab.SetData(tabs, () => this.showTab(ListTab.selectedIndex), Tab.Wear);
    this.showTab(Tab.Wear);
    this.flush();
    this.AddSmartDataCare(ResultData, () => this.flush(), 'ListInfo', 'FlushInfo', 'OtherInfo');
    // This turns the server's answer into a run; the draw button itself only sends the request.
    this.AddSmartDataCare(ResultData, () => RollPanel.StartDraw(), 'DrawInfo');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flushAmounts(), 'OtherChange');
  }

  /**
   * Only visibility changes, so a run goes on while the other page is in front.
   */
  private showTab(tab: Tab): void {
    const { WearPanel, RollPanel } = this.viewNode;
    WearPanel.visible = tab === Tab.Wear;
    RollPanel.visible = tab === Tab.Roll;
  }

  /**
   * May happen in the middle of a run: both panels draw the running amounts without reading the
   * bag, so the count isn't disturbed.
   */
  private flush(): void {
    this.viewNode.WearPanel.Flush();
    this.viewNode.RollPanel.Flush();
  }

  /** A running wheel counts by itself until its last stop. */
  private flushAmounts(): void {
    const { WearPanel, RollPanel } = this.viewNode;
    // Reading the bag now could show gains before the frame reaches them, and the later stops
    // would add them a second time. The wheel reads the bag itself when the run ends.
    if (RollPanel.isDrawing) return;
    shownAmounts.readBag();
    WearPanel.FlushAmounts();
    RollPanel.FlushAmounts();
  }
}
