/*
 * Shows one dungeon entry and keeps its lock state and red dot up to date through `followEntry`. A
 * cell can also serve as an anchor for the guide, which it must give back when it takes another
 * entry or is destroyed.
 */
import { HandleCollector } from '#framework/handles/HandleCollector';
import { hooks } from '#framework/hooks';
import type { ModGroup } from '#framework/mod/Mod';
import { followEntry } from '#game/unlocks/followEntry';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { DungeonEntry } from './dungeonEntries';

/**
 * An empty group for entries without dots; entries with dots pass undefined instead.
 */
const noDots: ModGroup = {};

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
    // Has to come before `super.SetData`: the old entry is still in `_data` here, and its guide
    // key is needed to release the anchor.
    this.leaveAnchor();
    super.SetData(entry);
    const { BgSp, Icon, Name, RedPoint } = this.viewNode;
    UH.SpriteName(BgSp, 'Dungeon', entry.background);
    UH.SpriteName(Icon, 'Dungeon', entry.icon);
    UH.SetText(Name, entry.title);
    const grey = (isOpen: boolean) => {
      this.greyed = !isOpen;
    };
    followEntry(this.handleCollector, entry.modKey, RedPoint, grey, entry.hasDots ? undefined : noDots);
    if (entry.guide !== undefined) hooks.guideAnchor(entry.guide, this);
  }

  private leaveAnchor(): void {
    // On the first `SetData` there is no earlier entry, so nothing is released.
    if (this._data?.guide !== undefined) hooks.guideAnchor(this._data.guide, null);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.leaveAnchor();
    HandleCollector.Destory(this.handleCollector);
  }
}
