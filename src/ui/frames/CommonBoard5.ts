import { hooks } from '#framework/hooks';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { uiRoot } from '#platform/ui/UIRoot';
import type { UIText } from '#platform/ui/UIText';
import { child } from '../nodes';
import { UH } from '../UH';
import type { TabCfg } from './BoardCfg';
import { ExtraLayer } from './ExtraLayer';
import { openHelp } from './openHelp';
import { TabBoard } from './TabBoard';

/** The frame of a window with tabs: its title, help and close button follow the chosen tab. */
export class CommonBoard5 extends TabBoard {
  override viewNode = {
    TitleShow: child<UIText>(),
    BtnClose: child<UIObject>(),
    TabList: child<UIList>(),
    BtnHelp: child<UIObject>(),
  };
  private readonly extra = new ExtraLayer(this, 1);

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnHelp.onClick(() => openHelp(this.chosen?.helpTips));
  }

  /** A frame with a background of its own uses the whole height of the screen. */
  override WindowSizeChange(): void {
    const background = this.getChild('fullscreen');
    const { view } = this.parentView;
    if (background === null || view === null) return;
    view.setSize(view.width, uiRoot.height);
    view.center(uiRoot);
    background.center();
  }

  /** Without the tabs of locked functions. */
  override checkTabberCfg(): TabCfg[] {
    const isOpen = ({ modKey }: TabCfg) => modKey === undefined || hooks.isFunctionOpen(modKey).isOpen;
    return super.checkTabberCfg().filter(isOpen);
  }

  setName(name: string): void {
    UH.SetText(this.viewNode.TitleShow, name);
  }

  addExtraCompent(component: UIComponent): void {
    this.extra.add(component);
  }

  removeExtraCompent(): void {
    this.extra.clear();
  }

  protected override get pageParent(): UIComponent {
    return this.parentView.view!.getChild<UIComponent>('panels') ?? super.pageParent;
  }

  /** A tab that is refused, or only leads elsewhere, leaves the one lit whose page is on show. */
  protected override choose(tab: TabCfg | undefined): void {
    if (tab === undefined) return;
    const isRefused = tab.check_func?.() === true;
    if (!isRefused) tab.click_func?.();
    if (!isRefused && tab.panel !== undefined) this.showPage(tab);
    else this.lightChosen();
  }

  protected override showPage(tab: TabCfg): void {
    this.removeExtraCompent();
    super.showPage(tab);
    this.viewNode.BtnHelp.visible = tab.helpTips !== undefined;
    this.viewNode.BtnClose.visible = tab.btnCloseShow !== false;
    this.setName(tab.tileShowName ?? tab.titleName);
  }

  protected override setPanelVisible(viewName: string): void {
    super.setPanelVisible(viewName);
    for (const [name, page] of this.tabberComponent) {
      if (name === viewName) page.OnVisible();
      else page.OnUnVisible();
    }
  }
}
