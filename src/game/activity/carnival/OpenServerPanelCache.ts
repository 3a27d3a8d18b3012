import { Timer, type TimerHandle } from '#framework/Timer';
import { UIPackage } from '#platform/ui/UIPackage';
import { BaseItem } from '#ui/BaseItem';
import type { CarnivalPanel } from './CarnivalPanel';
import { type CarnivalTab, OpenServerBase } from './CarnivalTab';

const fillDelay = 0.1;

/** Where the tabs' panels stand; each is made when its tab is first chosen. */
export class OpenServerPanelCache extends BaseItem {
  private readonly Panel = new Map<string, CarnivalPanel>();
  private filling: TimerHandle | undefined;

  ChangePanel(tab: CarnivalTab): void {
    const shown = this.panelOf(tab);
    for (const panel of this.Panel.values()) panel.visible = panel === shown;
    Timer.Inst().CancelTimer(this.filling);
    this.filling = Timer.Inst().AddRunTimer(() => this.flushinfo(tab), fillDelay, 1, false);
  }

  flushinfo(tab: CarnivalTab): void {
    this.panelOf(tab).flushinfo();
  }

  private panelOf(tab: CarnivalTab): CarnivalPanel {
    const { panel_res } = OpenServerBase[tab]!;
    const known = this.Panel.get(panel_res);
    if (known !== undefined) return known;
    const panel = this.addChild(
      UIPackage.create(`OpenServerAct/${panel_res}`, this.bindings) as unknown as CarnivalPanel,
    );
    panel.visible = false;
    this.Panel.set(panel_res, panel);
    return panel;
  }

  override onDestroy(): void {
    super.onDestroy();
    Timer.Inst().CancelTimer(this.filling);
  }
}
