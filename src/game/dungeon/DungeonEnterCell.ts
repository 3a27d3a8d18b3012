import { HandleCollector } from '#framework/handles/HandleCollector';
import { RemindGroupMonitor } from '#framework/handles/RemindGroupMonitor';
import { hooks } from '#framework/hooks';
import { ModManger } from '#framework/mod/ModManger';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { UnlockHandle } from '#game/unlocks/UnlockHandle';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { DungeonEntry } from './dungeonEntries';

/** A way into one of the dungeons: grey while it is locked. */
export class DungeonEnterCell extends BaseItem<DungeonEntry> {
  override viewNode = {
    BgSp: child<UILoader>(),
    Icon: child<UILoader>(),
    Name: child<UIText>(),
    RedPoint: child<RedPoint>(),
  };
  private readonly handleCollector = HandleCollector.Create();

  override SetData(entry: DungeonEntry): void {
    this.leaveAnchor();
    super.SetData(entry);
    const { BgSp, Icon, Name } = this.viewNode;
    UH.SpriteName(BgSp, 'Dungeon', entry.background);
    UH.SpriteName(Icon, 'Dungeon', entry.icon);
    UH.SetText(Name, entry.title);
    this.handleCollector.RemoveAll();
    const grey = (isOpen: boolean) => {
      this.greyed = !isOpen;
    };
    this.handleCollector.Add(UnlockHandle.Create(entry.modKey, grey, true));
    this.followDots(entry);
    if (entry.guide !== undefined) hooks.guideAnchor(entry.guide, this);
  }

  private followDots({ modKey, hasDots }: DungeonEntry): void {
    const { RedPoint } = this.viewNode;
    RedPoint.SetNum(0);
    if (!hasDots) return;
    const group = ModManger.TabMod(modKey);
    const show = () => RedPoint.SetNum(RemindCtrl.Inst().GetGroupNum(group));
    this.handleCollector.Add(RemindGroupMonitor.Create(group, show, true));
  }

  private leaveAnchor(): void {
    if (this._data?.guide !== undefined) hooks.guideAnchor(this._data.guide, null);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.leaveAnchor();
    HandleCollector.Destory(this.handleCollector);
  }
}
