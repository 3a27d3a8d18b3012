/*
 * Turns a colour number into a sprite of the common atlas by appending it to a fixed name: 3 shows
 * Block3.
 */
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** One position of a block: its colour's sprite. */
export class BlockShow extends BaseItem<number> {
  override viewNode = { icon: child<UILoader>() };

  override SetData(color: number): void {
    super.SetData(color);
    UH.SpriteName(this.viewNode.icon, 'CommonAtlas', `Block${color}`);
  }
}
