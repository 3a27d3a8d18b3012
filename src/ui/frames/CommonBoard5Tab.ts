import { HandleCollector } from '#framework/handles/HandleCollector';
import { RemindGroupMonitor } from '#framework/handles/RemindGroupMonitor';
import { hooks } from '#framework/hooks';
import { ModManger } from '#framework/mod/ModManger';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '../BaseItem';
import { child } from '../nodes';
import { UH } from '../UH';
import type { TabCfg } from './BoardCfg';

const captionSize = 28;

/** What the tabs need of the dot in their corner. */
export type Dot = UIComponent & { SetNum(num: number): void };

/** A tab's button: one caption for each of its looks, and the red dot of its module key. */
export class CommonBoard5Tab extends BaseItemGB<TabCfg> {
  override viewNode: { TitleUp: UIText; TitleDown: UIText; redPoint?: Dot } = {
    TitleUp: child<UIText>(),
    TitleDown: child<UIText>(),
    redPoint: child<Dot>(),
  };
  private readonly reminds = HandleCollector.Create();

  protected get dot(): Dot {
    return this.viewNode.redPoint!;
  }

  override SetData(tab: TabCfg): void {
    this.endTab();
    super.SetData(tab);
    for (const caption of [this.viewNode.TitleUp, this.viewNode.TitleDown]) {
      caption.fontSize = captionSize;
      UH.SetText(caption, tab.titleName);
    }
    if (tab.isRemind && tab.modKey !== undefined) this.watch(tab.modKey);
    else this.dot.SetNum(0);
    if (tab.guide !== undefined) hooks.guideAnchor(tab.guide, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.endTab();
  }

  private watch(modKey: number): void {
    const group = ModManger.TabMod(modKey);
    const refresh = () => this.dot.SetNum(RemindCtrl.Inst().GetGroupNum(group));
    this.reminds.Add(RemindGroupMonitor.Create(group, refresh, true));
  }

  /** A list gives its buttons other tabs: what belonged to the former one ends. */
  private endTab(): void {
    this.reminds.RemoveAll();
    if (this._data?.guide !== undefined) hooks.guideAnchor(this._data.guide, null);
  }
}
