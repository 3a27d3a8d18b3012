/*
 * Draws one growth system's button and ties it to that system's unlock state, red dot and optional
 * guide anchor. SetData hands the collector to followEntry, which reports the unlock state back to
 * showUnlocked; onDestroy releases the anchor and the handles.
 */
import { HandleCollector } from '#framework/handles/HandleCollector';
import { hooks } from '#framework/hooks';
import { followEntry } from '#game/unlocks/followEntry';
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
    // The old anchor is released while _data still holds the old entry; after super.SetData its
    // name would be lost and would keep pointing at this button.
    this.setAnchor(null);
    super.SetData(entry);
    this.setAnchor(this);
    UH.SetText(this.viewNode.Name, entry.name);
    const showUnlocked = (isOpen: boolean) => this.showUnlocked(isOpen);
    followEntry(this.handleCollector, entry.modKey, this.viewNode.RedPoint, showUnlocked, entry.dots);
  }

  private showUnlocked(isOpen: boolean): void {
    const { Icon, Name } = this.viewNode;
    const { icon } = this.GetData();
    // The grey picture's name is the normal one with a 1 behind it, so an icon 'Foo' needs a
    // sprite 'Foo1' as well.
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
