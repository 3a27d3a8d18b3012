import { HandleCollector } from '#framework/handles/HandleCollector';
import { RemindGroupMonitor } from '#framework/handles/RemindGroupMonitor';
import { hooks } from '#framework/hooks';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { UnlockHandle } from '#game/unlocks/UnlockHandle';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { GrowthEntry } from './growthEntries';

/** The button of a system with which the role grows; grey and without a name until it is unlocked. */
export class MainExtraEnter extends BaseItemGB<GrowthEntry> {
  override viewNode = { Icon: child<UILoader>(), Name: child<UIText>(), RedPoint: child<RedPoint>() };
  private readonly handleCollector = HandleCollector.Create();

  override SetData(entry: GrowthEntry): void {
    this.setAnchor(null);
    super.SetData(entry);
    this.setAnchor(this);
    UH.SetText(this.viewNode.Name, entry.name);
    const showDots = () => this.viewNode.RedPoint.SetNum(RemindCtrl.Inst().GetGroupNum(entry.dots));
    this.handleCollector.KeyAdd('dots', RemindGroupMonitor.Create(entry.dots, showDots, true));
    this.handleCollector.KeyAdd(
      'unlock',
      UnlockHandle.Create(entry.modKey, (isOpen) => this.showUnlocked(isOpen), true),
    );
  }

  private showUnlocked(isOpen: boolean): void {
    const { Icon, Name } = this.viewNode;
    const { icon } = this.GetData();
    UH.SpriteName(Icon, 'Main', isOpen ? icon : `${icon}1`);
    Name.visible = isOpen;
  }

  private setAnchor(anchor: MainExtraEnter | null): void {
    if (this._data?.anchor !== undefined) hooks.guideAnchor(this._data.anchor, anchor);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.setAnchor(null);
    HandleCollector.Destory(this.handleCollector);
  }
}
