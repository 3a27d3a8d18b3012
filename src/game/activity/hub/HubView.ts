import { Cfg } from '#config/tables/index';
import { Tip } from '#config/texts/shared';
import { CommonId } from '#framework/enums/CommonId';
import { hooks } from '#framework/hooks';
import type { ModParam } from '#framework/mod/ModManger';
import { RoleData } from '#game/role/RoleData';
import type { Currency } from '#game/widgets/Currency';
import { Bindings } from '#platform/ui/Bindings';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { UIPackage } from '#platform/ui/UIPackage';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { PackageHold } from '#ui/PackageHold';
import { UH } from '#ui/UH';
import type { ACTIVITY_ENTER_TYPE } from '../ACTIVITY_ENTER_TYPE';
import { ActivityData } from '../ActivityData';
import type { ActivityEntry } from '../ActivityRandData';
import type { HubPanel } from './HubPanel';
import { hubPage } from './hubPages';
import { forgottenPages, hubTabs } from './hubTabs';
import { ServeractivityItem } from './ServeractivityItem';

/**
 * A window that gathers activities as tabs. An activity's page is made when its tab is first chosen, and stays until
 * the window closes. The window follows what opens and closes meanwhile; without any tab it closes.
 */
export abstract class HubView extends BaseView<Partial<ModParam> | undefined> {
  protected override extendsCfg = [
    { PkgName: 'CommonButton', ResName: 'HubTab', ExtendsClass: ServeractivityItem },
  ];
  protected override viewNode = {
    list: child<UIList>(),
    BtnReturn: child<UIObject>(),
    Currency1: child<Currency>(),
    Currency2: child<Currency>(),
    title: child<UIText>(),
    dot: child<UIComponent>(),
  };
  protected abstract readonly enterType: ACTIVITY_ENTER_TYPE;
  /** What is open now. */
  tabs: readonly ActivityEntry[] = [];
  /** The entry of the page on show, by its name. */
  private selected = '';
  private readonly pages = new Map<string, HubPanel>();
  private readonly pagePackages = new PackageHold();

  override InitData(param?: Partial<ModParam>): void {
    const { BtnReturn, Currency1, Currency2, title } = this.viewNode;
    const entry = Cfg.CfgActivityData?.rand.find(({ view_name }) => view_name === this.name);
    UH.SetText(title, entry?.text);
    BtnReturn.onClick(this.closeView, this);
    Currency1.SetCurrencyId(CommonId.Diamond);
    Currency2.SetCurrencyId(CommonId.Gold);
    const flush = () => this.FlushList();
    this.AddSmartDataCare(ActivityData.Inst().ResuleData, flush, 'is_activity_status_change');
    this.AddSmartDataCare(RoleData.Inst().ResultData, flush, 'roleLevel');
    this.FlushList(param?.modkey);
    for (const page of forgottenPages(this.enterType)) console.warn(`hubPages has no row for ${page}`);
  }

  /** Shows the tab of a module key, if it is there. */
  override SelectTabbar(modKey: number): void {
    this.FlushList(modKey);
  }

  /** Lists what is open now. The chosen tab stays; when it is gone the first one takes its place. */
  FlushList(modKey?: number): void {
    const { list } = this.viewNode;
    const tabs = hubTabs(this.enterType);
    this.tabs = tabs;
    const choice =
      tabs.find(({ mod_key }) => mod_key === modKey) ??
      tabs.find(({ view_name }) => view_name === this.selected) ??
      tabs[0];
    if (choice === undefined) {
      this.closeEmpty();
      return;
    }
    list.SetData(tabs, () => this.choose(this.tabs[list.selectedIndex]!), -1);
    list.selectedIndex = tabs.indexOf(choice);
    this.choose(choice);
  }

  private choose({ view_name }: ActivityEntry): void {
    if (view_name === this.selected && this.pages.has(view_name)) return;
    this.selected = view_name;
    this.revealTab();
    this.OpenModView(view_name);
  }

  /** The tabs beside the chosen one come into view with it. */
  private revealTab(): void {
    const { list } = this.viewNode;
    const width = list.scrollPane.contentWidth / list.numItems;
    const area = { x: (list.selectedIndex - 1) * width, y: 0, width: 3 * width, height: 0 };
    list.scrollPane.reveal(area, true);
  }

  /** A page in a package of its own shows when that has come in, if its tab is still the chosen one. */
  private OpenModView(name: string): void {
    const packageName = hubPage(name)![0]!.PkgName;
    if (packageName === undefined || this.pages.has(name)) {
      this.changeView(name);
      return;
    }
    for (const one of this.pages.values()) one.visible = false;
    this.pagePackages.take([packageName], (_hadToLoad, error) => {
      if (error !== null) {
        console.error(`view name = ${name}`, error);
        hooks.showText(Tip.connectError);
      } else if (this.view !== null && this.selected === name) this.changeView(name);
    });
  }

  private changeView(name: string): void {
    const page = this.pages.get(name) ?? this.createPage(name);
    if (page === undefined) return;
    for (const one of this.pages.values()) one.visible = one === page;
    page.OnShow();
  }

  private createPage(name: string): HubPanel | undefined {
    const { packageName, bindings } = this.view!;
    const components = hubPage(name)!;
    const classes = new Bindings(bindings);
    for (const { PkgName = packageName, ResName, ExtendsClass } of components)
      classes.bind(PkgName, ResName, ExtendsClass);
    try {
      const address = `${components[0]!.PkgName ?? packageName}/${name}`;
      const page = UIPackage.create(address, classes) as HubPanel;
      this.viewNode.dot.addChild(page);
      this.pages.set(name, page);
      return page;
    } catch (error) {
      console.error(`view name = ${name}`, error);
      return undefined;
    }
  }

  override CloseCallBack(): void {
    this.pagePackages.release();
  }
}
