import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '../BaseItem';
import { child } from '../nodes';
import { UH } from '../UH';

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
