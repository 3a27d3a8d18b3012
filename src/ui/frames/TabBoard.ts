import type { ModParam } from '#framework/mod/ModManger';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { UIPackage } from '#platform/ui/UIPackage';
import type { BasePanel } from '../BasePanel';
import { child } from '../nodes';
import { ViewManager } from '../ViewManager';
import { BaseBoard } from './BaseBoard';
import type { BoardCfg, TabCfg } from './BoardCfg';

/** Fewer tabs than this always fit: the tab list can't be dragged then. */
const fewTabs = 4;

/** A frame with tabs. A tab's page is made when it is first chosen and stays until the window closes. */
export abstract class TabBoard extends BaseBoard {
  override viewNode = { BtnClose: child<UIObject>(), TabList: child<UIList>() };
  /** The pages made so far, by the name of their component. */
  protected readonly tabberComponent = new Map<string, BasePanel>();
  /** The tabs in the list, and the one that was chosen last. */
  private tabs: TabCfg[] = [];
  protected chosen: TabCfg | undefined;

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnClose.onClick(() => ViewManager.Inst().CloseView(this.parentView));
  }

  override SetData(): void {
    const { TabberCfg, HideTabbar } = this.boardCfg;
    const { TabList } = this.viewNode;
    TabList.visible = !HideTabbar;
    TabList.scrollPane.byTouch = TabberCfg.length >= fewTabs;
    const { modkey } = (this.parentView.ViewParams ?? {}) as Partial<ModParam>;
    this.SelectTabbar(modkey);
  }

  /** Shows the tab of a module key, the first tab when none on show has it. */
  override SelectTabbar(key?: number): void {
    const { TabList } = this.viewNode;
    this.tabs = this.checkTabberCfg();
    TabList.SetData(this.tabs, () => this.choose(this.tabs[TabList.selectedIndex]), -1);
    const index = this.tabs.findIndex(({ modKey }) => modKey !== undefined && modKey === key);
    TabList.selectedIndex = Math.max(0, index);
    this.choose(this.tabs[TabList.selectedIndex]);
  }

  /** The tabs that the player may see now. */
  checkTabberCfg(): TabCfg[] {
    return this.boardCfg.TabberCfg;
  }

  /** The window closes: ends its pages. */
  cleanTabComponent(): void {
    for (const page of this.tabberComponent.values()) {
      page.Close();
      page.view.dispose();
    }
    this.tabberComponent.clear();
  }

  protected choose(tab: TabCfg | undefined): void {
    if (tab !== undefined) this.showPage(tab);
  }

  protected lightChosen(): void {
    this.viewNode.TabList.selectedIndex = this.tabs.indexOf(this.chosen!);
  }

  protected showPage(tab: TabCfg): void {
    this.chosen = tab;
    const name = tab.viewName ?? '';
    if (!this.tabberComponent.has(name)) this.createPage(name, tab.panel!);
    this.setPanelVisible(name);
  }

  protected setPanelVisible(viewName: string): void {
    for (const [name, page] of this.tabberComponent) page.view.visible = name === viewName;
  }

  /** What the pages lie in. */
  protected get pageParent(): UIComponent {
    return this.parentView.view!;
  }

  private get boardCfg(): BoardCfg {
    return this.parentView.BoardCfg as BoardCfg;
  }

  private createPage(name: string, type: new () => BasePanel): void {
    const { parentView, pageParent } = this;
    const { packageName, bindings } = parentView.view!;
    const page = new type();
    page.view = UIPackage.create(`${packageName}/${name}`, page.InitExtends(packageName, bindings));
    page.parentView = parentView;
    page.view.visible = false;
    pageParent.addChild(page.view);
    if (UIPackage.component(packageName, name)?.size === undefined) this.fill(page.view, pageParent);
    this.tabberComponent.set(name, page);
    page.Init();
  }

  /** A page without a size of its own takes all the room that the frame leaves. */
  private fill(page: UIComponent, parent: UIComponent): void {
    const area =
      parent === this.parentView.view
        ? this.contentArea()
        : { x: 0, y: 0, width: parent.width, height: parent.height };
    page.setPosition(area.x, area.y);
    page.setSize(area.width, area.height);
    page.relations.add(parent, ['width', 'height']);
  }

  private contentArea(): { x: number; y: number; width: number; height: number } {
    const def = UIPackage.component(this.packageName, this.resourceName);
    const [width, height] = def?.size ?? [this.width, this.height];
    const [x, y, innerWidth, innerHeight] = def?.content ?? [0, 0, width, height];
    return {
      x: this.x + x,
      y: this.y + y,
      width: innerWidth + this.width - width,
      height: innerHeight + this.height - height,
    };
  }
}
