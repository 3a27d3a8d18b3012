import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { RemindGroupMonitor } from '#framework/handles/RemindGroupMonitor';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { ActivityEntry } from '../ActivityRandData';

/** A hub's tab: the activity's picture and name, and its red dots. */
export class ServeractivityItem extends BaseItemGB<ActivityEntry> {
  override viewNode = { icon: child<UILoader>(), RedPoint: child<RedPoint>() };
  private readonly handleCollector = HandleCollector.Create();

  override SetData(entry: ActivityEntry): void {
    super.SetData(entry);
    const { icon, RedPoint } = this.viewNode;
    const { text, sprite, mod } = entry;
    this.title = text;
    UH.SetIcon(icon, sprite, ICON_TYPE.ACT);
    const flushDot = () => RedPoint.SetNum(RemindCtrl.Inst().GetGroupNum(mod));
    this.handleCollector.RemoveAll();
    this.handleCollector.Add(RemindGroupMonitor.Create(mod, flushDot, true));
  }

  override onDestroy(): void {
    super.onDestroy();
    HandleCollector.Destory(this.handleCollector);
  }
}
