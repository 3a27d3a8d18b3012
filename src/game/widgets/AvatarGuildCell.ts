/*
 * Draws a guild's emblem from two sprites of the common atlas, a frame and the picture in it. Both
 * names end in the same number: headIconId 2 gives QiShiTouXiangKuang2 and QiShiTouXiang2.
 */
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

export interface AvatarGuildData {
  /** The emblem's number. */
  headIconId: number;
}

/** A guild's emblem. */
export class AvatarGuildCell extends BaseItem<AvatarGuildData> {
  override viewNode = { BgSp: child<UILoader>(), IconSp: child<UILoader>() };

  override SetData(guild: AvatarGuildData): void {
    super.SetData(guild);
    UH.SpriteName(this.viewNode.BgSp, 'CommonAtlas', `QiShiTouXiangKuang${guild.headIconId}`);
    UH.SpriteName(this.viewNode.IconSp, 'CommonAtlas', `QiShiTouXiang${guild.headIconId}`);
  }
}
